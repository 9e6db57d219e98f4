/*
 * Draws the wallet's name as plain text, without props or state.
 */
import { Text } from 'react-native'

const App = () => <Text>Quorlan Wallet</Text>

export default App
