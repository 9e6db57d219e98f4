/** Keeps clear of the notch and the system's bars, by no more than they really cover. */
export { SafeAreaView as default } from 'react-native-safe-area-context'
