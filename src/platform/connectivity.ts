import NetInfo from '@react-native-community/netinfo'

// Left alone, the package asks a stranger's server every minute whether the internet is there.
NetInfo.configure({ reachabilityShouldRun: () => false })

/** Whether the phone is connected to any network. */
export const isConnected = async (): Promise<boolean> => (await NetInfo.fetch()).isConnected !== false
