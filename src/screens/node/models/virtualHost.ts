import { CustomError } from '@/errors/CustomError'
import { ErrorCode } from '@/errors/ErrorCode'

export interface VirtualHost {
  host: string
  /** Empty for a domain name. */
  port: string
}

const DEFAULT_PORT = '9334'
const IPV4 = /^(\d+\.\d+\.\d+\.\d+)(?::(\d+))?$/
const DOMAIN = /^(?:https?:\/\/)?(?:[a-z0-9](?:[a-z0-9-]{0,61}[a-z0-9])?\.)+[a-z0-9][a-z0-9-]{0,61}[a-z0-9]$/

/** Where a virtual node answers, from what the user typed. Throws when that is no address. */
export const parseVirtualHost = (typed: string): VirtualHost => {
  const text = typed.trim().toLowerCase()
  if (text === 'localhost') return { host: text, port: DEFAULT_PORT }
  const [, host, port = DEFAULT_PORT] = IPV4.exec(text) ?? []
  if (host?.split('.').every(group => Number(group) <= 255)) return { host, port }
  if (!host && DOMAIN.test(text)) return { host: text, port: '' }
  throw new CustomError(ErrorCode.node_invalid_host)
}
