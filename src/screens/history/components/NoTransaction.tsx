import Text from '@/components/core/Text'

/** For a detail screen without its entry: a push message can open one, or change the coin under it. */
const NoTransaction = () => <Text>No transaction was chosen. Open a coin in your wallet to see its history.</Text>

export default NoTransaction
