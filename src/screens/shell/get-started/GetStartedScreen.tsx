import { withLayout_2 } from '@/components/layout/withLayout'
import { withPin } from '../pin/withPin'
import GetStartedLoader from './GetStartedLoader'
import { withConnectivityCheck } from './withConnectivityCheck'
import { withInitialLoad } from './withInitialLoad'
import { withMasterKeys } from './withMasterKeys'
import { withWizard } from './withWizard'

/** The first screen of every start: gates, of which each lets the next one begin, and the loader behind them. */
export default withLayout_2(
  withConnectivityCheck(withWizard(withPin(withMasterKeys(withInitialLoad(GetStartedLoader))))),
)
