/*
 * Shows the last step of the backup, where a ticked box unlocks the button that leads on. The
 * component holds nothing but the tick; where back and next lead is up to the caller, here
 * `Welcome`, which shows it after the keys screen.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TitledCheckBox from '@/components/inputs/CheckBox'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { FONT } from '@/theme/font'

interface BackupConfirmProps {
  onBack: () => void
  /**
   * Tied to a button that is disabled until the box is ticked, so the caller may take this call as
   * the user's confirmation.
   */
  onNext: () => void
}

const styles = StyleSheet.create({
  title: { ...FONT.STYLE.bold, fontSize: FONT.SIZE.superMedium, lineHeight: 30, marginBottom: 20 },
  text: { lineHeight: 25, marginBottom: 20 },
  bold: FONT.STYLE.bold,
  button: { marginTop: 30 },
})

/** Asks whether the copied keys lie in a safe place by now. */
const BackupConfirm = ({ onBack, onNext }: BackupConfirmProps) => {
  // Lives only as long as this screen is mounted. Going back to the keys and returning starts with
  // an empty box, so the user has to confirm again.
  const [isConfirmed, setConfirmed] = useState(false)
  return (
    <ScreenLayout header="Confirm" onGoBack={onBack} scrollable>
      <Text style={styles.title}>Private keys copied to clipboard.</Text>
      <Text3 style={styles.text}>
        Now, record them <Text3 style={styles.bold}>securely.</Text3> Keep them secret – keep them safe!
      </Text3>
      <Text3 style={styles.text}>
        If you lose access to your existing private keys, you lose access to your funds.
      </Text3>
      <TitledCheckBox
        title="I confirm that I have backed up my private keys."
        checked={isConfirmed}
        onPress={() => setConfirmed(!isConfirmed)}
      />
      <RoundCornerButton title="Proceed update" style={styles.button} disabled={!isConfirmed} onPress={onNext} />
    </ScreenLayout>
  )
}

export default BackupConfirm
