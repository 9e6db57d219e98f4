import type { ReactNode } from 'react'
import Text from '@/components/core/Text'
import { coinStyles } from '../components/styles/stakingStyles'
import { layout } from './styles'

const SubmitError = ({ error }: { error: ReactNode }) =>
  error ? (
    <Text accessibilityRole="alert" style={[coinStyles.error, layout.notice]}>
      {error}
    </Text>
  ) : null

export default SubmitError
