import { memo } from 'react'
import type { ViewProps } from 'react-native'
import styled from 'styled-components/native'
import { COLORS } from '@/theme/colors'

const Ring = styled.View`
  width: 16px;
  height: 16px;
  border: 1px solid ${COLORS.lightGrey37};
  border-radius: 8px;
  justify-content: center;
  align-items: center;
`

const Dot = styled.View<{ $selected: boolean }>`
  width: 10px;
  height: 10px;
  border-radius: 8px;
  background-color: ${({ theme, $selected }) => ($selected ? theme.icon1 : 'transparent')};
`

/** The mark of a radio list. Everything but `selected` goes to the ring. */
const RatioIcon = ({ selected, ...ring }: ViewProps & { selected: boolean }) => (
  <Ring {...ring}>
    <Dot $selected={selected} />
  </Ring>
)

export default memo(RatioIcon)
