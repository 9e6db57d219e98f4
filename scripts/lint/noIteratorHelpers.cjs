const HELPERS = new Set('map filter take drop flatMap reduce toArray forEach some every find'.split(' '))

/** Arrays have methods of the same names: only the place where the types declare one tells them apart. */
const isOfIterators = declaration => /\/lib\.es\w+\.iterator\.d\.ts$/.test(declaration.getSourceFile().fileName)

/** Refuses `map.values().filter(…)` and its like. */
module.exports = {
  meta: {
    type: 'problem',
    schema: [],
    messages: { lacking: "The phones' engine has no `{{name}}` on iterators. Spread into an array first." },
  },
  create: context => ({
    'MemberExpression[computed=false]'({ property }) {
      if (!HELPERS.has(property.name)) return
      const symbol = context.sourceCode.parserServices.getSymbolAtLocation(property)
      if (symbol?.declarations?.some(isOfIterators))
        context.report({ node: property, messageId: 'lacking', data: { name: property.name } })
    },
  }),
}
