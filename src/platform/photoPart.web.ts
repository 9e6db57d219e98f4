/**
 * Fetches the address and labels its bytes JPEG without converting them.
 */
export const photoPart: typeof import('./photoPart').photoPart = async uri =>
  new File([await (await fetch(uri)).blob()], 'photo.jpg', { type: 'image/jpeg' })
