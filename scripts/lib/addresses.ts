import { networkInterfaces } from 'node:os'

/** This machine's address on the local network, for phones in the same Wi-Fi. */
export const wifiAddress = (): string | undefined =>
  Object.entries(networkInterfaces())
    // Bridges and tunnels of virtual machines lead no phone here.
    .filter(([name]) => !/^(docker|br-|veth|vmnet|vboxnet|utun|tun|tap|lo)/.test(name))
    .flatMap(([, addresses]) => addresses ?? [])
    .find(address => address.family === 'IPv4' && !address.internal)?.address
