export { default as SettingsScreen } from './main/SettingsScreen'
