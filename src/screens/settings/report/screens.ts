export { default as ExportCSVScreen } from './export/ExportCSVScreen'
