/*
 * Serves a seeded tree of news and keeps one number per user and item in the "news" table. No
 * entry means unread, and that is what the unread count looks for, so reading or removing an item
 * both lower it. The list still contains removed items and leaves it to their mark to tell them
 * apart.
 */
import { Hono, type Context } from 'hono'
import { ErrorCode, originOf, reply, ServiceError } from '../http/reply'
import { NEWS, type NewsCategory, type NewsItem } from '../seed/news'
import type { Records } from '../store/records'
import type { ApiEnv } from './session'

const READ = 1
const REMOVED = -1

/**
 * Flattens a category: its own items first, then those of its subcategories at any depth.
 */
const itemsOf = (category: NewsCategory): NewsItem[] => [
  ...(category.items ?? []),
  ...(category.categories ?? []).flatMap(itemsOf),
]

/**
 * Computed once on loading, for the id check and the unread count.
 */
const allItems = NEWS.flatMap(itemsOf)

/** The bulletin, with a mark per user on each item. */
export const newsRoutes = (records: Records) => {
  const marks = records.table<number>('news')
  // User 12 and item 3 give "12:3"; the colon keeps them apart from user 1 and item 23.
  const keyOf = (userID: number, itemID: number) => `${userID}:${itemID}`

  const mark = (c: Context<ApiEnv>, value: number) => {
    const id = Number(c.req.param('id'))
    // A non-numeric id becomes NaN, which equals no item's id, so it ends here too.
    if (!allItems.some(item => item.id === id))
      throw new ServiceError(ErrorCode.notFound, 'There is no such news.', 404)
    const key = keyOf(c.get('user').id, id)
    // A read item can still be removed, but a removed one doesn't come back.
    if (marks.get(key) !== REMOVED) marks.set(key, value)
    return reply(c, true)
  }

  // Calls itself for subcategories and passes its own id down as their parent. Top categories get
  // parent 0.
  const toWire = (category: NewsCategory, parentID: number, userID: number, origin: string): object => ({
    ID: category.id,
    Type: category.type,
    Title: category.title,
    LayoutType: category.categories ? 2 : 1,
    ParentCatID: parentID,
    ListCats: (category.categories ?? []).map(child => toWire(child, category.id, userID, origin)),
    ListNews: (category.items ?? []).map(item => {
      // An unread item gets an empty ListUserNews, a read one an entry with IsRead 1, a removed
      // one an entry with -1.
      const isRead = marks.get(keyOf(userID, item.id))
      return {
        ID: item.id,
        Title: item.title,
        Description: item.description ?? '',
        Icon: item.icon ? `${origin}/icons/cmc/symbols/128x128/${item.icon}.png` : '',
        More: item.page ? `${origin}/community/${item.page}` : '',
        ListUserNews: isRead === undefined ? [] : [{ UserID: userID, IsRead: isRead }],
      }
    }),
  })

  return new Hono<ApiEnv>()
    .get('/news/list', c =>
      reply(
        c,
        NEWS.map(category => toWire(category, 0, c.get('user').id, originOf(c))),
      ),
    )
    .get('/news/check-unread', c =>
      reply(c, allItems.filter(({ id }) => marks.get(keyOf(c.get('user').id, id)) === undefined).length),
    )
    .post('/news/read/:id', c => mark(c, READ))
    .post('/news/remove/:id', c => mark(c, REMOVED))
}
