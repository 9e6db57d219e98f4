/*
 * Checks the facts of a coin in two ways. A table feeds records to coinFacts directly and compares
 * the rows that have a value. The second test draws the real screen with a store and a mocked
 * service, and selects three coins in turn to see whose owner details appear and what a press on
 * them does.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { CONSTANT_CONFIGS } from '@/constants/configs'
import { QIV_ID } from '@/constants/tokenIds'
import { fakeClipboard } from '@/platform/testing/clipboard'
import { fakeLinks } from '@/platform/testing/links'
import { renderRoutes } from '@/screens/wallet/testing/renderRoutes'
import { apiServiceClient } from '@/services/apiServiceClient'
import { createAppStore } from '@/store/testing/createAppStore'
import type { MaybeCoin } from '../state/coinLookup'
import { setSelectedPrivacy } from '../state/selectedPrivacySlice'
import { coinFacts } from './coinFacts'
import CoinInfoScreen from './CoinInfoScreen'

const { ETHERSCAN_URL, BSCSCAN_URL, BINANCE_EXPLORER_URL } = CONSTANT_CONFIGS
/**
 * Only one child has a contract, so BSC ID is expected while ETH ID stays without a value and is
 * filtered out.
 */
const children = [{ currencyType: 3 }, { currencyType: 8, contractId: '0xb' }] as never

// In most cases the expected rows are the complete list, so a row that appears unasked fails the
// test too.
test.each<[MaybeCoin, string[]]>([
  [
    { isErc20Token: true, contractId: '0xc' },
    ['Origin: Ethereum network (ERC20)', `Contract ID: ${ETHERSCAN_URL}/token/0xc`],
  ],
  [{ isBep20Token: true, contractId: '0xc' }, ['Origin: BSC network (BEP20)', `Contract ID: ${BSCSCAN_URL}/token/0xc`]],
  [
    { isBep2Token: true, externalSymbol: 'TWT' },
    ['Origin: Binance network (BEP2)', `Original Ticker: ${BINANCE_EXPLORER_URL}/asset/TWT`],
  ],
  [{ currencyType: 4, networkName: 'Binance Coin' }, ['Origin: Binance network']],
  [{ isUnread: true, networkName: 'Quorlan', symbol: 'QLN' }, ['Origin: —', 'Original Ticker: —']],
  [{ networkName: 'Quorlan', quorlanTotalSupply: 1e6 }, ['Origin: Quorlan network', 'Coin supply: 1,000,000']],
  [{ tokenId: QIV_ID, listChildToken: children }, [`Coin ID: ${QIV_ID}`, `BSC ID: ${BSCSCAN_URL}/token/0xb`]],
])('the facts of %j', (coin, rows) => {
  // Does what CoinInfoRow does when it draws nothing for an empty value.
  const shown = coinFacts(coin).filter(({ value }) => value)
  // For a row with a link the link is compared instead of the value; a link of false falls back to
  // the value.
  expect(shown.map(({ label, value, link }) => `${label}: ${link || value}`)).toEqual(rows)
})

test('owner details are the selected coin’s own, and a website opens only if it is one', async () => {
  const get = jest.spyOn(apiServiceClient, 'get')
  const store = createAppStore()
  // The async act lets the effect send its request and the mocked answer settle before the test
  // goes on. Each answer must therefore be queued before its coin is selected.
  const select = (tokenId: string) => act(async () => void store.dispatch(setSelectedPrivacy(tokenId)))
  const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)))
  renderRoutes(store, { CoinInfo: CoinInfoScreen }, { name: 'CoinInfo' })

  get.mockResolvedValueOnce({ OwnerName: 'Mallory', OwnerWebsite: 'javascript:steal()' })
  await select('first')
  await press('javascript:steal()')
  await press('Mallory')
  expect(fakeClipboard.text).toBe('Mallory')

  // This request never settles, so the first coin's answer is still the last one received. Its
  // owner must vanish all the same, because the answer is kept together with its token id.
  get.mockReturnValueOnce(new Promise(() => {}))
  await select('second')
  expect(screen.queryByText('Mallory')).toBeNull()

  // The name is an object, which React can't draw as text, so the screen has to drop it and still
  // show the website.
  get.mockResolvedValueOnce({ OwnerName: { no: 'text' }, OwnerWebsite: 'https://harbour.example' })
  await select('third')
  await press('https://harbour.example')
  // The list covers the whole test, so it also proves that the press on the first coin's website
  // opened nothing.
  expect(fakeLinks.opened).toEqual(['https://harbour.example'])
})
