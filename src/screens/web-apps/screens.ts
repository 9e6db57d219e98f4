export { default as CommunityScreen } from './community/CommunityScreen'
export { default as WebViewScreen } from './web-view/WebViewScreen'
