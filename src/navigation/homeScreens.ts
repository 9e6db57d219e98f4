// What every start leads to. The other tabs draw on whole features, and each loads when it is opened.
export { default as MarketTab } from './MarketTab'
export { default as MainTabBar } from './MainTabBar'
