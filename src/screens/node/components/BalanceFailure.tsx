import Notice from '@/components/common/Notice'

/** In place of a paying button, when the balance that it needs could not be had. */
const BalanceFailure = ({ onRetry }: { onRetry: () => void }) => (
  <Notice text="Your balance could not be loaded. Please check your connection." onRetry={onRetry} />
)

export default BalanceFailure
