const OCTET = '(?:25[0-5]|2[0-4]\\d|1\\d\\d|[1-9]?\\d)'
const IPV4 = new RegExp(`^(?:${OCTET}\\.){3}${OCTET}$`)
const PRIVATE = /^(?:10\.|127\.|192\.168\.|172\.(?:1[6-9]|2\d|3[01])\.)/

/** What a device gives as its address, if that is an IPv4 address and nothing else: anybody can answer for a device. */
export const bareAddress = (answer: unknown): string | null => {
  const text = typeof answer === 'string' ? answer.trim() : ''
  return IPV4.test(text) ? text : null
}

/** Whether a host is a bare private or loopback address. No secret goes to any other. */
export const isPrivateAddress = (host: string): boolean => IPV4.test(host) && PRIVATE.test(host)
