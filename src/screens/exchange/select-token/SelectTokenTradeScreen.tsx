/*
 * Shows the coins it is given in a searchable list and reports each press to a callback, leaving
 * any navigation to the caller. Both may come as props or as route params.
 */
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import TokenTrade from '@/screens/coins/components/TokenTrade'
import { useParam } from '@/utils/navigation/useNavigation'
import ListAllTokenSelectable from '../components/ListAllTokenSelectable'
import type { SelectTokenTradeParams } from './tokenPickerParams'

/**
 * One array for all renders, so a missing list doesn't look like new data each time.
 */
const NO_COINS = [] as const

/** A coin picker that stays open after a choice. */
const SelectTokenTrade = (props: SelectTokenTradeParams) => {
  const routeData = useParam('SelectTokenTrade', 'data')
  const routeHandler = useParam('SelectTokenTrade', 'onSelectToken')
  // A default applies only to undefined, so a prop wins over the route param.
  const { data = routeData, onSelectToken = routeHandler } = props
  return (
    <>
      <Header title="Search coins" canSearch />
      <ListAllTokenSelectable
        availableTokens={Array.isArray(data) ? data : NO_COINS}
        renderItem={({ item }) => (
          <TokenTrade
            tokenId={item.tokenId}
            onPress={() => typeof onSelectToken === 'function' && onSelectToken(item)}
          />
        )}
      />
    </>
  )
}

export default withLayout_2(SelectTokenTrade)
