export { apiGetKyberQuote, apiGetQuote, apiTradeShadeKyber } from '../api/erc20QuoteApi'
export { default } from './ShadeDexTradeContainer'
