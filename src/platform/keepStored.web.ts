const ASKED = 'asked-to-keep'

/** Firefox asks the user each time. The others decide by themselves, and may say yes once the wallet was used for a while. */
const asksUser = navigator.userAgent.includes('Firefox/')

const ask = async () => {
  if (asksUser && localStorage.getItem(ASKED)) return
  // Marked first: a question that is never answered counts, too.
  if (asksUser) localStorage.setItem(ASKED, 'yes')
  await navigator.storage?.persist?.()
}

export const keepStored: typeof import('./keepStored').keepStored = () => void ask().catch(() => undefined)
