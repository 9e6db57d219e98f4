import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Header from '@/components/header/Header'
import { withLayout_2 } from '@/components/layout/withLayout'
import TokenTrade from '@/screens/coins/components/TokenTrade'
import type { CoinView } from '@/screens/coins/state/coinLookup'
import { useFirstChoice } from '@/utils/navigation/useFirstChoice'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import ListAllTokenSelectable from '../components/ListAllTokenSelectable'

const styles = StyleSheet.create({ list: { marginTop: 16 } })

/** The coin picker of the exchange's forms. */
const SelectTokenModal = () => {
  const { goBack } = useNavigation()
  const data = useParam('SelectTokenModal', 'data')
  const onPress = useParam('SelectTokenModal', 'onPress')
  const hasCoins = Array.isArray(data)

  // Opened by a push: there is nothing to pick, and no header to leave by.
  useEffect(() => {
    if (!hasCoins) goBack()
  }, [goBack, hasCoins])

  const pick = useFirstChoice((token: CoinView) => {
    goBack()
    if (typeof onPress === 'function') setTimeout(() => onPress(token))
  })

  if (!hasCoins) return null
  return (
    <>
      <Header title="Select coins" canSearch />
      <ListAllTokenSelectable
        availableTokens={data}
        styledContainer={styles.list}
        renderItem={({ item }) => <TokenTrade tokenId={item.tokenId} onPress={() => pick(item)} />}
      />
    </>
  )
}

export default withLayout_2(SelectTokenModal)
