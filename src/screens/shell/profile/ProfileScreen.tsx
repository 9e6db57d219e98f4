/*
 * Lists whatever fields the stored profile has, one row each, without knowing their names. The
 * text of a value is made once per row, so what is copied is exactly what is shown.
 */
import { StyleSheet } from 'react-native'
import { copyWithNote } from '@/components/copy-qr/copyWithNote'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { FONT } from '@/theme/font'
import { useAppSelector } from '@/utils/store/state'
import { profileSelector } from '../state/profile/profileSelectors'

const styles = StyleSheet.create({
  row: { flexDirection: 'row', marginBottom: 16, gap: 12 },
  name: FONT.STYLE.bold,
  value: { flex: 1, textAlign: 'right' },
})

/**
 * Objects and arrays become JSON, as `String` would give "[object Object]". Null is of type
 * "object" too and comes out as "null"; undefined goes through `String`.
 */
const asText = (value: unknown): string => (typeof value === 'object' ? JSON.stringify(value) : String(value))

/** What the service knows about this phone's user, for developers. A tap copies a value. */
const ProfileScreen = () => {
  // `data` must be an object even before a profile has arrived, since `Object.entries` throws on
  // null and undefined.
  const { data } = useAppSelector(profileSelector)
  return (
    <>
      <Header title="Profile" />
      <ScrollViewBorder>
        {Object.entries(data).map(([name, value]) => {
          const text = asText(value)
          return (
            <TouchableOpacity key={name} style={styles.row} onPress={() => void copyWithNote(text)}>
              <Text style={styles.name}>{name}</Text>
              <Text style={styles.value}>{text}</Text>
            </TouchableOpacity>
          )
        })}
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(ProfileScreen)
