import { Platform } from 'react-native'
import Share from 'react-native-share'

/** "dismissed": nobody got it. "unknown": only the user can tell, and another app may still be reading the file. */
export type ShareOutcome = 'shared' | 'dismissed' | 'unknown'

const open = async (content: { title?: string; message?: string; url?: string }): Promise<ShareOutcome> => {
  const { success } = await Share.open({ ...content, failOnCancel: false })
  if (success) return 'shared'
  // Android reports "cancelled" also for an app that took the content and gave no result.
  return Platform.OS === 'android' ? 'unknown' : 'dismissed'
}

/** Offers a file of `writeTextFile` through the system's share sheet and tells whether the user shared it. */
export const shareFile = ({
  uri,
  ...texts
}: {
  message?: string
  uri: string
  title?: string
}): Promise<ShareOutcome> => open({ ...texts, url: uri })
