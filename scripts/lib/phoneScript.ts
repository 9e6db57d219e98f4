import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'

type Phone = 'android' | 'ios'

/** The one script of a phone's bundle, as text. */
export const phoneScript = (platform: Phone): string => {
  const folder = join('.local', platform, '_expo/static/js', platform)
  const name = readdirSync(folder).find(file => file.endsWith('.js'))
  if (!name) throw new Error(`There is no script in ${folder}.`)
  return join(folder, name)
}

/** Rejects if the phones' own compiler refuses the script. */
export const compilePhoneScript = async (platform: Phone): Promise<void> => {
  const { buildHermesBundleAsync } = await import('@expo/metro-config/build/serializer/exportHermes')
  const filename = phoneScript(platform)
  const code = readFileSync(filename, 'utf8')
  await buildHermesBundleAsync({ projectRoot: '.', filename, code, map: null, minify: true })
}
