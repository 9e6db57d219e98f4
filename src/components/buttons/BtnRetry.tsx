import { memo } from 'react'
import TouchableOpacity, { type TouchableOpacityProps } from '@/components/core/TouchableOpacity'
import RetryIcon from '@/components/icons/RetryIcon'

// The icon is as high as the button, which has no height of its own.
const icon = { minHeight: 20 }

const BtnRetry = (props: TouchableOpacityProps) => (
  <TouchableOpacity accessibilityLabel="Retry" {...props}>
    <RetryIcon styledIcon={icon} />
  </TouchableOpacity>
)

export default memo(BtnRetry)
