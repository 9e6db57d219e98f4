import { nodeDevice } from '@/settings'
import { zmqRequest } from './zmtp'

/** Longer than any caller waits: it only frees the connection to a silent device. */
const TIMEOUT = 10_000

export const RNZmqService = {
  /** Sends one message to the device on whose hotspot the phone is, and gives its reply. */
  sendData: (text: string): Promise<string> => zmqRequest(nodeDevice.hotspotAddress, nodeDevice.zmqPort, text, TIMEOUT),
}
