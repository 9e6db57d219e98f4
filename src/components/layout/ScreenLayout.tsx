import type { ReactNode } from 'react'
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native'
import KeyboardAwareScrollView from '@/components/core/KeyboardAwareScrollView'
import View from '@/components/core/View'
import Header, { type HeaderProps } from '@/components/header/Header'
import { FlexView2 } from './FlexView'
import LoadingContainer from './LoadingContainer'
import ScrollViewBorder from './ScrollViewBorder'
import { withLayout_2 } from './withLayout'

interface ScreenLayoutProps
  extends Pick<HeaderProps, 'hideBackButton' | 'rightHeader' | 'customHeaderTitle' | 'onGoBack' | 'canSearch'> {
  /** The header's title. */
  header?: string
  noHeader?: boolean
  children?: ReactNode
  scrollable?: boolean
  /** With `scrollable`: the focused input stays above the keyboard. */
  keyboardAware?: boolean
  noPaddingBottom?: boolean
  /** Shows a spinner in place of the children. */
  loading?: boolean
  /** The body reaches 25 further to each side. */
  noPadding?: boolean
  contentStyle?: StyleProp<ViewStyle>
}

const styles = StyleSheet.create({ wide: { marginHorizontal: -25 }, header: { marginHorizontal: 25 } })

type BodyProps = Pick<
  ScreenLayoutProps,
  'children' | 'scrollable' | 'keyboardAware' | 'noPaddingBottom' | 'loading' | 'contentStyle'
>

const Body = ({ children, scrollable, keyboardAware, noPaddingBottom, loading, contentStyle }: BodyProps) => {
  if (loading) return <LoadingContainer />
  if (scrollable && keyboardAware) {
    return (
      <KeyboardAwareScrollView fullFlex contentContainerStyle={contentStyle}>
        {children}
      </KeyboardAwareScrollView>
    )
  }
  if (scrollable) {
    return (
      <ScrollViewBorder paddingBottom={!noPaddingBottom} contentContainerStyle={contentStyle}>
        {children}
      </ScrollViewBorder>
    )
  }
  return (
    <View fullFlex borderTop paddingHorizontal style={contentStyle}>
      {children}
    </View>
  )
}

/** The whole frame of a simple screen: safe area, header and body. */
const ScreenLayout = ({
  header = '',
  noHeader = false,
  hideBackButton = false,
  rightHeader,
  customHeaderTitle,
  onGoBack,
  canSearch = false,
  noPadding = false,
  ...body
}: ScreenLayoutProps) => (
  <FlexView2 style={noPadding && styles.wide}>
    {!noHeader && (
      <Header
        title={header}
        canSearch={canSearch}
        hideBackButton={hideBackButton}
        rightHeader={rightHeader}
        customHeaderTitle={customHeaderTitle}
        onGoBack={onGoBack}
        style={noPadding && styles.header}
      />
    )}
    <Body {...body} />
  </FlexView2>
)

export default withLayout_2(ScreenLayout)
