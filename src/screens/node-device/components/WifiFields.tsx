/*
 * Draws the two inputs for a Wi-Fi network and holds no state of its own: the values come in as
 * props and each edit goes out through `onChange`. An empty name brings up "Required" under its
 * field, while the password's message is up to the caller.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TextInput from '@/components/inputs/TextInput'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'

interface WifiFieldsProps {
  label?: string
  ssid: string
  password: string
  /**
   * Carries just the edited field, so the caller must merge it into its state: typing a name gives
   * `{ ssid: 'Home' }` and says nothing of the password.
   */
  onChange: (change: { ssid: string } | { password: string }) => void
  /** Stands under the password. */
  error: string
  /**
   * Locks or frees both inputs together; they are editable when it is left out.
   */
  editable?: boolean
}

const styles = StyleSheet.create({
  field: { borderBottomWidth: 1, borderBottomColor: COLORS.newGrey, paddingBottom: 6 },
  errorWifi: { color: COLORS.orange, textAlign: 'left', fontSize: FONT.SIZE.small, marginTop: 8 },
})

/** Name and password of the network that a device is to join. */
const WifiFields = ({ label, ssid, password, onChange, error, editable = true }: WifiFieldsProps) => (
  <>
    <TextInput
      label={label}
      placeholder="Wi-Fi name"
      value={ssid}
      editable={editable}
      containerStyle={styles.field}
      onChangeText={text => onChange({ ssid: text })}
    />
    {!ssid && <Text style={styles.errorWifi}>Required</Text>}
    <TextInput
      placeholder="Password"
      value={password}
      editable={editable}
      containerStyle={styles.field}
      onChangeText={text => onChange({ password: text })}
    />
    {!!error && <Text style={styles.errorWifi}>{error}</Text>}
  </>
)

export default WifiFields
