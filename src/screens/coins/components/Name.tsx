/*
 * Draws a coin's name in a row, followed on request by the verified mark and the info button. The
 * text goes through `NormalText`, which trims it and keeps it to one line.
 */
import { View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native'
import BtnInfo from '@/components/buttons/BtnInfo'
import TokenVerifiedIcon from '@/components/icons/TokenVerifiedIcon'
import NormalText from './NormalText'
import { styled } from './tokenStyles'

interface NameProps {
  name?: string
  isVerified?: boolean
  /**
   * Read only by the info button, so it matters only together with `shouldShowInfo`.
   */
  tokenId?: string
  /** Adds the button that opens the coin's details. */
  shouldShowInfo?: boolean
  styledContainerName?: StyleProp<ViewStyle>
  styledName?: StyleProp<TextStyle>
}

/**
 * The default name replaces only an undefined one; an empty string stays empty.
 */
const Name = ({
  name = 'Quorlan Token',
  isVerified = false,
  tokenId,
  shouldShowInfo = false,
  styledContainerName,
  styledName,
}: NameProps) => (
  <View style={[styled.name, styledContainerName]}>
    <NormalText text={name} style={[styled.boldText, styledName]} containerStyle={styled.givesWay} />
    {isVerified && <TokenVerifiedIcon style={styled.verifiedIcon} />}
    {shouldShowInfo && <BtnInfo tokenId={tokenId} />}
  </View>
)

export default Name
