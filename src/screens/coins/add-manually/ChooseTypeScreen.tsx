/*
 * Lists the types of coin as radio rows and marks the current one. The rows come from `TYPES`, so
 * a new entry there appears here without a change. A press hands the value to the context, which
 * stores it and closes the picker in one step.
 */
import { useContext } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import ScreenLayout from '@/components/layout/ScreenLayout'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { AddManuallyContext, TYPES } from './withAddManuallyContext'

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 56 },
})

const ChooseTypeScreen = () => {
  // These work only below the provider of the context; elsewhere the defaults apply and a press
  // does nothing.
  const { type, toggleChooseType, handlePressChooseType } = useContext(AddManuallyContext)
  const { contrast, text3 } = useColors()
  return (
    <ScreenLayout header="Select coin type" onGoBack={toggleChooseType}>
      {Object.values(TYPES).map(({ label, value }) => (
        <TouchableOpacity
          key={value}
          accessibilityRole="radio"
          aria-checked={value === type}
          style={styles.row}
          onPress={() => handlePressChooseType(value)}
        >
          <Text style={[FONT.TEXT.label, { color: value === type ? contrast : text3 }]}>{label}</Text>
          {value === type && <Glyph name="check" color={contrast} />}
        </TouchableOpacity>
      ))}
    </ScreenLayout>
  )
}

export default ChooseTypeScreen
