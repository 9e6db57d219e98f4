/*
 * Turns a press on a node into navigation to its stake or unstake screen. The `Device` instance
 * itself travels as the parameter, because `nodeIn` over there turns down anything else; both
 * handlers stay the same while `navigate` does.
 */
import { useMemo } from 'react'
import { onClickView } from '@/components/common/ViewUtil'
import { screenWrapper } from '@/components/layout/screenWrapper'
import { routeNames } from '@/constants/routeNames'
import type { Device } from '@/services/node/Device'
import { useNavigation } from '@/utils/navigation/useNavigation'

const useStakeNavigation = () => {
  const { navigate } = useNavigation()
  return useMemo(
    () => ({
      handlePressStake: onClickView((device: Device) => navigate(routeNames.AddStake, { device })),
      handlePressUnstake: onClickView((device: Device) => navigate(routeNames.Unstake, { device })),
    }),
    [navigate],
  )
}

export type StakeNavigationProps = ReturnType<typeof useStakeNavigation>

export const withStakeNavigation = screenWrapper(useStakeNavigation)
