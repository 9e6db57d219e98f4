/** A picture as the file part of a form for `fetch`, which on phones asks a part for its bytes and reads no address. */
export const photoPart = async (uri: string): Promise<Blob> => {
  const bytes = async () => new (await import('expo-file-system')).File(uri).bytes()
  return { bytes, type: 'image/jpeg', name: 'photo.jpg' } as unknown as Blob
}
