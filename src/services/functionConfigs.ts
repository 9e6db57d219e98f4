/*
 * Fetches the feature switches and turns the server's list or record into one list of the same
 * shape, cached for 40 seconds. The NoCache variant neither reads that cache nor fills it.
 */
import { apiServiceClient } from './apiServiceClient'
import { cachePromise, KEYS } from './memoryCache'

interface ServerSwitch {
  Name?: string
  Message?: unknown
  Disable?: unknown
}

/** One feature that the server can switch off, with the text shown while it is. */
export interface FunctionConfig {
  name: string
  message: string
  disabled: boolean
}

const LIFETIME = 40_000

/**
 * A null or empty record becomes {} and keeps its place in the list, so callers must expect
 * missing fields.
 */
const toConfig = (record: ServerSwitch | null): Partial<FunctionConfig> =>
  record && Object.keys(record).length
    ? {
        name: record.Name ?? '',
        message: typeof record.Message === 'string' ? record.Message : '',
        disabled: Boolean(record.Disable),
      }
    : {}

export const getFunctionConfigsNoCache = async (): Promise<Partial<FunctionConfig>[]> => {
  const reply = await apiServiceClient.get<ServerSwitch[] | Record<string, ServerSwitch>>(
    '/system/disable-function-configs',
  )
  // No reply gives an empty list, which is cached like any other.
  return Object.values(reply ?? {}).map(toConfig)
}

export const getFunctionConfigs = (): Promise<Partial<FunctionConfig>[]> =>
  cachePromise(KEYS.FeatureConfigs, getFunctionConfigsNoCache, LIFETIME)
