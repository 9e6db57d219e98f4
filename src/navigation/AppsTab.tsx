import PrivacyAppsTab from '@/screens/shell/main-tab-bar/PrivacyAppsTab'
import PrivacyApps from '@/screens/web-apps/privacy-apps/PrivacyApps'

/** The Apps tab with its screen, which the shell may not import. */
const AppsTab = () => <PrivacyAppsTab apps={<PrivacyApps />} />

export default AppsTab
