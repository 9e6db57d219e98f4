/*
 * A Settings row that opens the list of coins to convert; it takes no props and does nothing but
 * navigate.
 */
import ConvertIcon from '@/components/icons/ConvertIcon'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import SectionItem from '../../components/SectionItem'

const ConvertCoinsSection = () => {
  const { navigate } = useNavigation()
  return (
    <SectionItem
      icon={<ConvertIcon />}
      title="Convert v1 to v2 coins"
      desc="Convert coins for each keychain"
      handlePress={() => navigate(routeNames.ConvertTokenList)}
    />
  )
}

export default ConvertCoinsSection
