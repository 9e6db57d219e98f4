/*
 * Builds two callbacks that navigate to creating or importing a master key, both passing `init:
 * true` along.
 */
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'

/** The two ways to the first keychain. */
export const useFirstKeychain = () => {
  const { navigate } = useNavigation()
  return {
    create: () => navigate(routeNames.InitMasterKey, { init: true }),
    restore: () => navigate(routeNames.InitImportMasterKey, { init: true }),
  }
}
