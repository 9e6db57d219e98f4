import { isConnected } from '@/platform/connectivity'
import { photoPart } from '@/platform/photoPart'
import { LocalStore } from '@/services/LocalStore'
import type { VendorUser } from '@/services/UserModel'
import { keepOutOfLogs } from '../models/logFilter'
import { NodeApiUrls } from './NodeApiUrls'

export const METHOD = { POST: 'post', GET: 'get', PUT: 'PUT', DELETE: 'delete' } as const

type Method = (typeof METHOD)[keyof typeof METHOD]

/** The peer's JSON, or one of our own with `status` 0. Nothing when the vendor wouldn't renew its token. */
export type Reply<Fields = { data?: unknown }> =
  (Partial<Fields> & { status?: number; error?: string }) | null | undefined

interface Request {
  method: Method
  url: string
  params: object
  auth: boolean
  multipart: boolean
}

const PHOTO_FIELDS = ['image', 'image_file']
const REFUSED = { status: 0, data: '' }

export const buildUrl = (url: string, params: object = {}): string => {
  const pairs = Object.entries(params).map(([key, value]) => `${encodeURIComponent(key)}=${encodeURIComponent(value)}`)
  return pairs.length ? `${url}?${pairs.join('&')}` : url
}

const authorization = (token = '') => ({ Authorization: `Halvern ${token}` })

const formOf = async (params: object): Promise<FormData> => {
  const form = new FormData()
  for (const [key, value] of Object.entries(params)) {
    if (PHOTO_FIELDS.includes(key)) form.append(key, await photoPart(String(value)))
    else form.append(key, String(value))
  }
  return form
}

const isWrite = (method: Method) => method === METHOD.POST || method === METHOD.PUT

const fetchReply = async ({ method, url, params, multipart }: Request, headers: Record<string, string>) => {
  if (method === METHOD.GET) return fetch(buildUrl(url, params), { headers })
  if (method === METHOD.DELETE)
    return fetch(buildUrl(url, params), { method: 'DELETE', headers, credentials: 'include' })
  return fetch(url, {
    method: method.toUpperCase(),
    // A form's type is left to the platform, which adds the boundary.
    headers: { ...headers, Accept: 'application/json', ...(!multipart && { 'Content-Type': 'application/json' }) },
    body: multipart ? await formOf(params) : JSON.stringify(params),
  })
}

const parseWritten = (text: string): unknown => {
  try {
    return JSON.parse(text) ?? { status: 1 }
  } catch {
    return { status: 1 }
  }
}

const send = async (request: Request, isRepeated: boolean): Promise<unknown> => {
  if (!(await isConnected())) return { status: 0, data: { message: 'Internet is offline' } }
  const user: Partial<VendorUser> = (request.auth && (await LocalStore.getUserInfo())?.data) || {}
  keepOutOfLogs(user.token, user.refresh_token)
  try {
    const reply = await fetchReply(request, request.auth ? authorization(user.token) : {})
    if (reply.status === 401 && !isRepeated) return await refreshAndRepeat(request, user)
    if (reply.status !== 200) return { ...REFUSED }
    return isWrite(request.method) ? parseWritten(await reply.text()) : await reply.json()
  } catch (error) {
    if (request.method === METHOD.GET) throw error
    return { status: 0, error: (error as Error).message }
  }
}

const refreshAndRepeat = async (request: Request, user: Partial<VendorUser>): Promise<unknown> => {
  try {
    const reply = await fetch(NodeApiUrls.REFRESH_TOKEN_API, {
      method: 'POST',
      headers: authorization(user.refresh_token),
      credentials: 'include',
    })
    if (reply.status !== 200) return undefined
    const { status, data } = (await reply.json()) as { status?: number; data?: { token?: string } }
    if (!status) return null
    if (data?.token) await LocalStore.saveUserInfo(JSON.stringify({ ...user, token: data.token }))
    return await send(request, true)
  } catch {
    return null
  }
}

/**
 * A request to the vendor, a node or the device-network service. `params` are the query of a read or delete, and the
 * body of a write: a form, unless `multipart` is false. `auth` adds the vendor's token, which is renewed once when it
 * is refused. Only a read rejects, and there is no time limit.
 */
export const getURL = <Fields = { data?: unknown }>(
  method: Method,
  url: string,
  params: object = {},
  auth = false,
  multipart = true,
) => send({ method, url, params, auth, multipart }, false) as Promise<Reply<Fields>>

/** Renews the vendor's token and makes the request once more. */
export const handleRefreshToken = (
  method: Method,
  url: string,
  params: object,
  auth: boolean,
  user: Partial<VendorUser>,
  multipart = true,
) => refreshAndRepeat({ method, url, params, auth, multipart }, user) as Promise<Reply>
