/*
 * Shows the components that present values, pictures and messages, together with the amount
 * inputs. The samples lean towards awkward input: long text, zero, a missing balance, a picture
 * that cannot be found and a child that throws. The first amount is the only state that changes;
 * other actions are answered with a toast.
 */
import { useState } from 'react'
import { View } from 'react-native'
import BtnPrimary from '@/components/buttons/BtnPrimary'
import SwapButton from '@/components/buttons/SwapButton'
import Balance from '@/components/common/Balance'
import BottomView from '@/components/common/BottomView'
import ErrorBoundary from '@/components/common/ErrorBoundary'
import ExpandableInfoRow from '@/components/common/ExpandableInfoRow'
import Icon from '@/components/common/Icon'
import ImageCached from '@/components/common/ImageCached'
import MessageBox from '@/components/common/MessageBox'
import QIVSymbol from '@/components/common/QIVSymbol'
import RowSpaceText from '@/components/common/RowSpaceText'
import Select from '@/components/common/Select'
import { ViewUtil } from '@/components/common/ViewUtil'
import Text from '@/components/core/Text'
import View5 from '@/components/core/View5'
import DecimalPadInput from '@/components/inputs/DecimalPadInput'
import GroupInput from '@/components/inputs/GroupInput'
import TradeInputAmount from '@/components/inputs/TradeInputAmount'
import { showInfo } from '@/services/toast'
import { COLORS } from '@/theme/colors'
import Sample from '../Sample'

/**
 * With nine decimals the balance 1234567890123 below stands for 1,234.567890123 QIV. The second
 * `Balance` is given none, which is its loading case.
 */
const QIV = { symbol: 'QIV', shadeDecimals: 9 }
/**
 * A path from the root of the host that serves the page, used wherever a sample needs a picture
 * that loads. Its counterpart is `/missing.png`, which has a default image to fall back on.
 */
const favicon = '/favicon.ico'
/**
 * A radius of half the side makes a circle, so the three cached images can be compared in the same
 * shape.
 */
const round = { width: 40, height: 40, borderRadius: 20 }
/**
 * Goes into both kinds of row, to show how each shares its line between a short label and a value
 * that does not fit.
 */
const long = 'A value that is a good deal longer than the room that is left for it on the line'

/**
 * Throws on every render, so it must stay inside the `ErrorBoundary`. Without a boundary around
 * it, React would take down the whole tree, and the gallery with it. The return type `never` still
 * lets it be used as an element.
 */
const Broken = (): never => {
  throw new Error('Broken on purpose')
}

const Display = () => {
  // `as const` narrows the types to these exact strings, which is why the handlers cast the typed
  // text to '1.25'. The cast is for the compiler alone; at run time the state holds whatever was
  // typed.
  const [amounts, setAmounts] = useState(['1.25', ''] as const)
  // `first` feeds both the trade input and the decimal pad input, so typing in one changes the
  // other. The handlers pass `second` along because the setter replaces the whole pair.
  const [first, second] = amounts
  // The row with `right={0}` is there because zero is falsy: a plain truth test in the component
  // would drop it like a missing value. The `BottomView` sits in a box 80 high, which gives it
  // content to lie over without covering the rest of the page.
  return (
    <>
      <Sample name="TradeInputAmount, SwapButton">
        <TradeInputAmount
          visibleHeader
          label="From"
          rightHeader={<Text>Balance: 12.5</Text>}
          editableInput
          value={first}
          onChangeText={text => setAmounts([text as '1.25', second])}
          hasInfinityIcon
          onPressInfinityIcon={() => showInfo('Max')}
          symbol="QIV"
          canSelectSymbol
        />
        <SwapButton onSwapButtons={() => showInfo('Swap')} />
        <TradeInputAmount hasIcon srcIcon={favicon} value="1234567890.123456789" symbol="USDT" />
      </Sample>
      <Sample name="DecimalPadInput, GroupInput">
        <DecimalPadInput value={first} onChange={text => setAmounts([text as '1.25', second])} placeholder="0" />
        <GroupInput />
      </Sample>
      <Sample name="ExpandableInfoRow, Balance">
        <ExpandableInfoRow left="Exchange rate" right="1 QIV = 0.52 USDT" message="The rate moves with the pool." />
        <ExpandableInfoRow left="Long" right={long} />
        <ExpandableInfoRow left="Zero" right={0} />
        <Balance token={QIV} balance={1234567890123} />
        <Balance token={QIV} title="Loading" />
      </Sample>
      <Sample name="RowSpaceText">
        <RowSpaceText label="Pool size" value="12,345.6 QIV + 789.1 USDT" />
        <RowSpaceText label="Long" value={long} />
        <RowSpaceText label="Loading" value="" loading />
      </Sample>
      <Sample name="Select">
        <Select items={[]} item="Switzerland" onSelect={showInfo} />
        <Select items={[]} item="" onSelect={showInfo} textPlaceholder="Country" />
      </Sample>
      <Sample name="QIVSymbol, Icon, ImageCached, spinner" row>
        <QIVSymbol />
        <QIVSymbol symbol="$" style={{ fontSize: 30 }} />
        <Icon iconUrl="" />
        <Icon iconUrl={favicon} />
        <ImageCached uri="" style={round} />
        <ImageCached uri="/missing.png" style={round} defaultImage={require('@/assets/images/new-icons/quorlan.png')} />
        <ImageCached uri={favicon} style={round} />
        {ViewUtil.loadingComponent({ color: COLORS.orange })}
      </Sample>
      <Sample name="ErrorBoundary">
        <ErrorBoundary>
          <Broken />
        </ErrorBoundary>
      </Sample>
      <Sample name="MessageBox">
        <MessageBox
          type="warning"
          text="No account to backup"
          subText="Your wallet have no account to backup"
          button={<BtnPrimary title="Continue" wrapperStyle={{ paddingHorizontal: 40 }} />}
        />
      </Sample>
      <Sample name="BottomView">
        <View5 style={{ height: 80 }}>
          <Text>Content beneath</Text>
          <BottomView title="Create a pool +" onPress={() => showInfo('Create')} />
        </View5>
      </Sample>
      <View />
    </>
  )
}

export default Display
