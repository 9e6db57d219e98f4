// All that the SSH package uses of `vscode-jsonrpc`, whose main file needs Node's sockets. See metro.config.js.
export { CancellationToken, CancellationTokenSource } from 'vscode-jsonrpc/lib/cancellation'
export { Emitter } from 'vscode-jsonrpc/lib/events'
