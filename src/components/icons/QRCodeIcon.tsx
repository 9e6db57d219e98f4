/*
 * Puts the `qrCode` drawing in an `IconButton`, with caller props spread after it.
 */
import { memo } from 'react'
import { qrCode } from './drawings/buttons'
import { IconButton, type IconButtonProps } from './IconButton'

const QRCodeIcon = (props: IconButtonProps) => <IconButton drawing={qrCode} {...props} />

export default memo(QRCodeIcon)
