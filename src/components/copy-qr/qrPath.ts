import qrcode from 'qrcode-generator'

qrcode.stringToBytes = text => [...new TextEncoder().encode(text)]

export interface QrPath {
  /** Side of the code, in its own squares. */
  side: number
  /** The dark squares as the outline of a drawing. */
  path: string
}

/** Encodes a text as a QR code. Throws when it is too long. */
export const qrPath = (text: string): QrPath => {
  const code = qrcode(0, 'M')
  code.addData(text)
  code.make()
  const side = code.getModuleCount()
  let path = ''
  for (let row = 0; row < side; row++) {
    for (let column = 0; column < side; column++) {
      if (!code.isDark(row, column)) continue
      const start = column
      while (column + 1 < side && code.isDark(row, column + 1)) column++
      path += `M${start} ${row}h${column - start + 1}v1H${start}z`
    }
  }
  return { side, path }
}
