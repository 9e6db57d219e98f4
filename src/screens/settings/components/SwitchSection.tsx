/*
 * Puts a switch at the right of a settings section and an optional description below it.
 */
import type { ReactNode } from 'react'
import { View } from 'react-native'
import Text3 from '@/components/core/Text3'
import Switch from '@/components/inputs/Switch'
import SettingSection from './SettingSection'
import { settingStyles as styles } from './settingStyles'

interface SwitchSectionProps {
  icon: ReactNode
  label: string
  /**
   * Left out or empty, it makes `customItems` false, and nothing stands below the label.
   */
  description?: string
  value: boolean
  /**
   * Typed without the new value, so the caller derives it from the `value` that it passes in.
   */
  onValueChange: () => void
}

/** An entry of the Settings that is on or off. */
const SwitchSection = ({ icon, label, description, value, onValueChange }: SwitchSectionProps) => (
  <SettingSection
    headerIcon={icon}
    label={label}
    headerRight={<Switch accessibilityLabel={label} value={value} onValueChange={onValueChange} />}
    customItems={
      !!description && (
        <View style={styles.below}>
          <Text3 style={styles.description}>{description}</Text3>
        </View>
      )
    }
  />
)

export default SwitchSection
