export { default as SettingsScreen } from './main/SettingsScreen'
export { default as NetworkSettingScreen } from './network/NetworkSettingScreen'
