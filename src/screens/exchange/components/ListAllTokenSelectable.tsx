/*
 * Joins the list of all coins to the wrapper that supplies its verified coins and search, leaving
 * the look of each row to the caller.
 */
import type { ReactElement } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import ListAllToken from '@/components/token/ListAllToken'
import { withTokenVerified, type TokenVerifiedProps } from '@/screens/coins/components/withTokenVerified'
import type { CoinView } from '@/screens/coins/state/coinLookup'

/**
 * The wrapper's props plus those meant for the list; all of them are spread onto ListAllToken.
 */
interface ListProps extends TokenVerifiedProps {
  renderItem: (row: { item: CoinView }) => ReactElement | null
  styledCheckBox?: StyleProp<ViewStyle>
  styledContainer?: StyleProp<ViewStyle>
}

/** The coins of `availableTokens`, verified ones first, narrowed by the header's search. */
const ListAllTokenSelectable = withTokenVerified((props: ListProps) => <ListAllToken {...props} />)

export default ListAllTokenSelectable
