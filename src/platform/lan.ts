/** Base of HTTP requests to a machine on the phone's Wi-Fi, without a slash at its end. */
export const lanUrl = (host: string, port: number): string => `http://${host}:${port}`
