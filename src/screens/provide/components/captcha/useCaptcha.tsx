import { useCallback, useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CONSTANT_APP } from '@/constants/app'
import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'
import { WebView, type WebViewHandle } from '@/platform/WebView'
import { captchaScript } from '@/settings'
import { captchaPage, captchaQuestion, readCaptchaAnswer } from './captchaPage'

const PAUSE = 1000
const PATIENCE = 30_000

const source = { html: captchaPage(captchaScript, CONSTANT_APP.CAPTCHA_KEY), baseUrl: CONSTANT_APP.CAPTCHA_DOMAIN }

const styles = StyleSheet.create({ hidden: { position: 'absolute', width: 0, height: 0, overflow: 'hidden' } })

/**
 * The human verification of the Provide service; the caller draws `widget`. Each question has a number and takes one
 * answer, so a token that comes unasked, late or twice starts nothing.
 */
export const useCaptcha = () => {
  const view = useRef<WebViewHandle>(null)
  const lastID = useRef(0)
  const [waiting] = useState(() => new Map<number, (token?: string) => void>())
  const [disable, setDisable] = useState(true)

  useEffect(() => () => waiting.forEach(end => end()), [waiting])

  /** Rejects when no token comes in time, and when the screen is closed. */
  const freshToken = useCallback(
    () =>
      new Promise<string>((resolve, reject) => {
        const id = ++lastID.current
        const asking = setTimeout(() => view.current?.postMessage(captchaQuestion(id)), PAUSE)
        const limit = setTimeout(() => end(), PAUSE + PATIENCE)
        const end = (token?: string) => {
          waiting.delete(id)
          clearTimeout(asking)
          clearTimeout(limit)
          if (token) resolve(token)
          else reject(new CustomError(ErrorCode.network_make_request_failed))
        }
        if (view.current) waiting.set(id, end)
        else end()
      }),
    [waiting],
  )

  const receive = (text: string) => {
    const answer = readCaptchaAnswer(text)
    if (answer?.token) setDisable(false)
    if (answer) waiting.get(answer.id)?.(answer.token)
  }

  const widget = (
    <View aria-hidden pointerEvents="none" style={styles.hidden}>
      <WebView ref={view} source={source} onMessage={({ nativeEvent }) => receive(nativeEvent.data)} />
    </View>
  )

  return { widget, freshToken, /** No token has come yet: the page takes no questions. */ disable }
}
