// The toolkit makes a getter of every export, so that modules can import each other in a circle or change what they
// export. That is a sixth of a browser's first script, and a call at every use. Our code does neither (lint sees to
// it), nor do the packages that draw it, so theirs become plain values. Other packages do have circles.
const worker = require('@expo/metro-config/build/transform-worker/transform-worker')

const PLAIN = /^(src|chain-sdk|node_modules[\\/](react-native-web|@react-navigation))[\\/]/

const transform = (config, projectRoot, file, source, options) => {
  const isPlain = options.platform === 'web' && PLAIN.test(file)
  const customTransformOptions = { ...options.customTransformOptions, ...(isPlain && { liveBindings: 'false' }) }
  return worker.transform(config, projectRoot, file, source, { ...options, customTransformOptions })
}

module.exports = { ...worker, transform }
