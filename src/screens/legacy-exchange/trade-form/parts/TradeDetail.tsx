/*
 * Stacks the slippage and priority controls above a titled list of figures. The input balance just
 * passes through to that list, and is null when the caller gives none.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import PriorityChooser from './PriorityChooser'
import SectionTitle from './SectionTitle'
import SlippageInput from './SlippageInput'
import TradeInfoRows from './TradeInfoRows'

const styles = StyleSheet.create({ title: { marginBottom: 6 } })

/** The "Pro" view: the trade's options, then its figures. */
const TradeDetail = ({ inputBalance = null }: { inputBalance?: number | null }) => (
  <>
    <SlippageInput />
    <PriorityChooser />
    <SectionTitle title="Trade Detail" style={styles.title} />
    <TradeInfoRows inputBalance={inputBalance} />
  </>
)

export default memo(TradeDetail)
