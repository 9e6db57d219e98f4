import { useSyncExternalStore } from 'react'
import type { NavigationPlace } from '@/utils/navigation/navigationPlace'

/** A mounted host, with the place that the modal's content navigates from. */
export interface ModalHost {
  place?: NavigationPlace
}

let hosts: readonly ModalHost[] = []
const listeners = new Set<() => void>()

const change = (next: readonly ModalHost[]) => {
  hosts = next
  listeners.forEach(listener => listener())
}

/** Gives a function that takes the host off again. */
export const addModalHost = (host: ModalHost) => {
  change([...hosts, host])
  return () => change(hosts.filter(other => other !== host))
}

const subscribe = (listener: () => void) => {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** The host mounted last; without one the modal isn't drawn. */
export const useModalHost = () => useSyncExternalStore(subscribe, () => hosts.at(-1))
