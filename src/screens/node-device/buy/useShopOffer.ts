/*
 * Gathers prices, coins, shipping text and destination for the buying screen. A focus or a change
 * of token starts `reload`, which fetches prices and coins side by side and then has `useContact`
 * apply the address. Each load carries an `isWanted` check made at its start, and results are
 * dropped once the visit count has moved on.
 */
import { useRef, useState } from 'react'
import { QIV_ID } from '@/constants/tokenIds'
import { ExHandler } from '@/errors/ExHandler'
import { inBackground } from '@/utils/async/inBackground'
import { useFocus } from '@/utils/navigation/useNavigation'
import { fetchBasePrice, fetchShopCoins, fetchShopTerms } from '../api/shopApi'
import type { PartnerPrice, ShopCoin } from '../models/order'
import { useContact } from './useContact'

const ignore = () => undefined

/** What the shop offers, and where to: loaded anew at every focus and for every coin. */
export const useShopOffer = () => {
  const [loading, setLoading] = useState(true)
  const [basePrice, setBasePrice] = useState(0)
  const [partners, setPartners] = useState<readonly PartnerPrice[]>([])
  const [shipInfo, setShipInfo] = useState('')
  const [coins, setCoins] = useState<readonly ShopCoin[]>([])
  const [coin, chooseCoin] = useState<ShopCoin>()
  const tokenId = coin?.tokenId ?? QIV_ID
  const { contact, enterAddress, reloadAddress } = useContact(tokenId)

  /** Counts the times the screen was left: what was asked before is of no use afterwards. */
  const visit = useRef(0)
  const untilLeft = () => {
    const began = visit.current
    return () => visit.current === began
  }

  // A failed request leaves the present coins alone. Otherwise the chosen coin is replaced by its
  // fresh record, or QIV is picked if none was chosen; without a match the choice stays.
  const loadCoins = async (isWanted: () => boolean) => {
    const accepted = await fetchShopCoins().catch(ignore)
    if (!accepted || !isWanted()) return
    setCoins(accepted)
    chooseCoin(chosen => accepted.find(({ tokenId: id }) => id === (chosen?.tokenId ?? QIV_ID)) ?? chosen)
  }

  const loadTerms = async (isWanted: () => boolean) => {
    const terms = await fetchShopTerms().catch(ignore)
    if (!terms || !isWanted()) return
    if (terms.shipInfo) setShipInfo(terms.shipInfo)
    if (!terms.partners) return
    setPartners(terms.partners)
    await loadCoins(isWanted)
  }

  const loadPrices = async (isWanted: () => boolean) => {
    // Not awaited: slow or failing terms hold up neither the price nor the end of loading.
    void loadTerms(isWanted)
    try {
      const price = await fetchBasePrice()
      if (isWanted()) setBasePrice(price)
    } catch (error) {
      // Handled here and not thrown on, so `reload` still gets to the address when the price
      // fails.
      if (isWanted()) new ExHandler(error, "Could not get device's price").showErrorToast()
    }
  }

  const reload = async (isWanted: () => boolean) => {
    setLoading(true)
    try {
      await Promise.all([loadPrices(isWanted), loadCoins(isWanted)])
      await reloadAddress(isWanted)
    } catch (error) {
      if (isWanted()) new ExHandler(error, 'Could not get data').showErrorToast()
    }
    if (isWanted()) setLoading(false)
  }

  useFocus(() => {
    void reload(untilLeft())
    return () => visit.current++
  }, tokenId)

  // With a base price of 400 and a partner price of 350 under the coin's `id`, this gives 350;
  // without such a partner, 400.
  const unitPrice = (coin && partners.find(({ ID }) => ID === coin.id)?.Price) ?? basePrice
  const refresh = () => {
    const isWanted = untilLeft()
    // With a coin chosen, only prices and terms are asked for again, and `loading` stays as it is.
    void (coin ? loadPrices : reload)(isWanted)
    if (coin && contact.shippingFee === undefined) inBackground(reloadAddress(isWanted))
  }
  return { loading, unitPrice, shipInfo, coins, coin, chooseCoin, contact, enterAddress, refresh }
}
