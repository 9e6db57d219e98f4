/*
 * Ends a node's stake in one of two ways behind the same view: by a transaction of the node's
 * account, or by a request to the maker's service. The screen picks the form from the device's
 * flags; the form supplies terms and a `send` function, and the view runs that through
 * `useStakePress`. Only the transaction form reads a balance, as only it has to check for the fee.
 */
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import Header from '@/components/header/Header'
import ScrollViewBorder from '@/components/layout/ScrollViewBorder'
import { withLayout_2 } from '@/components/layout/withLayout'
import { MAX_FEE_PER_TX } from '@/constants/fees'
import type { Device } from '@/services/node/Device'
import { exchangeMessages } from '@/utils/exchange/exchangeMessages'
import { useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch } from '@/utils/store/state'
import { unstakeShadeNode } from '../api/stakeApi'
import { nodeIn } from '../models/signingAccount'
import { actionUnstakeNode } from '../state/selfStake'
import NoNode from './NoNode'
import { stakeStyles as styles } from './stakeStyles'
import { useNodeBalance } from './useNodeBalance'
import { useStakePress } from './useStakePress'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    Unstake: { device: Device }
  }
}

/**
 * Each paragraph also serves as its React key in the view, so no two texts shown together may be
 * equal.
 */
const TERMS = [
  'The unstaking process will complete the next time your Node is selected to work. This may take up to 21 days.',
  'An unstaked Node will need to be staked again before it can be selected to work and earn.',
]
const FUNDED_TERMS =
  'This Node is staked using rented funds. Please note that once you unstake, you will not be able to go back to funded staking. You can still stake using your own funds at any time.'
/**
 * Shown only until the user presses; while the request runs, the terms stand alone.
 */
const QUESTION = 'Are you sure you want to unstake this Node?'

interface UnstakeViewProps {
  device: Device
  terms: string[]
  /**
   * Has to return the promise of the whole request, as `useStakePress` is given nothing else to
   * follow it by.
   */
  send: () => Promise<unknown>
  /**
   * Disables the button and explains why. Left out by the funded form, where it falls back to
   * false.
   */
  lacksFee?: boolean
}

const UnstakeView = ({ device, terms, send, lacksFee = false }: UnstakeViewProps) => {
  const { onPress, isBusy: isUnstaking } = useStakePress(send, 'Unstaking complete.')
  return (
    <>
      <Header title="Unstake" />
      <ScrollViewBorder>
        <Text style={styles.title}>{`Node ${device.Name || '-'}`}</Text>
        {(isUnstaking ? terms : [...terms, QUESTION]).map(paragraph => (
          <Text3 key={paragraph} style={[styles.text, styles.paragraph]}>
            {paragraph}
          </Text3>
        ))}
        <RoundCornerButton
          title={isUnstaking ? 'Unstaking in process' : 'Unstake'}
          style={styles.button}
          isLoading={isUnstaking}
          disabled={lacksFee}
          seenFirst
          onPress={onPress}
        />
        {lacksFee && <Text style={[styles.text, styles.error]}>{exchangeMessages.NOT_ENOUGH_NETWORK_FEE_ADD}</Text>}
      </ScrollViewBorder>
    </>
  )
}

/** The user's own stake ends by a transaction of the node's account. */
const Unstake = ({ device }: { device: Device }) => {
  const dispatch = useAppDispatch()
  const { balance } = useNodeBalance(device)
  // An unknown balance doesn't block the button, so a slow or failed read won't lock the user out.
  // If the fee were 100, a balance of 99 would block and one of 100 would pass.
  const lacksFee = balance !== undefined && MAX_FEE_PER_TX > balance
  return (
    <UnstakeView device={device} terms={TERMS} lacksFee={lacksFee} send={() => dispatch(actionUnstakeNode(device))} />
  )
}

/** The maker's stake ends by a request to its service. */
const FundedUnstake = ({ device }: { device: Device }) => {
  // The service is told the node by these three values, so this path needs no signing account.
  const { ProductId: productId, qrCodeDeviceId: qrCode, PaymentAddress: paymentAddress } = device
  const send = () => unstakeShadeNode({ productId, qrCode, paymentAddress })
  return <UnstakeView device={device} terms={[...TERMS, FUNDED_TERMS]} send={send} />
}

const UnstakeScreen = () => {
  const device = nodeIn(useParam('Unstake', 'device'))
  if (!device) return <NoNode title="Unstake" />
  // A shade node goes to the service only while its funded stake stands. Once `IsFundedUnstaked`
  // is true, a stake on it can only be the user's own and ends on chain, as for a node that is no
  // shade node.
  const Form = device.IsShadeNode && !device.IsFundedUnstaked ? FundedUnstake : Unstake
  // A different device mounts a fresh form, so a running request or balance isn't shown for the
  // wrong node.
  return <Form key={device.ProductId} device={device} />
}

export default withLayout_2(UnstakeScreen)
