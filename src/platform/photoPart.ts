/** A picture as the file part of a form. The phones' forms read the file at its address themselves. */
export const photoPart = async (uri: string): Promise<Blob> =>
  ({ uri, type: 'image/jpeg', name: 'photo.jpg' }) as unknown as Blob
