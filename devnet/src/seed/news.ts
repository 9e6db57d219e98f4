/**
 * Holds the news as fixed data: categories whose entries are short items, some of which lead to an
 * article. A page is "t/" followed by a key of ARTICLES, so "t/shield-bitcoin/6003" opens the
 * entry "shield-bitcoin/6003"; a key renamed there must be renamed here too.
 */
export interface NewsItem {
  id: number
  title: string
  description?: string
  /** symbol whose picture stands beside the item */
  icon?: string
  /** page of the community site */
  page?: string
}

export interface NewsCategory {
  id: number
  /** 1 news, 2 what is new, 3 what comes next */
  type: 1 | 2 | 3
  title: string
  items?: NewsItem[]
  categories?: NewsCategory[]
}

/**
 * Item ids run from 4 to 10 without repeats across the categories, falling within each list.
 * Category ids are counted apart: 4 is both an item and "This season".
 */
export const NEWS: NewsCategory[] = [
  {
    id: 1,
    type: 1,
    title: 'News',
    items: [
      {
        id: 6,
        title: 'Your wallet now speaks version 2 of the chain.',
        description: 'Read',
        page: 't/privacy-version-2/6001',
      },
      {
        id: 5,
        title: 'Three ways to keep a recovery phrase safe.',
        description: 'Read',
        page: 't/keep-your-phrase-safe/6002',
      },
      { id: 4, title: 'Fees stay at 100 nano QIV for every transaction.' },
    ],
  },
  {
    id: 2,
    type: 2,
    title: 'What’s new',
    items: [
      {
        id: 8,
        title: 'Shield BTC without a middleman',
        description: 'See how',
        icon: 'BTC',
        page: 't/shield-bitcoin/6003',
      },
      { id: 7, title: 'USDT on two networks', icon: 'USDT' },
    ],
  },
  {
    id: 3,
    type: 3,
    title: 'What’s next',
    categories: [
      {
        id: 4,
        type: 3,
        title: 'This season',
        items: [
          { id: 10, title: 'Limit orders on every pool', page: 't/what-comes-next/6004' },
          { id: 9, title: 'Lighter nodes for small flats' },
        ],
      },
    ],
  },
]
