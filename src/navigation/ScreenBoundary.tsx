import { useState, type PropsWithChildren } from 'react'
import ErrorBoundary from '@/components/common/ErrorBoundary'
import { ScreenTrouble } from './StandIn'

/** Every navigator draws this around each of its screens: a fault while drawing costs that screen alone. */
const ScreenBoundary = ({ children }: PropsWithChildren) => {
  const [attempt, setAttempt] = useState(0)
  const trouble = (
    <ScreenTrouble text="Something went wrong. This screen can’t be shown." onRetry={() => setAttempt(attempt + 1)} />
  )
  return (
    <ErrorBoundary key={attempt} fallback={trouble}>
      {children}
    </ErrorBoundary>
  )
}

export default ScreenBoundary
