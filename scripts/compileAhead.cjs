// A browser compiles a function when it is first called, on the script thread, and at every visit anew. Told so in a
// script's first line, it compiles all of it on another thread while it arrives, and keeps that for the next visit.
// One thread a script: so the large first script is served in parts, which are compiled side by side.
const { createHash } = require('node:crypto')
const path = require('node:path')

const HINT = '//# allFunctionsCalledOnLoad\n'
const PARTS = 5

/** Cuts between modules. The parts run in order, and only the last one starts the app. */
const cut = source => {
  const parts = ['']
  for (const module of source.split(/^(?=__d\(function\()/m)) {
    if (parts.at(-1).length > source.length / PARTS) parts.push('')
    parts[parts.length - 1] += module
  }
  return parts
}

/** Every line keeps its number, so the one source map serves all parts. */
const inParts = script => {
  const [mapLine = ''] = /^\/\/# sourceMappingURL=.*$/m.exec(script.source) ?? []
  let linesBefore = ''
  return cut(script.source).map((part, i) => {
    const source = HINT + linesBefore + part + (part.includes(mapLine) ? '' : mapLine)
    linesBefore += part.replace(/[^\n]+/g, '')
    const name = `index${i + 1}-${createHash('md5').update(source).digest('hex')}.js`
    return { ...script, source, filename: path.posix.join(path.posix.dirname(script.filename), name) }
  })
}

/** The files of a browser's bundle, made ready for that. */
exports.compileAhead = artifacts =>
  artifacts.flatMap(artifact => {
    if (artifact.type === 'map') {
      const map = JSON.parse(artifact.source)
      return { ...artifact, source: JSON.stringify({ ...map, mappings: `;${map.mappings}` }) }
    }
    if (artifact.type !== 'js') return artifact
    return artifact.metadata.isAsync ? { ...artifact, source: HINT + artifact.source } : inParts(artifact)
  })
