import uniqBy from 'lodash/uniqBy'
import { useMemo, useState } from 'react'
import { View as Box, StyleSheet } from 'react-native'
import CircleBackButton from '@/components/buttons/CircleBackButton'
import FlatList from '@/components/core/FlatList'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import View from '@/components/core/View'
import EmptyBookIcon from '@/components/icons/EmptyBookIcon'
import BaseTextInput from '@/components/inputs/BaseTextInput'
import { withLayout_2 } from '@/components/layout/withLayout'
import { QIV } from '@/constants/coins'
import { tokenSelectStyles } from '@/screens/coins/components/coin-picker/tokenSelectStyles'
import { matchesSearch, type PickerToken } from '@/screens/coins/components/coin-picker/withTokenSearch'
import VerifiedText from '@/screens/coins/components/VerifiedText'
import { FONT } from '@/theme/font'
import { useFirstChoice } from '@/utils/navigation/useFirstChoice'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import type { FeeEntry } from '../state/liquidity/liquidityTypes'
import { fullAmount } from './coinTexts'

type Entry = FeeEntry<PickerToken>

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    TwoTokensSelect: {
      tokens?: readonly Entry[]
      placeholder?: string
      /** Gets the coins of one of `tokens`, so it may take the opener's own kind of record. */
      onSelectToken?: (outputToken: never, inputToken: never) => void
    }
  }
}

const styles = StyleSheet.create({
  search: { alignItems: 'center', paddingHorizontal: 24, paddingTop: 16 },
  entry: { paddingHorizontal: 24, paddingBottom: 24 },
  line: { flexDirection: 'row', alignItems: 'center' },
  shrinking: { flexShrink: 1 },
  fee: { ...FONT.STYLE.bold, fontSize: 18, marginLeft: 'auto', marginRight: 0 },
})

const search = (entries: readonly Entry[], text: string) =>
  text
    ? uniqBy(entries, ({ inputToken, outputToken }) => `${inputToken.id} ${outputToken.id}`).filter(
        ({ inputToken, outputToken }) => matchesSearch(inputToken, text) || matchesSearch(outputToken, text),
      )
    : entries

const symbolOf = ({ symbol, displaySymbol }: PickerToken) => symbol || displaySymbol || ''

const CoinName = ({ coin }: { coin: PickerToken }) => (
  <VerifiedText
    text={coin.name}
    isVerified={coin.isVerified}
    numberOfLines={1}
    style={tokenSelectStyles.tokenName}
    containerStyle={styles.shrinking}
  />
)

const PairEntry = ({ inputToken, outputToken, shareFee, onPress }: Entry & { onPress: () => void }) => (
  <TouchableOpacity style={styles.entry} onPress={onPress}>
    <Box style={styles.line}>
      <CoinName coin={inputToken} />
      <Text style={tokenSelectStyles.tokenName}>{' - '}</Text>
      <CoinName coin={outputToken} />
    </Box>
    <Box style={styles.line}>
      <Text3 numberOfLines={1} style={[tokenSelectStyles.networkName, styles.shrinking]}>
        {`${symbolOf(inputToken)}-${symbolOf(outputToken)}`}
      </Text3>
      <Text style={[tokenSelectStyles.networkName, styles.fee]}>{fullAmount(shareFee, QIV)}</Text>
    </Box>
  </TouchableOpacity>
)

/** Lets the user choose among the pools that the opener hands over, each with the fee earned in it. */
const TwoTokensSelectScreen = () => {
  const { goBack } = useNavigation()
  const offered: unknown = useParam('TwoTokensSelect', 'tokens')
  const placeholder = useParam('TwoTokensSelect', 'placeholder', 'Search coins')
  const onSelectToken = useParam('TwoTokensSelect', 'onSelectToken')
  const [text, setText] = useState('')
  const entries = useMemo(() => search(Array.isArray(offered) ? offered : [], text), [offered, text])

  const choose = useFirstChoice(({ inputToken, outputToken }: Entry) => {
    if (typeof onSelectToken !== 'function') return
    onSelectToken(outputToken as never, inputToken as never)
    goBack()
  })

  return (
    <>
      <Box style={[tokenSelectStyles.row, styles.search]}>
        <CircleBackButton />
        <BaseTextInput placeholder={placeholder} onChangeText={setText} style={tokenSelectStyles.input} />
      </Box>
      <View fullFlex borderTop>
        <FlatList
          data={entries}
          // The caller's list may name a pair twice.
          keyExtractor={({ inputToken, outputToken }, index) => `${inputToken.id} ${outputToken.id} ${index}`}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[tokenSelectStyles.container, !entries.length && { flexGrow: 1 }]}
          ListEmptyComponent={<EmptyBookIcon message="No results found." />}
          renderItem={({ item }) => <PairEntry {...item} onPress={() => choose(item)} />}
        />
      </View>
    </>
  )
}

export default withLayout_2(TwoTokensSelectScreen)
