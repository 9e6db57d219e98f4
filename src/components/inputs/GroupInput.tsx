/*
 * Stacks two decimal inputs with a picture between two lines to part them. Both amounts live in
 * state here, each on its own, so typing in one leaves the other alone and both are gone after
 * unmounting.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Image from '@/components/core/Image'
import Divider from '@/components/layout/Divider'
import Row from '@/components/layout/Row'
import DecimalPadInput from './DecimalPadInput'

const addLiquidity = require('@/assets/images/icons/add_liquidity.png')

const styles = StyleSheet.create({
  input: { width: '100%', height: 40 },
  joint: { marginVertical: 16 },
  picture: { width: 24, height: 24, marginHorizontal: 8 },
})

/** The amounts of a pair of coins. The coins are fixed. */
const GroupInput = () => {
  // Text and not a number, so that a half-typed "0." survives a redraw; while it is empty, the
  // placeholder shows.
  const [first, setFirst] = useState('')
  const [second, setSecond] = useState('')
  return (
    <View>
      <DecimalPadInput value={first} onChange={setFirst} placeholder="0" style={styles.input} />
      <Row centerVertical style={styles.joint}>
        <Divider />
        <Image source={addLiquidity} style={styles.picture} />
        <Divider />
      </Row>
      <DecimalPadInput value={second} onChange={setSecond} placeholder="0" style={styles.input} />
    </View>
  )
}

export default GroupInput
