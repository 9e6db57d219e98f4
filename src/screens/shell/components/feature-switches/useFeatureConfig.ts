import { useCallback, useState } from 'react'
import type { FunctionConfig } from '@/services/functionConfigs'
import { startConfig } from '@/startConfig'
import { useFocus } from '@/utils/navigation/useNavigation'
import { handleGetFunctionConfigs, showFeatureMessage } from '../../state/feature-switches/featureConfig'

/**
 * A feature's switch, loaded each time the screen comes to the front. Gives the press handler for the control,
 * which says why while the feature is off; whether it is off; and the server's message.
 */
export const useFeatureConfig = <Arguments extends unknown[], Result>(
  feature: string,
  onPress?: (...args: Arguments) => Result,
): [guarded: (...args: Arguments) => Result | undefined, isDisabled: boolean, message: string | undefined] => {
  const [{ disabled, message }, setConfig] = useState<Partial<FunctionConfig>>({})
  // Developers who try the staging configuration see everything.
  const isDisabled = disabled === true && startConfig.homeConfig !== 'staging'

  useFocus(name => {
    let isCurrent = true
    void handleGetFunctionConfigs(name).then(config => isCurrent && setConfig(config))
    return () => {
      isCurrent = false
    }
  }, feature)

  const guarded = useCallback(
    (...args: Arguments) => {
      if (!isDisabled) return onPress?.(...args)
      showFeatureMessage(message)
      return undefined
    },
    [isDisabled, message, onPress],
  )
  return [guarded, isDisabled, message]
}
