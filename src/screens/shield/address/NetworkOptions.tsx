/*
 * Draws one radio button per network for QIV and reports the pressed one through `onSelect`; the
 * parent owns the selection. A press on BSC first makes sure that the slice holds a BSC fee,
 * fetching it when there is none, and only then reports the choice. Until that request ends the
 * whole row is dimmed and disabled, so no second choice can overtake it.
 */
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import RatioIcon from '@/components/icons/RatioIcon'
import Row from '@/components/layout/Row'
import { ExHandler } from '@/errors/ExHandler'
import type { MaybeCoin } from '@/screens/coins/state/coinLookup'
import { defaultAccountSelector, signPublicKeyEncodeSelector } from '@/screens/wallet/state/account/accountSelectors'
import { useColors } from '@/theme/useColors'
import { useIsMounted } from '@/utils/navigation/useIsMounted'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { actionGetQIVBep20FeeToShield } from '../state/bridgeDeposit'
import { shieldDataBscSelector } from '../state/shieldSlice'
import { styled } from './addressStyles'

/**
 * `as const` keeps the literal names, so a new entry here extends both the `Network` type and the
 * row of buttons.
 */
const NETWORKS = ['ETH', 'BSC'] as const
export type Network = (typeof NETWORKS)[number]

interface NetworkOptionsProps {
  coin: MaybeCoin
  selected: Network
  onSelect: (network: Network) => void
}

const styles = StyleSheet.create({
  row: { gap: 12 },
  option: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8, padding: 12, borderWidth: 1, borderRadius: 8 },
  waiting: { opacity: 0.5 },
})

/** The chains that QIV can come from. BSC is selected only once its fees are known. */
const NetworkOptions = ({ coin, selected, onSelect }: NetworkOptionsProps) => {
  const dispatch = useAppDispatch()
  const { ctaMain, border1 } = useColors()
  const account = useAppSelector(defaultAccountSelector)
  const signPublicKeyEncode = useAppSelector(signPublicKeyEncodeSelector)
  const { tokenFee, estimateFee } = useAppSelector(shieldDataBscSelector)
  const [isSwitching, setSwitching] = useState(false)

  const isShown = useIsMounted()

  const choose = async (network: Network) => {
    if (network === selected) return
    // A missing fee gives NaN and "0" gives 0, both falsy, so either leads to a request; one
    // nonzero fee, such as 0.5, is enough to switch at once.
    if (network === 'ETH' || Number(tokenFee) || Number(estimateFee)) return onSelect(network)
    setSwitching(true)
    try {
      await dispatch(actionGetQIVBep20FeeToShield(account, signPublicKeyEncode, coin))
      // Reached only when the request succeeded; after a failure the old network and its fees stay
      // on show.
      onSelect(network)
    } catch (error) {
      if (isShown()) new ExHandler(error).showErrorToast()
    } finally {
      setSwitching(false)
    }
  }

  return (
    <Row style={[styles.row, isSwitching && styles.waiting]}>
      {NETWORKS.map(network => (
        <TouchableOpacity
          key={network}
          accessibilityRole="radio"
          aria-checked={network === selected}
          disabled={isSwitching}
          style={[styles.option, { borderColor: network === selected ? ctaMain : border1 }]}
          onPress={() => void choose(network)}
        >
          <RatioIcon selected={network === selected} />
          <Text style={styled.text}>{network}</Text>
        </TouchableOpacity>
      ))}
    </Row>
  )
}

export default NetworkOptions
