/*
 * Runs pickImage against mocks of the device, the files and the photo library, and checks the file
 * type it settles on and the picks it refuses. File contents are plain strings with one character
 * for each byte.
 */
import { device } from '@/platform/device'
import { fileSize, readFileStart } from '@/platform/files'
import { pickPhoto, type PickedPhoto } from '@/platform/imagePicker'
import { pickImage } from './pickImage'

jest.mock('@/platform/device', () => ({ device: { os: 'android' } }))
jest.mock('@/platform/files', () => ({ fileSize: jest.fn(), readFileStart: jest.fn() }))
jest.mock('@/platform/imagePicker', () => ({ pickPhoto: jest.fn() }))

/**
 * An undefined photo is passed on as it is and stands for a cancelled pick; any other gets a uri
 * and a size unless it brings its own.
 */
const pick = (photo: Partial<PickedPhoto> | undefined, maxSize?: number) => {
  jest.mocked(pickPhoto).mockResolvedValue(photo && { uri: 'file:1', size: 100, ...photo })
  return pickImage(maxSize)
}
const fileHolds = (bytes: string) => {
  jest.mocked(fileSize).mockResolvedValue(bytes.length)
  // Base64, because detectFileType decodes the start of the file with atob.
  jest.mocked(readFileStart).mockImplementation(async (_, count) => btoa(bytes.slice(0, count)))
}

// On Android a given type wins and the bytes are read only without one; on iOS the name's ending
// beats the type, with jpeg when there is none.
test.each([
  ['android', { type: 'image/png' }, '', 'image/png'],
  ['android', { path: '1' }, '\x89PNG\r\n\x1a\n and more', 'image/png'],
  ['android', { path: '1' }, '<html><body>', 'text/html'],
  ['android', { path: '1' }, '', ''],
  ['ios', { name: 'my.photo.PNG', type: 'image/heic' }, '', 'image/PNG'],
  ['ios', { name: 'photo' }, '', 'image/jpeg'],
])('on %s, %j that holds %j is of type %j', async (os, photo, bytes, type) => {
  Object.assign(device, { os })
  fileHolds(bytes)
  expect(await pick(photo)).toMatchObject({ uri: 'file:1', type })
})

// The limit is inclusive: 50 bytes of 50 pass, 51 don't.
test('refuses files over the limit and without an address', async () => {
  expect(await pick(undefined)).toBeUndefined()
  expect(await pick({ size: 50 }, 50)).toMatchObject({ size: 50 })
  await expect(pick({ size: 51 }, 50)).rejects.toMatchObject({ code: 'KNOWN_ERROR(-43)' })
  await expect(pick({ uri: '' })).rejects.toThrow('File is not selected')
})
