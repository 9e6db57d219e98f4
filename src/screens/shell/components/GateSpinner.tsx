import { useEffect, useState, type ComponentProps } from 'react'
import LoadingContainer from '@/components/layout/LoadingContainer'

/** Most gates are passed sooner, and drawing a spinner for each would only hold them up. */
const PATIENCE = 200

/** The spinner of a gate of the start, once the gate takes long enough to be noticed. */
const GateSpinner = (props: ComponentProps<typeof LoadingContainer>) => {
  const [isLate, setLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE)
    return () => clearTimeout(timer)
  }, [])
  return isLate ? <LoadingContainer {...props} /> : null
}

export default GateSpinner
