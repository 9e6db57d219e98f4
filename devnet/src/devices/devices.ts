import { Hono } from 'hono'
import type { Records } from '../store/records'
import { DEVICE_LABELS } from './catalog'
import { devicesPage } from './devicesPage'
import { files } from './files'
import { openLan } from './lan'
import { playDevice, type DeviceState, type Internet, type Trouble } from './playedDevice'
import type { PortName } from './ports'

export type Devices = ReturnType<typeof openDevices>

/** The played node devices, the networks around them, and their page. */
export const openDevices = (records: Records, internet: Internet) => {
  const states = records.table<DeviceState>('playedDevices')
  const devices = DEVICE_LABELS.map(label => playDevice(label, states, internet))
  const lan = openLan(devices)

  const find = (qrCode: string) => {
    const device = devices.find(({ label }) => label.qrCode === qrCode)
    if (!device) throw new Error(`No played device has the code ${qrCode}.`)
    return device
  }

  return {
    router: new Hono().route('/', lan.router).route('/files', files()).route('/', devicesPage(devices)),
    upgrade: lan.upgrade,
    controls: {
      /** A played device's state, and all that it was sent. */
      device: (qrCode: string) => {
        const device = find(qrCode)
        return { ...device.state(), firmware: device.firmware(), received: [...device.received] }
      },
      /** Makes a device silent, late or refusing; without a trouble it works again. */
      troubleDevice: (qrCode: string, trouble?: Trouble) => find(qrCode).setTrouble(trouble),
      /** Gives a device another firmware, or puts it on a network; with `wifi: ''` it is offline. */
      changeDevice: (qrCode: string, changes: DeviceState) => find(qrCode).change(changes),
      /** The port of this machine on which one of a device's servers listens. */
      devicePort: (qrCode: string, name: PortName) => lan.portOf(find(qrCode), name),
    },
    stop: () => {
      devices.forEach(device => device.stop())
      lan.close()
    },
  }
}
