import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import SafeAreaView from '@/components/core/SafeAreaView'
import ScrollView from '@/components/core/ScrollView'
import Text from '@/components/core/Text'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'

interface ModalBottomSheetProps {
  title?: string
  /** Stays under the title while the content scrolls. */
  headerView?: ReactNode
  contentView?: ReactNode
  /** Shown alone, in place of the three above. */
  customContent?: ReactNode
  /** For another height than 75%, or other inner margins. */
  style?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    height: '75%',
    borderTopLeftRadius: 20,
    borderTopRightRadius: 20,
    paddingTop: 24,
    paddingHorizontal: 24,
  },
  inside: { flex: 1, borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  title: {
    fontFamily: FONT.NAME.medium,
    fontSize: FONT.SIZE.superMedium,
    lineHeight: FONT.SIZE.superMedium + 10,
    marginBottom: 22,
  },
})

/** A sheet at the lower edge, for the `data` of `actionToggleModal`. */
const ModalBottomSheet = ({ title, headerView, contentView, customContent, style }: ModalBottomSheetProps) => {
  const ground = { backgroundColor: useColors().background1 }
  return (
    <View style={[styles.sheet, ground, style]}>
      <SafeAreaView edges={['bottom']} style={[styles.inside, ground]}>
        {customContent || (
          <>
            {!!title && <Text style={styles.title}>{title}</Text>}
            {headerView}
            <ScrollView showsVerticalScrollIndicator={false}>{contentView}</ScrollView>
          </>
        )}
      </SafeAreaView>
    </View>
  )
}

export default ModalBottomSheet
