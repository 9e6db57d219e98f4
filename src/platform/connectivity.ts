import NetInfo from '@react-native-community/netinfo'

/** Whether the phone is connected to any network. */
export const isConnected = async (): Promise<boolean> => (await NetInfo.fetch()).isConnected !== false
