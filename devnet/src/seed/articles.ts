/** Articles of the community site, by the path under "/t/". */
export const ARTICLES: Record<string, { title: string; text: string[] }> = {
  'privacy-version-2/6001': {
    title: 'Your wallet now speaks version 2 of the chain',
    text: [
      'Version 2 makes addresses shorter to check and transactions smaller. Your keys stay the same.',
      'Coins from version 1 are safe. Convert them once in the settings and they spend like all others.',
    ],
  },
  'keep-your-phrase-safe/6002': {
    title: 'Three ways to keep a recovery phrase safe',
    text: [
      'The twelve words are your money. Whoever reads them can take it; whoever loses them can’t get it back.',
      'Write them on paper and keep the paper where you keep your passport. Keep a second copy in another building. Never take a photo and never type them into a web page.',
    ],
  },
  'shield-bitcoin/6003': {
    title: 'Shield BTC without a middleman',
    text: [
      'Open Bitcoin in your wallet, tap “Shield” and send BTC to the address that you see.',
      'After six confirmations the same amount appears in your wallet, private from then on.',
    ],
  },
  'what-comes-next/6004': {
    title: 'What comes next',
    text: ['Limit orders reach every pool this season, and nodes will need half the disk space.'],
  },
  'the-validator-lifecycle/5797': {
    title: 'The validator lifecycle',
    text: [
      'A staked node first waits to be drawn into a committee, then takes part in making blocks and earns rewards, and then waits again.',
      'You can withdraw rewards at any time. They don’t change your chance of being drawn.',
    ],
  },
  'the-waiting-time-of-unstaking-process/933': {
    title: 'The waiting time of unstaking',
    text: [
      'A node that is part of a committee finishes its term before its stake is released. This may take some days.',
      'The stake then returns to the account that it came from.',
    ],
  },
  'verified-coins/6005': {
    title: 'How a coin gets its badge',
    text: [
      'A badge tells that we know who is behind a coin. It says nothing about what the coin is worth.',
      'Give your name, web site and e-mail address when you create a coin, and we will write to you.',
    ],
  },
}
