/*
 * Gathers what an order of node devices needs and places it with the shop. useShopOffer supplies
 * the price, the coins and the shipping contact, while the quantity is kept here as local state;
 * orderTotals combines them on each draw for the summary and the button. The address comes back
 * from a separate form through updateAddress. Pressing the button runs checkOut through the pay
 * guard, and a placed order travels to the payment screen as route parameters, together with the
 * balances known at that moment.
 */
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import RefreshControl from '@/components/core/RefreshControl'
import Text from '@/components/core/Text'
import Header from '@/components/header/Header'
import LoadingContainer from '@/components/layout/LoadingContainer'
import LoadingSheet from '@/components/layout/LoadingSheet'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { usePayGuard } from '@/components/payment/usePayGuard'
import { routeNames } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { withAccount, type AccountProps } from '@/screens/wallet/components/withAccount'
import { showError } from '@/services/toast'
import { useNavigation } from '@/utils/navigation/useNavigation'
import { placeOrder } from '../api/shopApi'
import { orderTotals } from '../models/order'
import { canShipTo, type ShipAddress } from '../models/shipAddress'
import { buyStyles } from './buyStyles'
import DestinationLine from './DestinationLine'
import NodeOfferHeader from './NodeOfferHeader'
import OrderSummary from './OrderSummary'
import PayWithCoinChooser from './PayWithCoinChooser'
import QuantityStepper from './QuantityStepper'
import ReturnPolicyLink from './ReturnPolicyLink'
import { useBalances } from './useBalances'
import { useShopOffer } from './useShopOffer'

/**
 * Milliseconds between storing the address and leaving the form.
 */
const FORM_CLOSES_AFTER = 200

const styles = StyleSheet.create({
  body: { flex: 1 },
  cover: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
})

/** Orders node devices. The order is paid on the next screen. */
const BuyNodeScreen = ({ account, wallet }: AccountProps) => {
  const { navigate, isFocused } = useNavigation()
  const { loading, unitPrice, shipInfo, coins, coin, chooseCoin, contact, enterAddress, refresh } = useShopOffer()
  const currentBalances = useBalances({ account, wallet }, coin?.tokenId)
  // Lives in the screen, not in the stepper, because the total and the order need it too. It also
  // survives a refresh, during which the loading sheet takes the place of the whole form.
  const [quantity, setQuantity] = useState(1)
  const { guard, isPaying: isCheckingOut } = usePayGuard()

  // A ref, so that setting the timer causes no redraw and the cleanup below finds the latest
  // handle.
  const closingForm = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Without this, a timer still running after the screen is gone would navigate back to it.
  // Clearing an undefined handle does nothing.
  useEffect(() => () => clearTimeout(closingForm.current), [])
  // Handed to the address form, which leaves its own closing to this function. The address is
  // stored first, so the offer already has it when the form goes.
  const updateAddress = (address: ShipAddress) => {
    enterAddress(address)
    // By name: after a double tap, two steps back would leave this screen as well.
    closingForm.current = setTimeout(() => navigate(routeNames.BuyNodeScreen), FORM_CLOSES_AFTER)
  }

  const checkOut = async () => {
    // Phones pass on a touch until the next screen stands: an order has already led there.
    if (!coin || !isFocused()) return
    // A failure in here ends as a toast. The quantity, coin and address stay as they were, so the
    // user can press the button again.
    try {
      const order = await placeOrder(contact, coin, quantity)
      // Focus is asked for a second time because the user may have gone elsewhere while the shop
      // was answering; the payment screen is then not pushed on top. The balances are spread last,
      // so they win over order fields of the same name.
      if (isFocused()) navigate(routeNames.PaymentBuyNodeScreen, { ...order, ...currentBalances() })
    } catch (error) {
      showError(`Can not checkout your order ${new ExHandler(error).getMessageError()}`)
    }
  }

  const { shippingFee } = contact
  // A price of 0 means that none is known yet, so it counts as no offer, as does a missing coin.
  const hasOffer = !!coin && unitPrice > 0
  // A missing fee is reckoned as 0 here just to get a figure. OrderSummary receives the raw fee as
  // well and shows the total as unknown while it is undefined, whereas a real 0 is shown as free
  // shipping.
  const totals = orderTotals({ unitPrice, shippingFee: shippingFee ?? 0, quantity, coin })

  // The summary and the button appear once the contact has an email. The button then still needs
  // an offer, an address that canShipTo accepts and a total in the chosen coin. The cover comes
  // last in the body so that it lies over the form while the order is being placed.
  return (
    <>
      <Header title="Get Node" accountSelectable disableAccountButton={isCheckingOut} />
      {loading ? (
        <LoadingSheet />
      ) : (
        <View style={styles.body}>
          <ScrollViewBorder
            contentContainerStyle={buyStyles.content}
            refreshControl={<RefreshControl refreshing={false} onRefresh={refresh} />}
          >
            <NodeOfferHeader unitPrice={unitPrice} contact={contact} />
            {!hasOffer && <Text style={buyStyles.error}>The offer could not be loaded. Pull down to try again.</Text>}
            <QuantityStepper quantity={quantity} onChange={setQuantity} />
            <PayWithCoinChooser symbol={coin?.symbol} coins={coins} onSelect={chooseCoin} />
            <DestinationLine contact={contact} onUpdate={updateAddress} />
            {!!contact.email && (
              <>
                <OrderSummary
                  unitPrice={unitPrice}
                  shippingFee={shippingFee}
                  shipInfo={shipInfo}
                  totals={totals}
                  symbol={coin?.symbol}
                />
                <RoundCornerButton
                  title="Confirm purchase"
                  style={buyStyles.button}
                  disabled={!hasOffer || !canShipTo(contact) || !totals.inCoin}
                  seenFirst
                  onPress={() => void guard(checkOut)}
                />
              </>
            )}
            <ReturnPolicyLink />
          </ScrollViewBorder>
          {isCheckingOut && <LoadingContainer size="large" containerStyled={styles.cover} />}
        </View>
      )}
    </>
  )
}

export default withLayout_2(withAccount(BuyNodeScreen))
