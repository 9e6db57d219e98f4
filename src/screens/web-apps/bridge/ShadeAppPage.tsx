/*
 * Chooses what a screen for shadeApps shows. With a non-empty `url` all props go on unchanged to
 * the web view, inside an error boundary; otherwise the invitation is drawn and the other props
 * are not used.
 */
import type { PropsWithChildren } from 'react'
import { View } from 'react-native'
import ErrorBoundary from '@/components/common/ErrorBoundary'
import MessageBox from '@/components/common/MessageBox'
import Text from '@/components/core/Text'
import SearchIcon from '@/components/icons/SearchIcon'
import { COLORS } from '@/theme/colors'
import { containerStyle as styles } from './shadeAppStyles'
import ShadeAppView, { type ShadeAppViewProps } from './ShadeAppView'

/**
 * Covers errors thrown while the page is being drawn. Those from event handlers do not reach a
 * boundary, so `ShadeAppView` deals with bad messages and failed loads itself.
 */
const ShadeAppErrorBoundary = ({ children }: PropsWithChildren) => (
  <ErrorBoundary fallback={<MessageBox type="error" text="We can not open this dApp right now." />}>
    {children}
  </ErrorBoundary>
)

export const Invitation = () => (
  <View style={styles.empty}>
    <SearchIcon color={COLORS.lightGrey16} />
    <Text style={styles.hint}>{'Enter a URL to start exploring\napps built on Quorlan.'}</Text>
  </View>
)

/** The body of every screen that hosts a shadeApp: its page, or without an address an invitation to enter one. */
const ShadeAppPage = (props: ShadeAppViewProps) =>
  props.url ? (
    <ShadeAppErrorBoundary>
      <ShadeAppView {...props} />
    </ShadeAppErrorBoundary>
  ) : (
    <Invitation />
  )

export default ShadeAppPage
