// A browser compiles a function when it is first called, on the script thread, and keeps for the next visit only what
// it compiled while the script first ran. Told so in a script's first line, it compiles all of it on another thread
// and keeps all. That costs a first visit time, so the first script is served in parts: what draws the app is compiled
// ahead, side by side; the other packages, of which little runs, stay in the last part, which starts the app.
const { createHash } = require('node:crypto')
const path = require('node:path')

const HINT = '//# allFunctionsCalledOnLoad\n'

/** The files of each part that is compiled ahead, by their paths in the project. */
const AHEAD = [
  /^node_modules\/(react|react-dom|scheduler)\//,
  /^src\/screens\//,
  /^src\//,
  /^node_modules\/(@react-navigation\/(core|routers)|react-redux|redux|redux-persist|reselect|styleq)\//,
  /^node_modules\/(@react-navigation\/(native|native-stack|bottom-tabs|elements)|react-native-safe-area-context|expo|@noble\/(ciphers|hashes)|@scure\/base)\//,
  /^node_modules\/react-native-web\/dist\/(exports|modules)\//,
  /^(node_modules\/(axios|color|react-native-web\/dist\/vendor\/react-native\/Animated)|chain-sdk\/src\/(wallet|keys))\//,
]

const blank = code => code.replace(/[^\n]+/g, '')

/** Every line keeps its number in its part, so the one source map serves them all. */
const inParts = (script, fileOf) => {
  const [runtime, ...modules] = script.source.split(/^(?=__d\(function\(|__r\(\d+\);$)/m)
  const [mapLine = ''] = /^\/\/# sourceMappingURL=.*$/m.exec(script.source) ?? []
  const places = modules.map(code => {
    const file = fileOf.get(/\},(\d+),[[{][^;]*\);\n$/.exec(code)?.[1])
    return AHEAD.findIndex(part => part.test(file ?? ''))
  })
  const codeAt = place => modules.map((code, i) => (places[i] === place ? code : blank(code))).join('')
  // The first part needs no other, and sets itself up while they are still on their way.
  const [reactDom] = [...fileOf].find(([, file]) => file === 'node_modules/react-dom/client.js')
  const first = `${HINT}${runtime}${codeAt(0)}\n__r(${reactDom});`
  const ahead = AHEAD.map((_, place) => (place ? HINT + blank(runtime) + codeAt(place) : first) + '\n' + mapLine)
  return [...ahead, blank(HINT + runtime) + codeAt(-1)].map((source, i) => {
    const name = `index${i + 1}-${createHash('md5').update(source).digest('hex')}.js`
    return { ...script, source, filename: path.posix.join(path.posix.dirname(script.filename), name) }
  })
}

/** The files of a browser's bundle, made ready for that. `fileOf` gives a module's path by its id. */
exports.compileAhead = (artifacts, fileOf) =>
  artifacts.flatMap(artifact => {
    if (artifact.type === 'map') {
      const map = JSON.parse(artifact.source)
      return { ...artifact, source: JSON.stringify({ ...map, mappings: `;${map.mappings}` }) }
    }
    if (artifact.type !== 'js') return artifact
    return artifact.metadata.isAsync ? { ...artifact, source: HINT + artifact.source } : inParts(artifact, fileOf)
  })
