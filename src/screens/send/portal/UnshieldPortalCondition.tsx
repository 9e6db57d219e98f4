/*
 * Asks the user to pick one of two statements before going on. A press on a row stores its id,
 * which marks the row and enables Continue; only then can `onConfirm` be called. Leaving through
 * the header calls `onGoBack` and needs no choice.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import RatioIcon from '@/components/icons/RatioIcon'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

/**
 * Each `id` is both the React key and the value kept as chosen, so the ids must differ, or two
 * rows would be marked at once, and none may be empty, or Continue would stay disabled.
 */
const OPTIONS = [
  {
    id: 'to_user_wallet',
    label: 'I will unshield to my own andress (e.g. Trust wallet), which is not time-sensitive.',
  },
  {
    id: 'to_exchange',
    label:
      'I will unshield to another platform (e.g. exchange, lending service). I accept that any refunds will not be routed back to me, due to the random elements of the shielding and unshielding process. I also accept that funds may be lost if the receiving address is time-sensitive.',
  },
]

/**
 * `flex: 1` on the label lets the long texts wrap beside the icon instead of running out of the
 * row.
 */
const styles = StyleSheet.create({
  text: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 24 },
  option: { flexDirection: 'row', marginTop: 20, padding: 16, borderWidth: 1, borderRadius: 8 },
  mark: { marginTop: 4, marginRight: 12 },
  label: { flex: 1 },
  button: { marginVertical: 30 },
})

/** Either option accepts the conditions; which one was chosen goes nowhere. */
const UnshieldPortalCondition = ({ onConfirm, onGoBack }: { onConfirm: () => void; onGoBack: () => void }) => {
  // Undefined until the first press, so no row starts out marked. A press can move the mark but
  // not clear it, and the choice is lost on unmount.
  const [chosen, setChosen] = useState<string>()
  const { border1, text1 } = useColors()
  return (
    <>
      <Header title="Unshielding options" onGoBack={onGoBack} />
      <ScrollViewBorder>
        <Text style={styles.text}>Please read the conditions and select an option.</Text>
        {OPTIONS.map(({ id, label }) => (
          <TouchableOpacity
            key={id}
            accessibilityRole="radio"
            aria-checked={id === chosen}
            style={[styles.option, { borderColor: id === chosen ? text1 : border1 }]}
            onPress={() => setChosen(id)}
          >
            <RatioIcon selected={id === chosen} style={styles.mark} />
            <Text style={[styles.text, styles.label]}>{label}</Text>
          </TouchableOpacity>
        ))}
        <RoundCornerButton title="Continue" style={styles.button} disabled={!chosen} onPress={onConfirm} />
      </ScrollViewBorder>
    </>
  )
}

export default UnshieldPortalCondition
