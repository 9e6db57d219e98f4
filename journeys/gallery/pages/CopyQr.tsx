/*
 * Shows the parts that display an address or other text for copying, and as a QR code, including
 * the cases of no text and too much text.
 */
import CopiableText from '@/components/copy-qr/CopiableText'
import CopiableTextDefault from '@/components/copy-qr/CopiableTextDefault'
import QrCode from '@/components/copy-qr/QrCode'
import QrCodeAddressDefault from '@/components/copy-qr/QrCodeAddressDefault'
import Sample from '../Sample'

/**
 * Repeated 40 times below it comes to over 4,000 characters. A QR code holds at most 2,953 bytes,
 * so that sample shows what is drawn when encoding cannot work.
 */
const address =
  '12S5Lrs1XeQLbqN4ySyKtjAjd2d7sBP2tjFijzmp6avrrkQCNFMpkXm3FPzj2Wcu2ZNqJEmh9JriVuRErVwhuQnLmWSaggobEWsBEci'

const CopyQr = () => (
  <>
    <Sample name="QrCodeAddressDefault">
      <QrCodeAddressDefault address={address} label="Shielding address" isPending min={0.001} symbol="BTC" />
    </Sample>
    <Sample name="CopiableText: plain, one line with icon, empty">
      <CopiableText text={address} />
      <CopiableText text={address} oneLine showCopyIcon copiedMessage="Address was copied." />
      <CopiableText showCopyIcon />
    </Sample>
    <Sample name="CopiableTextDefault">
      <CopiableTextDefault data="short" />
    </Sample>
    <Sample name="QrCode: 80, too long" row>
      <QrCode value={address} size={80} />
      <QrCode value={address.repeat(40)} size={80} />
    </Sample>
  </>
)

export default CopyQr
