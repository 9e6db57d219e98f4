/**
 * Holds the help pages as plain data: an entry has a title and a list of blocks, and a block has
 * its text and sometimes a `subTitle`. PRIORITY and AMP point to this one array, so an edit here
 * changes both pages. It needs its own `as const`, because the one on the table does not reach
 * into a variable that the table refers to. Figures such as the 1% under MAX_PRICE are part of the
 * wording; nothing here ties them to a setting.
 */
const PRIORITY_CONTENTS = [
  {
    content:
      'You can prioritize your trade for an extra fee. This speeds up its execution and makes a better rate more likely. The updated fee then shows under the trade details.',
  },
  {
    subTitle: 'More on fees',
    content:
      'By default, normal trades carry no trading fee. The only fee is the Quorlan network fee, paid to validators for verifying transactions. Trades through a Uniswap or Kyber pool also pay cross-chain fees.',
  },
] as const

/** Help pages. An entry is what the route "Helper" is opened with. */
export const HELPER_CONSTANT = {
  FEE: {
    title: 'Fee',
    contents: [
      {
        content:
          'By default, Quorlan charges only network fees. If you have chosen to boost this trade, the priority fee is included in this figure too. Uniswap and Kyber pools also incur cross-chain fees.',
      },
    ],
  },
  NETWORK: {
    title: 'Pool',
    contents: [
      { content: 'The best pool for this trade, taking into account prices and fees from Uniswap, Kyber and Quorlan.' },
    ],
  },
  MAX_PRICE: {
    title: 'Max price',
    contents: [
      {
        content:
          'This is the highest price you are willing to accept for this trade.\n\nIt takes a 1% slippage tolerance into account, which covers the price moving between trade request and execution. Your trade goes through at this price or better.',
      },
    ],
  },
  PRICE_IMPACT: {
    title: 'Size impact',
    contents: [
      {
        content:
          'The difference between the current price and the estimated trade price, based on the current and the following pool ratios.\n\nIt is set by the size of your trade against the liquidity available, so bigger trades have larger size impacts.',
      },
    ],
  },
  WARNING: {
    title: 'Warning',
    contents: [
      { content: 'Do note that due to trade size, the price of this trade varies significantly from market price.' },
    ],
  },
  SLIPPAGE: {
    title: 'Slippage tolerance',
    contents: [
      {
        content:
          'Prices may fluctuate in the time between trade request and execution. Adjust your slippage tolerance to set the variance you are willing to accept.',
      },
    ],
  },
  PRIORITY: { title: 'Priority', contents: PRIORITY_CONTENTS },
  AMP: { title: 'AMP', contents: PRIORITY_CONTENTS },
  PROVIDE: {
    title: 'Length of term',
    contents: [
      {
        content:
          'Choose instant access to withdraw your funds at any time for free. Otherwise, pick a fixed term to get our best rates.',
      },
    ],
  },
} as const

/**
 * A union derived from the table, so a new entry belongs to it at once. Blocks differ in shape:
 * check that `subTitle` is there before reading it, as the type has it on some blocks only.
 */
export type HelpEntry = (typeof HELPER_CONSTANT)[keyof typeof HELPER_CONSTANT]
