/** The native coin's id. */
export const QIV_ID = '0000000000000000000000000000000000000000000000000000000000000004'

/** The shielded dollar coin exists once on each kind of network. */
export const USDT_IDS = {
  main: '716fd1009e2a1669caacc36891e707bfdf02590f96ebd897548e8963c95ebac0',
  test: 'fdd928bc86c82bd2a7c54082a68332ebb5f2cde842b1c2e0fa430ededb6e369e',
} as const

/** Shielded forms of other chains' coins, the same on every network. */
export const BTC_ID = 'b832e5d3b1f01a4f0623f7fe91d6673461e1f5d37d91fe78c5c2e6183ff39696'
export const ETH_ID = 'ffd8d42dc40a8d166ea4848baf8b5f6e912ad79875f4373070b59392b1756c8f'
export const BNB_ID = 'b2655152784e8639fa19521a7035f331eea1f1e911b2f3200a507ebb4554387b'
export const XMR_ID = 'c01e7dc1d1aba995c19b257412340b057f8ad1482ccb6a9bb0adce61afbf05d4'
