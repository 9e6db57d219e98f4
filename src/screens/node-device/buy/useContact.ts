import { useEffect, useRef, useState } from 'react'
import { LocalStore } from '@/services/LocalStore'
import { inBackground } from '@/utils/async/inBackground'
import { fetchShippingFee } from '../api/shopApi'
import type { ShipAddress } from '../models/shipAddress'

/** The order's destination, with its shipping fee. An address is stored once the shop has named that fee. */
export const useContact = (tokenId: string) => {
  const [contact, setContact] = useState<ShipAddress>({})
  /** Entered but not stored yet: it stands in for the stored one. */
  const pending = useRef<ShipAddress>(undefined)
  const lastAsked = useRef(0)

  useEffect(() => {
    lastAsked.current++
  }, [tokenId])

  const apply = async (address: ShipAddress) => {
    const asked = ++lastAsked.current
    setContact(({ shippingFee = address.shippingFee }) => ({ ...address, shippingFee }))
    const shippingFee = await fetchShippingFee(address, tokenId)
    if (asked !== lastAsked.current) return
    setContact({ ...address, shippingFee })
    await LocalStore.setShipAddress({ ...address, shippingFee })
    if (pending.current === address) pending.current = undefined
  }

  const enterAddress = (address: ShipAddress) => {
    pending.current = address
    inBackground(apply(address))
  }

  const reloadAddress = async (isWanted: () => boolean) => {
    const address: ShipAddress = pending.current ?? (await LocalStore.getShipAddress())
    if (isWanted() && Object.keys(address).length) inBackground(apply(address))
  }

  return { contact, enterAddress, reloadAddress }
}
