/*
 * Has the list of keychains read at mount and picks a view from the outcome in the store: a
 * spinner, a notice, the wrapped screen or the welcome. Trying again and leaving a damaged list
 * only dispatch actions; what these put into the store decides the next view.
 */
import { useEffect, type ComponentType } from 'react'
import HocWrapper from '@/components/core/HocWrapper'
import { ExHandler } from '@/errors/ExHandler'
import { actionLeaveDamagedList, actionLoadInitial } from '@/screens/wallet/state/master-key/actionLoadInitial'
import { initialMasterKeySelector } from '@/screens/wallet/state/master-key/masterKeySelectors'
import { useAppDispatch, useAppSelector } from '@/utils/store/state'
import GateSpinner from '../components/GateSpinner'
import KeptPhrases from '../components/KeptPhrases'
import StartNotice from '../components/StartNotice'
import TextLink from '../components/TextLink'
import Welcome from '../welcome/Welcome'

const UNREAD = 'The list of your keychains could not be read. Nothing is lost: please try again.'
const DAMAGED =
  'The list of your keychains is damaged. You can go on without it and bring your keychains back with their recovery ' +
  'phrases. Everything that is stored on this device stays there.'

/** Greets a user who has no keychain yet. A list that can't be read is never "no keychain". */
export const withMasterKeys = (Screen: ComponentType) => {
  const KeychainGate = () => {
    const dispatch = useAppDispatch()
    const { loading, masterKeyList, problem } = useAppSelector(initialMasterKeySelector)
    const read = () => void dispatch(actionLoadInitial())
    // Catches its own failure, so the press handler can drop the promise without an unhandled
    // rejection.
    const leaveList = () => dispatch(actionLeaveDamagedList()).catch(error => new ExHandler(error).showErrorToast())

    useEffect(() => void dispatch(actionLoadInitial()), [dispatch])

    // The order of the tests matters. A failed read may come with an empty list, and if the length
    // were looked at first, a user who has keychains would be greeted as a new one.
    const content = () => {
      if (loading) return <GateSpinner />
      if (problem) {
        return (
          <StartNotice text={problem === 'damaged' ? DAMAGED : UNREAD} button="Try again" onPress={read}>
            {problem === 'damaged' && (
              <TextLink seenFirst title="Go on without the list" onPress={() => void leaveList()} />
            )}
            {problem === 'damaged' && <KeptPhrases />}
          </StartNotice>
        )
      }
      return masterKeyList.length ? <Screen /> : <Welcome />
    }
    return <HocWrapper>{content()}</HocWrapper>
  }
  return KeychainGate
}
