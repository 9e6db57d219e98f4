/*
 * Shows the history picture with a built-in right margin of 20.
 */
import { Image } from 'react-native'

const picture = require('@/assets/images/icons/history.png')

const HistoryIcon = () => <Image source={picture} style={{ width: 22, height: 20, marginRight: 20 }} />

export default HistoryIcon
