/*
 * Explains the shielding fee for the coin currently selected in the store. The text is the same
 * for all coins except for the network's name, which is put into `paragraphsFor`. For most coins
 * that name comes from the coin itself, but for QIV it comes from the route parameter, since the
 * user chooses the network there.
 */
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { CONSTANT_COMMONS } from '@/constants/commons'
import { QIV_ID } from '@/constants/tokenIds'
import { selectedPrivacy } from '@/screens/coins/state/coinLookup'
import { COLORS } from '@/theme/colors'
import { FONT } from '@/theme/font'
import { useParam } from '@/utils/navigation/useNavigation'
import { useAppSelector } from '@/utils/store/state'

/**
 * Merges this screen's entry into the shared `RouteParams` interface, which lets `useParam` below
 * check the route and parameter names.
 */
declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    /** The network that the user has chosen for QIV. */
    ShieldDecentralizeDescription: { network?: 'ETH' | 'BSC' }
  }
}

const { ETHEREUM, BSC } = CONSTANT_COMMONS.NETWORK_NAME

const styles = StyleSheet.create({
  page: { paddingTop: 43, paddingBottom: 40 },
  paragraph: { ...FONT.STYLE.medium, fontSize: FONT.SIZE.regular, lineHeight: 25, color: COLORS.newGrey },
})

/**
 * Each paragraph ends in a line break and the caller joins them with another, so two breaks, and
 * thus a blank line, separate them inside one `Text`.
 */
const paragraphsFor = (network: string) => [
  `The shielding process is a cross-chain action, and requires an ${network} smart contract interaction.\n`,
  `The fee is the cost of this interaction. Paid to the ${network} miners, it is based on current gas prices on the ${network} network\n`,
  'The shielding process will complete when the amount shielded is sufficient to cover the required gas fees.\n',
]

/** Why shielding the selected coin costs a fee. */
const ShieldDecentralizeDescriptionScreen = () => {
  const { tokenId, externalSymbol, symbol = '', rootNetworkName = '' } = useAppSelector(selectedPrivacy)
  // Anything but 'BSC' means Ethereum, including a missing parameter. The value has no effect
  // unless the coin is QIV.
  const qivNetwork = useParam('ShieldDecentralizeDescription', 'network') === 'BSC' ? BSC : ETHEREUM
  return (
    <>
      <Header title={`Shield ${externalSymbol || symbol}`} />
      <ScrollViewBorder contentContainerStyle={styles.page}>
        <Text style={styles.paragraph}>
          {paragraphsFor(tokenId === QIV_ID ? qivNetwork : rootNetworkName).join('\n')}
        </Text>
      </ScrollViewBorder>
    </>
  )
}

export default withLayout_2(ShieldDecentralizeDescriptionScreen)
