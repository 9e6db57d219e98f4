import { getStringAsync, setStringAsync } from 'expo-clipboard'

/** Rejects when the system refused, so that nobody believes in an old text. */
export const copyText = async (text: string): Promise<void> => {
  if (!(await setStringAsync(text))) throw new Error('The text could not be copied')
}

export const readText = (): Promise<string> => getStringAsync()
