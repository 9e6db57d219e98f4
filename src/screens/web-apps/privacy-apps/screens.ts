// A script of its own: it brings the exchange, which no web page needs.
export { default as PrivacyAppsPancake } from './PrivacyAppsPancake'
