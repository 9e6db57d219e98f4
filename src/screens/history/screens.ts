export { default as ReceiveCryptoScreen } from './receive/ReceiveCryptoScreen'
export { default as TxHistoryDetailScreen } from './tx-detail/TxHistoryDetailScreen'
export { default as TxHistoryReceiveScreen } from './tx-received/TxHistoryReceiveScreen'
export { default as WalletDetailScreen } from './wallet-detail/WalletDetailScreen'
