// How the scripts of the browser app are made, so that a start is quick:
// - Each feature's screens are one script, fetched on first use. What several share stays in each of them: the bundler's
//   common chunk would load first and grow with every screen. `patches/` switches it off.
// - The first script comes in parts. Those that a start runs, and all lazy scripts, are compiled ahead on other threads
//   (`scripts/compileAhead.cjs`).
// - Our exports are plain values in place of getters (`scripts/plainExports.cjs`), and a style becomes CSS when it is
//   first read (`src/platform/stylesOnUse.web.ts`).
const { getDefaultConfig } = require('expo/metro-config')
const { FileStore } = require('@expo/metro-config/file-store')
const { readFileSync } = require('node:fs')
const path = require('node:path')
const { compileAhead } = require('./scripts/compileAhead.cjs')

const config = getDefaultConfig(__dirname)
const cache = path.join(__dirname, '.local/cache')
config.cacheStores = [new FileStore({ root: path.join(cache, 'metro') })]
config.fileMapCacheDirectory = cache
config.resolver.blockList = [config.resolver.blockList ?? [], /^\.local$/].flat()

// Browsers get axios as the one file that phones get, not as sixty modules that are each set up at the start.
const axiosFile = path.join(path.dirname(require.resolve('axios/package.json')), 'dist/esm/axios.js')
config.resolver.resolveRequest = (context, name, platform) =>
  name === 'axios' && platform === 'web'
    ? { type: 'sourceFile', filePath: axiosFile }
    : context.resolveRequest(context, name, platform)

// The SSH package also holds what it needs under Node. The app gives it the web's cryptography and a stream of its own.
const sshFolder = path.dirname(require.resolve('@microsoft/dev-tunnels-ssh/package.json'))
const nodeOnly = /^(\.\/node\/.*|\.\/sshStream|\.\/secureStream|diffie-hellman)$/
const resolveOthers = config.resolver.resolveRequest
config.resolver.resolveRequest = (context, name, platform) => {
  if (context.originModulePath.startsWith(sshFolder + path.sep)) {
    if (nodeOnly.test(name)) return { type: 'empty' }
    if (name === 'vscode-jsonrpc') return { type: 'sourceFile', filePath: path.join(__dirname, 'scripts/sshEvents.js') }
  }
  return resolveOthers(context, name, platform)
}

// Parts of packages that every start would load and nothing runs.
const leftOut = [
  {
    from: /@noble[\\/]curves[\\/]ed25519\.js$/,
    name: /^\.\/abstract\/(frost|oprf)\.js$/,
    instead: { type: 'sourceFile', filePath: path.join(__dirname, 'scripts/unusedCurveParts.js') },
  },
  // Native screens are off in a browser, where the tabs draw plain views with or without this package.
  {
    platform: 'web',
    from: /bottom-tabs[\\/].*ScreenFallback\.js$/,
    name: /^react-native-screens$/,
    instead: { type: 'empty' },
  },
]
const resolveUsed = config.resolver.resolveRequest
config.resolver.resolveRequest = (context, name, platform) =>
  leftOut.find(
    part =>
      (part.platform ?? platform) === platform && part.name.test(name) && part.from.test(context.originModulePath),
  )?.instead ?? resolveUsed(context, name, platform)

// The bench's yardstick stays as the toolkit builds it.
if (!process.env.WALLET_ENTRY?.endsWith('emptyApp.tsx')) {
  config.transformerPath = require.resolve('./scripts/plainExports.cjs')
  // The toolkit leaves a transformer of our own out of its cache's key.
  config.cacheVersion = readFileSync(config.transformerPath, 'utf8')
}

// Only the wallet's own first script is served in parts.
if (!process.env.WALLET_ENTRY) {
  const serialize = config.serializer.customSerializer
  config.serializer.customSerializer = Object.assign(async (entryFile, preModules, graph, options) => {
    const bundle = await serialize(entryFile, preModules, graph, options)
    if (graph.transformOptions.platform !== 'web' || !bundle.artifacts) return bundle
    const idOf = file => String(options.createModuleId(file, { platform: 'web', environment: 'client' }))
    const inProject = file => path.relative(__dirname, file).replaceAll(path.sep, '/')
    const fileOf = new Map([...graph.dependencies.keys()].map(file => [idOf(file), inProject(file)]))
    return { ...bundle, artifacts: compileAhead(bundle.artifacts, fileOf) }
  }, serialize)
}

// The component gallery and the bench's empty app find their modules by the same rules as the wallet:
// WALLET_ENTRY names the file that takes the place of index.ts.
const entry = process.env.WALLET_ENTRY
if (entry) {
  const resolve = config.resolver.resolveRequest
  config.resolver.resolveRequest = (context, name, platform) =>
    /^\.\/index(\.ts)?$/.test(name) && path.dirname(context.originModulePath) === __dirname
      ? { type: 'sourceFile', filePath: path.resolve(__dirname, entry) }
      : resolve(context, name, platform)
}

module.exports = config
