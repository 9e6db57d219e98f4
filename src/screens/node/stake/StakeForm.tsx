/*
 * Shows what staking costs against the node's balance and offers one button: stake if the balance
 * covers amount and fee, otherwise buy the rest. It reads and sends nothing itself; the numbers,
 * the `staking` flag and both handlers come from the parent. A virtual node gets this at once, any
 * other behind a chevron.
 */
import { View } from 'react-native'
import BtnChevron from '@/components/buttons/BtnChevron'
import RoundCornerButton from '@/components/buttons/RoundCornerButton'
import Text from '@/components/core/Text'
import Text3 from '@/components/core/Text3'
import { QIV } from '@/constants/coins'
import { convertUtils } from '@/utils/numbers/convertUtils'
import { formatUtils } from '@/utils/numbers/formatUtils'
import BaseScreen from '../components/BaseScreen'
import { stakeStyles as styles } from './stakeStyles'

/** Amounts are base units of QIV. */
export interface StakeFormProps {
  accountName: string
  amount: number
  fee: number
  /**
   * Must be known by now: 0 means an empty account, not one that is still being read.
   */
  balance: number
  isVNode: boolean
  staking: boolean
  onStake: () => void
  /**
   * Gets the shortfall with the fee included, in base units like the other amounts.
   */
  onBuy: (missing: number) => void
}

const inQIV = (amount: number) => `${formatUtils.amount(amount, QIV.shadeDecimals)} ${QIV.symbol}`

const Line = ({ label, amount }: { label: string; amount: number }) => (
  <View style={styles.line}>
    <Text3 style={styles.text}>{label}</Text3>
    <Text style={[styles.text, styles.value]}>{inQIV(amount)}</Text>
  </View>
)

const SelfStake = ({ accountName, amount, fee, balance, staking, onStake, onBuy }: StakeFormProps) => {
  // With an amount of 1000, a fee of 10 and a balance of 900, 110 are missing. At a balance of
  // 1010 the result is 0, which is enough to stake; a richer account gives a negative number, so
  // only values above 0 lead to buying.
  const missing = amount + fee - balance
  const title = `Stake ${convertUtils.toHumanAmount(amount, QIV.shadeDecimals)} ${QIV.symbol}`
  return (
    <>
      <Text style={styles.title}>{accountName}</Text>
      <Line label="QIV balance" amount={balance} />
      <Line label="Fee" amount={fee} />
      {/* A balance that is read while the stake leaves must not ask for more coins. */}
      {missing > 0 && !staking ? (
        <>
          <Text style={[styles.text, styles.paragraph]}>{`You need ${inQIV(amount)}  to stake this node.`}</Text>
          <Text3 style={styles.text}>Please make sure you also have enough to cover the network fee.</Text3>
          <RoundCornerButton title="Buy QIV" style={styles.button} onPress={() => onBuy(missing)} />
        </>
      ) : (
        <RoundCornerButton
          title={staking ? 'Staking in process' : title}
          style={styles.button}
          isLoading={staking}
          seenFirst
          onPress={onStake}
        />
      )}
    </>
  )
}

/** A device has the maker's stake as a rule, so staking it oneself is folded away. */
export default class StakeForm extends BaseScreen<StakeFormProps, { blockStatus1: boolean }> {
  /**
   * Starts folded on each mount. `SelfStake` has no state of its own, so folding it away loses
   * nothing.
   */
  override state = { blockStatus1: false }

  override render() {
    if (this.props.isVNode) return <SelfStake {...this.props} />
    const { blockStatus1 } = this.state
    return (
      <>
        <View style={[styles.line, styles.section]}>
          <Text style={styles.title}>Stake with your own funds</Text>
          <BtnChevron
            hitSlop={16}
            toggle={blockStatus1}
            onPress={() => this.setState({ blockStatus1: !blockStatus1 })}
          />
        </View>
        {blockStatus1 && <SelfStake {...this.props} />}
      </>
    )
  }
}
