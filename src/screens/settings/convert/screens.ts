export { default as ConvertTokenListScreen } from './coin-list/ConvertTokenListScreen'
export { default as HistoryConvertScreen } from './history/HistoryConvertScreen'
export { default as ConvertScreen } from './run/ConvertScreen'
