import { CONSTANT_CONFIGS } from '@/constants/configs'
import { nodeUpdateScript } from '@/settings'

// Command lines for a device's shell. They are typed into a new pane beside the vendor's software.

const TOKEN = /^[\w.~+/=-]+$/
/** No sign that a shell reads, inside quotes or outside. */
const ADDRESS = /^https?:\/\/[\w.:/%+~-]+$/
const SHA_256 = /^[\da-f]{64}$/i

const inNewPane = (line: string) =>
  `tmux split-window -v -t dravin:dravin.0 && tmux send-keys -t dravin:dravin.1 '${line}' C-m`

const checked = (value: string | undefined, form: RegExp, what: string): string => {
  if (!value || !form.test(value)) throw new Error(`The Node can’t be updated: ${what} is missing or not valid.`)
  return value
}

/** Fetches the setup script and runs it if it is the expected one. Throws on anything that is unsafe in a shell. */
export const SSHCommandUpdateNode = (accessToken: string | undefined, refreshToken: string | undefined): string => {
  const access = checked(accessToken, TOKEN, 'the access token')
  const refresh = checked(refreshToken, TOKEN, 'the refresh token')
  const digest = checked(nodeUpdateScript.digest, SHA_256, 'the digest of its setup script')
  const script = checked(nodeUpdateScript.url, ADDRESS, 'the address of its setup script')
  const service = checked(CONSTANT_CONFIGS.URL_SERVICE_UPDATE_FIRMWARE, ADDRESS, 'the address of the service')
  const file = script.slice(script.lastIndexOf('/') + 1)
  return inNewPane(
    [
      // Named, or an older copy would be checked and run in its place.
      `wget -q -O ${file} ${script}`,
      `echo "${digest}  ${file}" | sha256sum -c -`,
      `python ${file} -u 25484 -t ${access} -r ${refresh} -l ${service}`,
    ].join(' && '),
  )
}

/** Makes the device forget its product id. */
export const SSHCommandClearTrashDataNode = (): string => inNewPane('rm /home/ruz/hvos/data/product_id.json')
