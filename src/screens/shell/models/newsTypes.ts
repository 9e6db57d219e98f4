export const LAYOUT_TYPE = { root: 1, child: 2 } as const
export const TYPE = { news: 1, whatNews: 2, whatNext: 3 } as const

/** A category as the service sends it; all its other fields are read after `camelCaseKeys`. */
export interface RawNewsCategory {
  ID: number
  Type: number
  [field: string]: unknown
}

export interface NewsItemRecord {
  id: number
  title?: string
  /** The text of the link; drawn only when there is one. */
  description?: string
  /** Address of the item's picture. */
  icon?: string
  /** Address of the page that the item links to. */
  more?: string
  /** Each user's own mark; -1 says that this user removed the item. */
  listUserNews?: { userId?: unknown; isRead?: number }[] | null
}

export interface NewsCategoryRecord {
  id: number
  title?: string
  type: number
  layoutType?: number
  /** 0 at the top. */
  parentCatId?: number
  listNews?: NewsItemRecord[] | null
  listCats?: NewsCategoryRecord[] | null
}

const REMOVED = -1

/** Whether this user has removed the item. */
export const isRemoved = ({ listUserNews }: NewsItemRecord, userId: unknown): boolean =>
  listUserNews?.find(mark => mark.userId === userId)?.isRead === REMOVED

/** A category of news that the user has emptied, or that never had any, isn't shown. The other kinds always are. */
export const handleShouldRenderCategory = ({ type, listNews }: NewsCategoryRecord, userId: unknown): boolean =>
  type !== TYPE.news || Boolean(listNews?.some(item => !isRemoved(item, userId)))
