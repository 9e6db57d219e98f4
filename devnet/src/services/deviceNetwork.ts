import { Hono } from 'hono'
import { bodyOf, type Body } from '../http/reply'

const MOST_APP_LOGS = 1000

export type DeviceLogs = ReturnType<typeof openDeviceLogs>

/** What devices and wallets have reported since the local network started. */
export const openDeviceLogs = () => {
  const devices = new Map<string, { updatedAt: string; description: string }>()
  const lines: Body[] = []
  return {
    /** By the machine's clock, which phones compare it with. */
    report: (qrCode: string, description: object) =>
      void devices.set(qrCode, { updatedAt: new Date().toISOString(), description: JSON.stringify(description) }),
    lastOf: (qrCode: string) => devices.get(qrCode),
    addLine: (line: Body) => {
      if (lines.push(line) > MOST_APP_LOGS) lines.shift()
    },
    appLogs: () => [...lines],
  }
}

/** The service that node devices, and wallets that set one up, report to. */
export const deviceNetwork = (logs: DeviceLogs) =>
  new Hono()
    .get('/device', c => c.json({ Data: logs.lastOf(c.req.query('qrcode') ?? '') ?? null }))
    .post('/app-logs', async c => {
      logs.addLine(await bodyOf(c))
      return c.json({ Result: true })
    })
