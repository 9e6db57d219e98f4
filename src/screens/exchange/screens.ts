export { default as SelectOptionScreen } from './select-option/SelectOptionScreen'
