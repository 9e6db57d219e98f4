import type { ReactNode } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import type { ScrollViewProps } from '@/components/core/ScrollView'
import View from '@/components/core/View'
import Header, { type HeaderProps } from '@/components/header/Header'
import { FONT } from '@/theme/font'
import { globalStyles } from '@/theme/globalStyles'
import { UTILS } from '@/theme/utils'
import FlexView from './FlexView'
import LoadingContainer from './LoadingContainer'
import ScrollViewBorder from './ScrollViewBorder'
import { withLayout_2 } from './withLayout'

interface ScreenLayoutProps extends Pick<
  HeaderProps,
  'hideBackButton' | 'rightHeader' | 'customHeaderTitle' | 'onGoBack' | 'canSearch'
> {
  /** The header's title. */
  header?: string
  /** Sets the title smaller on a narrow phone, where its one line would be cut. */
  hasLongHeader?: boolean
  noHeader?: boolean
  children?: ReactNode
  scrollable?: boolean
  /** With `scrollable`. */
  refreshControl?: ScrollViewProps['refreshControl']
  /** With `scrollable`: the focused input stays above the keyboard. */
  keyboardAware?: boolean
  /** With `keyboardAware`: points kept free between that input and the keyboard. */
  extraHeight?: number
  noPaddingBottom?: boolean
  /** Shows a spinner in place of the children. */
  loading?: boolean
  /** The content reaches the edges of the screen. */
  noPadding?: boolean
  contentStyle?: StyleProp<ViewStyle>
}

const NARROW_PHONE = 380

const styles = StyleSheet.create({ wide: { paddingHorizontal: 0 }, longTitle: { fontSize: FONT.SIZE.medium } })

type BodyProps = Pick<
  ScreenLayoutProps,
  | 'children'
  | 'scrollable'
  | 'refreshControl'
  | 'keyboardAware'
  | 'extraHeight'
  | 'noPaddingBottom'
  | 'loading'
  | 'noPadding'
  | 'contentStyle'
>

const Body = ({
  children,
  scrollable,
  refreshControl,
  keyboardAware,
  extraHeight,
  noPaddingBottom,
  loading,
  noPadding,
  contentStyle,
}: BodyProps) => {
  if (loading) return <LoadingContainer />
  const width = noPadding && styles.wide
  if (scrollable && keyboardAware) {
    return (
      <KeyboardAwareScrollView
        fullFlex
        refreshControl={refreshControl}
        extraHeight={extraHeight}
        contentContainerStyle={[width, contentStyle]}
      >
        {children}
      </KeyboardAwareScrollView>
    )
  }
  if (scrollable) {
    return (
      <ScrollViewBorder
        refreshControl={refreshControl}
        paddingBottom={!noPaddingBottom}
        style={width}
        contentContainerStyle={contentStyle}
      >
        {children}
      </ScrollViewBorder>
    )
  }
  return (
    <View fullFlex borderTop style={[globalStyles.defaultPadding, width, contentStyle]}>
      {children}
    </View>
  )
}

/** The whole frame of a simple screen: safe area, header and body. */
const ScreenLayout = ({
  header = '',
  hasLongHeader = false,
  noHeader = false,
  hideBackButton = false,
  rightHeader,
  customHeaderTitle,
  onGoBack,
  canSearch = false,
  ...body
}: ScreenLayoutProps) => (
  <FlexView>
    {!noHeader && (
      <Header
        title={header}
        titleStyled={hasLongHeader && UTILS.screenWidth() < NARROW_PHONE && styles.longTitle}
        canSearch={canSearch}
        hideBackButton={hideBackButton}
        rightHeader={rightHeader}
        customHeaderTitle={customHeaderTitle}
        onGoBack={onGoBack}
      />
    )}
    <Body {...body} />
  </FlexView>
)

export default withLayout_2(ScreenLayout)
