/*
 * Shows the passcode screen for unlocking the wallet, removing the passcode or setting one. Digits
 * from the keypad gather in `usePasscodeEntry`, which checks each full entry and reports through
 * callbacks. A right code and a passed biometric prompt both arrive in `pass`, a new code goes
 * straight to `store`, and both ways end in `finish`, which lets just the first one act. The
 * action comes from a prop when the component stands in another screen's place, and from the route
 * otherwise.
 */
import { useEffect, useRef } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import Text from '@/components/core/Text'
import TouchableOpacity from '@/components/core/TouchableOpacity'
import { Glyph } from '@/components/icons/Glyph'
import { Picture } from '@/components/icons/Picture'
import { routeNames, type RouteName } from '@/constants/routeNames'
import { ExHandler } from '@/errors/ExHandler'
import { onAppStateChange, type AppStateName } from '@/platform/appState'
import { onBackKey } from '@/platform/backKey'
import { FONT } from '@/theme/font'
import { useColors } from '@/theme/useColors'
import { useNavigation, useParam } from '@/utils/navigation/useNavigation'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import { isLegacyHash, isPasscode } from '../state/pin/passcodeHash'
import { updatePin } from '../state/pin/pinActions'
import { actionAuthen, pinSelector } from '../state/pin/pinSlice'
import Keypad from './Keypad'
import { keypadSize } from './keypadSize'
import { face } from './pinDrawings'
import { useBiometrics } from './useBiometrics'
import { PASSCODE_LENGTH, usePasscodeEntry } from './usePasscodeEntry'
import { useShake } from './useShake'

declare module '@/utils/navigation/routeParams' {
  interface RouteParams {
    AddPin: { action: PinAction; redirectRoute?: RouteName }
  }
}

export const TAG = 'AddPIN'

const DAMAGED =
  'The stored passcode is damaged, so no code fits. If you have your recovery phrases, install the app anew and restore them.'

/** "login" opens the wallet, "remove" takes the passcode away, "create" sets one. */
export type PinAction = 'login' | 'remove' | 'create'

interface AddPINProps {
  /** Given when this stands in place of another screen: there is nothing to go back to then. */
  action?: PinAction
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  biometrics: { position: 'absolute', top: 15, right: 20, padding: 5, zIndex: 1 },
  title: { fontSize: FONT.SIZE.superMedium, textAlign: 'center', paddingHorizontal: 20 },
  circles: { flexDirection: 'row', alignSelf: 'center', gap: 15 },
  circle: { width: 20, height: 20, borderRadius: 10, borderWidth: 1 },
})

/** Takes the passcode, or a fingerprint or face in its place. */
const AddPIN = ({ action: inlineAction }: AddPINProps) => {
  const dispatch = useAppDispatch()
  const { navigate, goBack } = useNavigation()
  const { text1 } = useColors()
  const { pin } = useAppSelector(pinSelector)
  const isInline = inlineAction !== undefined
  // Read even when the prop is given, because hooks must run in the same order on every render.
  // The inline case then drops the values, so the params of a route can't steer it.
  const asked = {
    action: useParam('AddPin', 'action'),
    redirectRoute: useParam('AddPin', 'redirectRoute'),
  }
  const { action, redirectRoute } = isInline ? { action: inlineAction, redirectRoute: undefined } : asked
  // Setting a passcode is left out, as a fingerprint yields no digits to store.
  const opensWithBiometrics = action === 'login' || action === 'remove'
  const { shake, style: shaken } = useShake()
  const size = keypadSize()

  // A code and a fingerprint may both pass.
  const isDone = useRef(false)
  // The mark is a ref and is set before the work, so a second success is stopped at once, without
  // waiting for a render. Going back comes before navigating: with Settings below and WalletDetail
  // as target, the keypad is closed first and WalletDetail then opens over Settings.
  const finish = (work: () => void) => {
    if (isDone.current) return
    isDone.current = true
    work()
    if (!isInline) goBack()
    if (redirectRoute) navigate(redirectRoute, {})
  }

  // An empty code means removal. The screen closes without waiting for the write, so a failure can
  // only be told by a toast, and the message has to say which of the two didn't happen.
  const store = (code: string) =>
    finish(() => {
      const failure = `Your passcode was not ${code ? 'set' : 'removed'}. Please try again.`
      dispatch(updatePin(code)).catch(error => new ExHandler(error, failure).showErrorToast())
    })

  // Called without a code after a biometric prompt. An old hash can be replaced only when the
  // digits are at hand, so it then stays until the next unlocking by code. The replacement is
  // awaited before the wallet opens.
  const pass = async (code?: string) => {
    if (action === 'remove') return store('')
    if (action !== 'login') return
    if (code && isLegacyHash(pin)) {
      // The old form still opens the wallet when it can't be replaced.
      await dispatch(updatePin(code)).catch(error => console.debug('PASSCODE KEEPS ITS OLD FORM', error))
    }
    finish(() => dispatch(actionAuthen()))
  }

  const code = usePasscodeEntry(pin, { onRight: right => void pass(right), onNew: store, onWrong: shake })
  const biometrics = useBiometrics(
    () => void pass(),
    // Where this stands in another screen's place, the lock opens over it.
    () => isInline && navigate(routeNames.AddPin, { action: 'login' }),
  )

  // The app state listener below outlives many renders. Through this ref it reaches the functions
  // of the latest one; otherwise it would go on using the `pin` and the digits of the render in
  // which it was added.
  const latest = useRef({ restart: code.restart, ask: biometrics.ask })
  useEffect(() => {
    latest.current = { restart: code.restart, ask: biometrics.ask }
  })

  // `last` tells a pause from a first return. If "background" was heard here and "active" follows,
  // the digits typed before the pause are cleared. If "active" is the first state heard, the
  // biometric prompt comes up. Other states are just remembered.
  useEffect(() => {
    const ask = () => opensWithBiometrics && void latest.current.ask()
    if (isInline) ask()
    let last: AppStateName | undefined
    return onAppStateChange(state => {
      // A lock that opened as the user left the app asks as soon as they are back.
      if (state === 'active') (last ? latest.current.restart : ask)()
      last = state
    })
  }, [isInline, opensWithBiometrics])

  // Returning true marks the back key as handled, so it can't close the lock. When removing or
  // setting a passcode, the keypad's own back key is the way out.
  useEffect(() => onBackKey(() => true), [])

  // A stored text that `isPasscode` rejects still keeps the lock closed; the title then explains
  // why every code fails.
  const loginTitle = isPasscode(pin) ? 'Enter your passcode' : DAMAGED
  const newTitle = code.isConfirming ? 'Please re-enter your passcode' : 'Enter a new passcode'
  return (
    <View testID={TAG} style={styles.screen}>
      {opensWithBiometrics && biometrics.kind && (
        <TouchableOpacity
          aria-label="Unlock without the passcode"
          style={styles.biometrics}
          onPress={() => void biometrics.ask()}
        >
          {biometrics.kind === 'FaceID' ? (
            <Picture drawing={face} paint={text1} />
          ) : (
            <Glyph name="fingerprint" size={36} color={text1} />
          )}
        </TouchableOpacity>
      )}
      <Text style={styles.title}>{pin ? loginTitle : newTitle}</Text>
      <Animated.View style={shaken}>
        <View
          aria-label={`${code.entry.length} of ${PASSCODE_LENGTH} digits`}
          style={[styles.circles, { marginVertical: size.circlesGap }]}
        >
          {Array.from({ length: PASSCODE_LENGTH }, (_, i) => (
            <View
              key={i}
              style={[styles.circle, { borderColor: text1 }, i < code.entry.length && { backgroundColor: text1 }]}
            />
          ))}
        </View>
        <Keypad
          size={size}
          onDigit={code.addDigit}
          onBackspace={code.removeDigit}
          onBack={action === 'login' ? undefined : goBack}
        />
      </Animated.View>
    </View>
  )
}

export default AddPIN
