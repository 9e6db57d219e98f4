/*
 * A round-cornered button with 24 of space above it. The caller's `style` comes later in the list,
 * so it can override that margin.
 */
import { StyleSheet } from 'react-native'
import type { ButtonProps } from '@/components/buttons/Button'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'

interface MasterKeyButtonProps extends Pick<ButtonProps, 'onPress' | 'style' | 'disabled'> {
  label: string
}

const styles = StyleSheet.create({ button: { marginTop: 24 } })

const MasterKeyButton = ({ label, onPress, style, disabled = false }: MasterKeyButtonProps) => (
  <RoundCornerButton title={label} onPress={onPress} disabled={disabled} style={[styles.button, style]} />
)

export default MasterKeyButton
