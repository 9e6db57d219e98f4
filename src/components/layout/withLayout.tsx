/*
 * Builds components that put a frame around a given screen and pass its props through. The fuller
 * frame stacks two areas: a `SafeArea` that holds the screen, and below it a `BottomFill` that
 * colours the strip under the lower edge, or draws nothing above a tab bar. Theme colours are read
 * on each render, so they are not part of the static styles.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import HocWrapper from '@/components/core/HocWrapper'
import View2 from '@/components/core/View2'
import { COLORS } from '@/theme/colors'
import { useColors } from '@/theme/useColors'
import { BottomFill, SafeArea } from './SafeArea'

const styles = StyleSheet.create({
  padded: { flex: 1, backgroundColor: COLORS.lightGrey5, paddingHorizontal: 25, paddingVertical: 35 },
  container: { flex: 1 },
  wrapper: { flex: 1, paddingBottom: 0 },
})

/** A plain padded frame. Most screens use `withLayout_2`. */
const withLayout = <Props extends object>(Screen: ComponentType<Props>) => {
  const PaddedScreen = (props: Props) => (
    <View style={styles.padded}>
      <Screen {...props} />
    </View>
  )
  return PaddedScreen
}

export default withLayout

interface LayoutProps {
  /**
   * Comes last on the safe area, so it can replace the 'background2' colour there.
   */
  containerStyled?: StyleProp<ViewStyle>
  wrapperStyled?: StyleProp<ViewStyle>
}

/** The frame of nearly every screen. `ground` colours the area under its lower edge: as a sheet, unless none ends there. */
export const withLayout_2 = <Props extends object>(
  Screen: ComponentType<Props>,
  ground: 'background1' | 'background2' = 'background1',
) => {
  // Each call of the wrapper makes a new component type, so call it once at module level: inside a
  // render, React would remount the screen each time.
  const FramedScreen = (props: Props & LayoutProps) => {
    const colors = useColors()
    const { containerStyled, wrapperStyled } = props
    return (
      <HocWrapper>
        <SafeArea style={[{ backgroundColor: colors.background2 }, styles.container, containerStyled]}>
          <View2 style={[styles.wrapper, wrapperStyled]}>
            <Screen {...props} />
          </View2>
        </SafeArea>
        <BottomFill style={{ backgroundColor: colors[ground] }} />
      </HocWrapper>
    )
  }
  return FramedScreen
}
