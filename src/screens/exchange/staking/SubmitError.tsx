import type { ReactNode } from 'react'
import Text from '@/components/core/Text'
import { coinStyles } from '../components/styles/stakingStyles'
import { layout } from './styles'

interface SubmitErrorProps {
  error: ReactNode
  /** For a form that takes no press after a failure: tells the way on. */
  mayRetry?: boolean
}

const SubmitError = ({ error, mayRetry }: SubmitErrorProps) =>
  !!error && (
    <>
      <Text accessibilityRole="alert" style={[coinStyles.error, layout.notice]}>
        {error}
      </Text>
      {mayRetry && <Text style={coinStyles.coinExtra}>Nothing was sent. Go back to start again.</Text>}
    </>
  )

export default SubmitError
