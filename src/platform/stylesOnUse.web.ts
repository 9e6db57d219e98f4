import { StyleSheet } from 'react-native'

// In a browser the toolkit turns every style of a sheet into CSS rules as soon as the sheet's file is loaded. A start
// draws with few of them, so here each is turned when it is first read.
type Sheet = Record<string, object>

const compile = StyleSheet.create

const create = (sheet: Sheet): Sheet => {
  const onUse: Sheet = {}
  for (const name of Object.keys(sheet)) {
    let style: object | undefined
    const get = () => (style ??= compile({ [name]: sheet[name]! })[name])
    Object.defineProperty(onUse, name, { enumerable: true, get })
  }
  return onUse
}

Object.assign(StyleSheet, { create })
