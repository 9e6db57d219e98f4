import Header from '@/components/header/Header'
import { routeNames } from '@/constants/routeNames'
import { useNavigation } from '@/utils/navigation/useNavigation'
import type { RequestProps } from './useServiceRequest'

interface RequestHeaderProps extends Pick<RequestProps, 'isSent'> {
  title: string
}

/** Once the request has left, the forms below still show the balances from before it: the step back leads past them. */
const RequestHeader = ({ title, isSent }: RequestHeaderProps) => {
  const { backTo } = useNavigation()
  return <Header title={title} onGoBack={isSent ? () => backTo(routeNames.PoolV2) : undefined} />
}

export default RequestHeader
