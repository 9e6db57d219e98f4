/*
 * Draws one line of the home list, either a coin on offer or a holding, from amounts and rates
 * that arrive already formatted. A holding stacks its figures at the right: the balance, what is
 * on its way in, what is on its way out, and the rewards. Both kinds of row carry the same test
 * id, so a test finds them whichever kind the list shows.
 */
import { View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { QIV_ID } from '@/constants/tokenIds'
import { coinInputStyles as text } from '@/screens/exchange/components/styles/coinInputStyles'
import { useColors } from '@/theme/useColors'
import type { DisplayAmount } from '@/utils/numbers/formatUtils'
import CoinIcon from '../components/CoinIcon'
import { LockTimeComp, UpToIconComp } from '../components/lockTerm'
import RewardLine from '../components/RewardLine'
import type { GroupedCoin, GroupedUserRow } from '../models/poolGroups'
import { provideHomeStyles as styles } from './provideHomeStyles'

/** A coin that the pool takes, with its rate. */
export const OfferRow = ({ coin }: { coin: GroupedCoin }) => (
  <View testID="provide-row" style={[text.coin, styles.offer]}>
    <CoinIcon id={coin.id} />
    <Text numberOfLines={1} style={[text.coinName, text.flex]}>
      {coin.name}
    </Text>
    {coin.locked && <UpToIconComp style={styles.upTo} />}
    <Text style={[text.coinInterest, { color: useColors().blue1 }]}>{coin.displayInterest}</Text>
  </View>
)

/** An amount on its way in or out; nothing for zero. */
const Moving = ({ sign, amount }: { sign: '+' | '-'; amount: DisplayAmount }) =>
  amount ? <Text style={[text.coinExtra, text.textRight]}>{`${sign} ${amount}`}</Text> : null

/**
 * The row decides when a button appears, and the caller decides where it leads. The conditions on
 * `locked` exclude each other, so a row has at most one of the two buttons.
 */
interface HoldingRowProps {
  /**
   * The pending and outgoing amounts must be falsy to be left out. The number 0 is, but the string
   * '0' would count as an amount and show as "+ 0".
   */
  row: GroupedUserRow
  /**
   * Reached from a button that needs three things at once: a flexible row, the QIV id and a
   * `balance` other than zero. QIV that is merely pending does not bring the button up.
   */
  onMigrate: () => void
  /**
   * Reached on locked rows only, whatever their balance.
   */
  onViewDetails: () => void
}

/** What the user has provided of a coin, flexibly or locked. */
export const HoldingRow = ({ row, onMigrate, onViewDetails }: HoldingRowProps) => (
  <View testID="provide-row" style={[text.coin, styles.holding]}>
    <CoinIcon id={row.id} />
    <View style={text.flex}>
      <View style={[text.wrapTitle, styles.title]}>
        <View style={text.wrapTitle}>
          <Text style={text.coinName}>{row.symbol}</Text>
          {row.locked && <LockTimeComp />}
        </View>
        {row.locked && (
          <TouchableOpacity style={text.btnViewDetail} onPress={onViewDetails}>
            <Text style={text.viewDetailText}>View details</Text>
          </TouchableOpacity>
        )}
        {!row.locked && row.id === QIV_ID && !!row.balance && (
          <TouchableOpacity style={text.btnMirage} onPress={onMigrate}>
            <Text style={text.mirageText}>Migrate</Text>
          </TouchableOpacity>
        )}
      </View>
      <View style={text.wrapTitle}>
        <Text style={text.coinExtra}>{row.coin?.displayInterest}</Text>
        {row.locked && <UpToIconComp style={styles.upTo} />}
      </View>
    </View>
    <View style={styles.amounts}>
      <Text style={[text.coinName, text.textRight]}>{row.displayBalance}</Text>
      <Moving sign="+" amount={row.displayPendingBalance} />
      <Moving sign="-" amount={row.displayUnstakeBalance} />
      <RewardLine row={row} />
      <Moving sign="-" amount={row.displayWithdrawReward} />
    </View>
  </View>
)
