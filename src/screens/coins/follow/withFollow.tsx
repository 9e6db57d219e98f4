/*
 * Gives a screen one handler that follows or unfollows a coin by dispatching to the store. For
 * screens with lists, the wrappers nest from the outside in: list props, follow handler, layout,
 * screen.
 */
import { useCallback, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { withLayout_2 } from '@/components/layout/withLayout'
import { useAppDispatch } from '@/utils/store/state'
import { withTokenVerified, type TokenVerifiedProps } from '../components/withTokenVerified'
import type { MaybeCoin } from '../state/coinLookup'
import { actionAddFollowToken, actionRemoveFollowToken } from '../state/tokenActions'

export interface FollowProps {
  /** Never rejects: after a failure the star just stays as it was. */
  handleToggleFollowToken: (coin: MaybeCoin) => Promise<void>
}

export const withFollow = <Props extends object>(Screen: ComponentType<Props & FollowProps>) => {
  const ScreenWithFollow = (props: Props) => {
    const dispatch = useAppDispatch()
    const handleToggleFollowToken = useCallback(
      async ({ isFollowed, tokenId = '' }: MaybeCoin) => {
        // The coin as it was drawn decides the direction: isFollowed true removes it, false or
        // undefined adds it.
        const toggle = isFollowed ? actionRemoveFollowToken : actionAddFollowToken
        // The rejection ends here, so callers can await the toggle or drop its promise without an
        // unhandled rejection. They can't learn from it whether the toggle worked.
        await dispatch(toggle(tokenId)).catch(() => undefined)
      },
      [dispatch],
    )
    return (
      <HocWrapper>
        <Screen {...props} handleToggleFollowToken={handleToggleFollowToken} />
      </HocWrapper>
    )
  }
  return ScreenWithFollow
}

/** A framed screen that lists coins in sections and can follow them. */
const withFollowedLists = <Props extends TokenVerifiedProps>(Screen: ComponentType<Props & FollowProps>) =>
  withTokenVerified(withFollow<Props>(withLayout_2(Screen)))

export default withFollowedLists
