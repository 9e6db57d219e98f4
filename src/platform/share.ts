import Share from 'react-native-share'

export type ShareOutcome = 'shared' | 'dismissed'

const open = async (content: { title?: string; message?: string; url?: string }): Promise<ShareOutcome> => {
  const { success } = await Share.open({ ...content, failOnCancel: false })
  return success ? 'shared' : 'dismissed'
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

export const shareText = (text: { message: string; title?: string }): Promise<ShareOutcome> => open(text)
