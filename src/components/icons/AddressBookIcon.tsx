/*
 * Offers the address book in two forms: a tinted 20 by 22 bitmap that takes image props, and a
 * drawing that takes none.
 */
import { Bitmap, type BitmapProps } from './Bitmap'
import { addressBook } from './drawings/companions'
import { Picture } from './Picture'

const picture = require('@/assets/images/icons/address_book.png')

const AddressBookIcon = (props: BitmapProps) => <Bitmap {...props} source={picture} size={[20, 22]} tinted />

export default AddressBookIcon

export const AddressBookFillIcon = () => <Picture drawing={addressBook} />
