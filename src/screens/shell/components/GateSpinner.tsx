import type { ComponentProps } from 'react'
import LoadingContainer from '@/components/layout/LoadingContainer'
import { useIsLate } from './useIsLate'

/** The spinner of a gate of the start, once the gate takes long enough to be noticed. */
const GateSpinner = (props: ComponentProps<typeof LoadingContainer>) =>
  useIsLate() ? <LoadingContainer {...props} /> : null

export default GateSpinner
