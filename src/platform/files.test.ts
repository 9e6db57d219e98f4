/*
 * Puts the real file functions through a text's whole life: written, measured, read in part,
 * listed and deleted. The lists are compared whole, so each test has to delete what it made.
 */
import { File, Paths } from 'expo-file-system'

const { deleteFile, fileSize, listTextFiles, readFileStart, writeTextFile } =
  jest.requireActual<typeof import('./files')>('./files')

test('a text file can be replaced, found, read in part and deleted', async () => {
  const uri = await writeTextFile('keys.txt', 'a much longer first text')
  expect(await writeTextFile('keys.txt', 'é!')).toBe(uri)
  // "é" takes two bytes in UTF-8 and "!" one. A remainder of the longer first text would make it
  // more than 3.
  expect(await fileSize(uri)).toBe(3)
  expect(await readFileStart(uri, 2)).toBe(Buffer.from('é').toString('base64'))
  expect(await readFileStart(uri, 64)).toBe(Buffer.from('é!').toString('base64'))
  expect(await listTextFiles()).toEqual([{ name: 'keys.txt', uri }])
  await deleteFile(uri)
  await expect(fileSize(uri)).rejects.toThrow()
  expect(await listTextFiles()).toEqual([])
})

test('texts lie in the cache, which the system doesn’t back up; those left in the documents are still found', async () => {
  const uri = await writeTextFile('new.txt', 'keys')
  expect(uri.startsWith(Paths.cache.uri)).toBe(true)
  new File(Paths.document, 'old.txt').create()
  const files = await listTextFiles()
  // The cache is listed before the documents, hence this order.
  expect(files.map(({ name }) => name)).toEqual(['new.txt', 'old.txt'])
  for (const file of files) await deleteFile(file.uri)
})
