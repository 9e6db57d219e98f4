/*
 * Marks a coin as added, but only where the caller wants the mark shown; otherwise it draws
 * nothing.
 */
import Text from '@/components/core/Text'
import { styled } from './tokenStyles'

interface FollowProps {
  shouldShowFollowed?: boolean
  isFollowed?: boolean
}

const Follow = ({ shouldShowFollowed, isFollowed }: FollowProps) =>
  shouldShowFollowed && isFollowed ? <Text style={styled.followText}>Added</Text> : null

export default Follow
