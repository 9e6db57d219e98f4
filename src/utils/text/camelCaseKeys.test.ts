/*
 * Converts a record with mixed key styles, then feeds in the expected result itself, so one
 * fixture proves both the renaming and that repeating it changes nothing.
 */
import { camelCaseKeys } from './camelCaseKeys'

test('turns the keys of a record at any depth, lists included, and leaves values and turned keys alone', () => {
  const date = new Date()
  const turned = {
    id: 'ID',
    userId: 1,
    parentCatId: 0,
    listNews: [{ id: 2, listUserNews: [{ isRead: -1 }, null] }],
    at: date,
  }
  const sent = {
    ID: 'ID',
    UserID: 1,
    parent_cat_id: 0,
    ListNews: [{ ID: 2, ListUserNews: [{ IsRead: -1 }, null] }],
    At: date,
  }
  expect(camelCaseKeys(sent)).toEqual(turned)
  expect(camelCaseKeys(turned)).toEqual(turned)
})
