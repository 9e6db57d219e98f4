/*
 * Tells the user that no ticket is free and offers a way to get one: a press on the card's button
 * leads to the NFTToken route.
 */
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import ErrandCard from '../ErrandCard'

/** Shown in the global modal to who has no free ticket. */
const NFTTokenModal = () => {
  const { navigate } = useNavigation()
  return (
    <ErrandCard
      title="Mint a ticket to continue."
      text={
        "You don't have any spare tickets to anonymize this transaction. Wait for\n        one to free up, or mint another."
      }
      action="Mint"
      onPress={() => navigate(routeNames.NFTToken)}
    />
  )
}

export default NFTTokenModal
