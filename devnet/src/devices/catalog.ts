// What exists in the played house: its Wi-Fi networks and the node devices as they left the factory.

export interface Label {
  /** text of the QR code under the device */
  qrCode: string
  /** name of its hotspot */
  hotspot: string
  /** its address on a home network */
  lanAddress: string
  /** the newest when left out */
  firmware?: string
}

export const DEVICE_LABELS: Label[] = [1, 2, 3].map(number => ({
  qrCode: `QN-2400-10000${number}`,
  hotspot: `Node-10000${number}`,
  lanAddress: `192.168.1.2${number}`,
  ...(number === 3 && { firmware: '1.0.4' }),
}))

export const labelOf = (qrCode: unknown): Label | undefined => DEVICE_LABELS.find(label => label.qrCode === qrCode)

/** A browser starts on the first. One router stands behind both, so each reaches the devices of the other. */
export const HOME_NETWORKS = [
  { name: 'Home', password: 'home-secret' },
  { name: 'Garden', password: 'garden-secret' },
] as const

/** The same settings as the app's, so that a build with other values still finds its played devices. */
export const FACTORY = {
  hotspotAddress: process.env.EXPO_PUBLIC_NODE_HOTSPOT_ADDRESS || '10.42.0.1',
  hotspotPassword: process.env.EXPO_PUBLIC_NODE_HOTSPOT_PASSWORD ?? 'Hw7rTmpa',
  sshUser: process.env.EXPO_PUBLIC_NODE_SSH_USER || 'ruz',
  sshPassword: process.env.EXPO_PUBLIC_NODE_SSH_PASSWORD || 'Tovk#7081',
  ports: {
    http: Number(process.env.EXPO_PUBLIC_NODE_HTTP_PORT || 5000),
    zmq: Number(process.env.EXPO_PUBLIC_NODE_ZMQ_PORT || 5004),
    ssh: Number(process.env.EXPO_PUBLIC_NODE_SSH_PORT || 22),
  },
}
