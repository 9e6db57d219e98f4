/*
 * Shows a picker's coin in two lines, taking name, symbol and mark from the caller but the network
 * from the store.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import Text3 from '@/components/core/Text3'
import { useAppSelector } from '@/utils/store/state'
import { getPrivacyDataByTokenID } from '../../state/coinLookup'
import VerifiedText from '../VerifiedText'
import { tokenSelectStyles } from './tokenSelectStyles'

interface TokenSelectItemProps {
  id: string
  name: string
  symbol: string
  verified?: boolean
}

/**
 * `line` comes after the shared `row` style and cancels its bottom padding of 16.
 */
const styles = StyleSheet.create({
  item: { flexShrink: 1, paddingLeft: 24, paddingRight: 12 },
  line: { paddingBottom: 0 },
  symbol: { flexShrink: 0 },
})

/** A coin in a picker: its name, and under it symbol and network. */
const TokenSelectItem = ({ id, name, symbol, verified = false }: TokenSelectItemProps) => {
  // Looked up by `id`, so that must be the id known to the store. An empty or missing network name
  // leaves out the brackets too.
  const networkName = useAppSelector(state => getPrivacyDataByTokenID(state)(id).networkName)
  return (
    <View style={styles.item}>
      <VerifiedText text={name} isVerified={verified} numberOfLines={1} style={tokenSelectStyles.tokenName} />
      <View style={[tokenSelectStyles.row, styles.line]}>
        <Text3 numberOfLines={1} style={[tokenSelectStyles.networkName, styles.symbol]}>
          {symbol}
        </Text3>
        {!!networkName && <Text3 numberOfLines={1} style={tokenSelectStyles.networkName}>{`(${networkName})`}</Text3>}
      </View>
    </View>
  )
}

/**
 * The props are plain strings and a boolean, so rows with equal values are skipped even if the
 * records were rebuilt.
 */
export default memo(TokenSelectItem)
