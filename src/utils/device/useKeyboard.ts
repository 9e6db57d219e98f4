import { useEffect, useState } from 'react'
import { Keyboard } from 'react-native'

/** Whether the keyboard is shown. In a browser it never is. */
export const useKeyboard = (): [isShown: boolean] => {
  const [isShown, setShown] = useState(false)
  useEffect(() => {
    const listeners = [
      Keyboard.addListener('keyboardDidShow', () => setShown(true)),
      Keyboard.addListener('keyboardDidHide', () => setShown(false)),
    ]
    return () => listeners.forEach(listener => listener.remove())
  }, [])
  return [isShown]
}
