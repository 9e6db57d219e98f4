/*
 * Lays out a coin in two lines: the name with optional extras above, the symbol below. Props that
 * the row doesn't take for itself travel on in `coin` to the parts, which pick what they need.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import Amount from './Amount'
import Follow from './Follow'
import Name from './Name'
import Symbol from './Symbol'
import { styled } from './tokenStyles'
import { withTokenProps, type TokenProps } from './withTokenProps'

interface TokenBasicProps extends TokenProps {
  /**
   * Without it the row is disabled and doesn't react to touch.
   */
  onPress?: () => void
  style?: StyleProp<ViewStyle>
  /**
   * Independent of `shouldShowFollowed`: with both set, the balance and the mark stand side by
   * side.
   */
  showBalance?: boolean
  showSymbol?: boolean
  shouldShowFollowed?: boolean
  /**
   * This style and the next reach `Name`, and `styledSymbol` reaches `Symbol`, only through the
   * spread of `coin`; taking one out of the rest would silently lose it.
   */
  styledContainerName?: StyleProp<ViewStyle>
  styledName?: StyleProp<TextStyle>
  styledSymbol?: StyleProp<TextStyle>
}

/** A coin with its balance, or with the mark of a followed one. */
const TokenBasic = ({ onPress, style, showBalance = false, shouldShowFollowed = false, ...coin }: TokenBasicProps) => (
  <TouchableOpacity onPress={onPress} disabled={!onPress} style={[styled.container, style]}>
    <View style={[styled.extra, styled.extraTop]}>
      <Name {...coin} />
      {showBalance && <Amount {...coin} />}
      {shouldShowFollowed && <Follow shouldShowFollowed isFollowed={coin.isFollowed} />}
    </View>
    <View style={styled.extra}>
      <Symbol {...coin} />
    </View>
  </TouchableOpacity>
)

export default withTokenProps(TokenBasic)
