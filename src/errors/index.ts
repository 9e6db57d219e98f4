export { CustomError } from './CustomError'
export { ErrorCode } from './ErrorCode'
export { ExHandler } from './ExHandler'
