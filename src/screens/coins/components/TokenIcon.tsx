/*
 * Shows a coin's icon in a round frame and falls back to a bundled logo. The address comes from
 * `uri` or else from the store, is resolved once and then held in state, together with the props
 * it was resolved for. New props resolve it again during render; a failed download replaces it
 * with the empty logo. The held object is reused while the address stays the same, so the image
 * isn't loaded anew.
 */
import { memo, useState } from 'react'
import { Image, StyleSheet, View, type ImageStyle, type StyleProp, type ViewStyle } from 'react-native'
import { Glyph } from '@/components/icons/Glyph'
import { COLORS } from '@/theme/colors'
import { useAppSelector } from '@/utils/store/state'
import { getPrivacyDataByTokenID } from '../state/coinLookup'
import { iconAddress, withHourStamp } from './iconAddress'

interface TokenIconProps {
  tokenId?: string
  /** In place of the coin's own icon. Without a `tokenId` it is loaded only once it changes. */
  uri?: string
  size?: number
  containerStyle?: StyleProp<ViewStyle>
  logoStyle?: StyleProp<ImageStyle>
  /** Puts a badge on the icon of a verified coin. */
  showVerifyFlag?: boolean
}

const defaultLogo = require('@/assets/images/icons/default_token_icon.png')

const styles = StyleSheet.create({
  frame: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden', backgroundColor: COLORS.lightGrey10 },
  badge: { position: 'absolute', alignItems: 'center', justifyContent: 'center', backgroundColor: COLORS.white },
})

/**
 * All measures derive from the icon's size. For 40, the tick is 20, the white box 21 with radius
 * 10, and it sticks out by 5 at the bottom right.
 */
const Badge = ({ iconSize }: { iconSize: number }) => {
  const size = Math.round(iconSize / 2)
  const overhang = -Math.round(size / 4)
  const box = { width: size + 1, height: size + 1, borderRadius: Math.round(size / 2) }
  return (
    <View style={[styles.badge, box, { bottom: overhang, right: overhang }]} accessibilityLabel="Verified">
      <Glyph name="check-circle" size={size} color={COLORS.green} />
    </View>
  )
}

/**
 * `address` is kept without the hour stamp, for comparison; `source` carries the stamped one and
 * is absent when the default logo is to be shown.
 */
interface Logo {
  address: string
  source?: { uri: string }
}

const NO_LOGO: Logo = { address: '' }

const resolve = (source = '', held = NO_LOGO): Logo => {
  const address = iconAddress(source)
  // Compares before stamping. Otherwise a new hour would look like a new address and reload the
  // same picture.
  if (address === held.address) return held
  return address ? { address, source: { uri: withHourStamp(address) } } : NO_LOGO
}

/** A coin's round logo; the app's own stands in for one that is missing or can't be loaded. */
const TokenIcon = ({ tokenId, uri, size = 40, containerStyle, logoStyle, showVerifyFlag = false }: TokenIconProps) => {
  // Each selector returns a single field, so changes to the coin's other data don't redraw the
  // icon.
  const iconUrl = useAppSelector(state => getPrivacyDataByTokenID(state)(tokenId).iconUrl)
  const isVerified = useAppSelector(state => getPrivacyDataByTokenID(state)(tokenId).isVerified)
  const [shown, setShown] = useState(() => ({ tokenId, uri, logo: tokenId ? resolve(uri || iconUrl) : NO_LOGO }))
  // Setting state during render makes React repeat the render at once, before the old icon is
  // shown for the new coin. `tokenId` and `uri` must be stored along with the logo, or the
  // condition would stay true and loop. A changed `iconUrl` alone doesn't count.
  if (shown.tokenId !== tokenId || shown.uri !== uri) {
    setShown({ tokenId, uri, logo: resolve(uri || iconUrl, shown.logo) })
  }

  // Undefined for the default logo, which therefore gets no `onError`. On failure only `logo` is
  // replaced; the remembered props stay, so the failed address isn't tried again straight away.
  const { source } = shown.logo
  const square = { width: size - 1.5, height: size - 1.5 }
  return (
    <View>
      <View style={[styles.frame, square, { borderRadius: size }, containerStyle]}>
        <Image
          testID="token-icon"
          source={source ?? defaultLogo}
          resizeMode="contain"
          style={[square, logoStyle]}
          onError={source && (() => setShown(last => ({ ...last, logo: NO_LOGO })))}
        />
      </View>
      {showVerifyFlag && isVerified && <Badge iconSize={size} />}
    </View>
  )
}

export default memo(TokenIcon)
