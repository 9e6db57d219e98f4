// Values that the app, this library and the local network share. A leaf: it imports nothing, because the
// app's own tables are built from it before anything else loads.

/** Version 2 is the current form of coins, transactions and addresses; version-1 coins can only be converted. */
export const PrivacyVersion = { ver1: 1, ver2: 2 } as const

/** Token id of the native coin, QIV. */
export const QIVIDSTR = '0000000000000000000000000000000000000000000000000000000000000004'

export const constants = {
  /** Most coins that one transaction may spend. */
  MAX_INPUT_PER_TX: 30,
} as const

/** The chain takes a transaction for so many seconds after it was built. */
export const TX_VALIDITY = 300

// What a payer with too little is told. The app knows by exactly these texts that waiting won't help.
export const NOT_ENOUGH_NETWORK_FEE = 'Please ensure you have enough QIV to cover the network fee.'
export const INSUFFICIENT_BALANCE = 'Insufficient balance.'

/** What a transaction is to its owner; history rows carry it as `txType`. */
export const TX_TYPE = {
  SEND: 1,
  RECEIVE: 2,
  SHIELD: 3,
  UNSHIELD: 4,
  SHIELDPORTAL: 5,
  UNSHIELDPORTAL: 6,
  PROVIDE: 7,
  CONVERT: 8,
  CONSOLIDATE: 9,
  INIT_TOKEN: 10,
  STAKE: 11,
  UNSTAKE: 12,
  WITHDRAW_REWARD: 13,
  TRADE: 14,
  CONTRIBUTE: 15,
  WITHDRAW_CONTRIBUTION: 16,
  MINT_NFT: 17,
  ORDER_LIMIT: 18,
  CANCEL_ORDER_LIMIT: 19,
  CLAIM_ORDER_LIMIT: 20,
} as const

/** State of a transaction. None is 0: the history hides the row of a falsy status. */
export const TX_STATUS = {
  PROCESSING: 1,
  TXSTATUS_UNKNOWN: 2,
  TXSTATUS_FAILED: 3,
  TXSTATUS_PENDING: 4,
  TXSTATUS_SUCCESS: 5,
  TXSTATUS_CANCELED: 6,
} as const

/** State of a request to a staking pool. */
export const TX_STAKING_STATUS = {
  TXSTATUS_PENDING: TX_STATUS.TXSTATUS_PENDING,
  TXSTATUS_SUCCESS: TX_STATUS.TXSTATUS_SUCCESS,
  TXSTATUS_FAILED: TX_STATUS.TXSTATUS_FAILED,
} as const

/** `status` of the transactions that an account keeps in storage; 0 is pending. */
export const PendingTx = 0
export const FailedTx = 1
export const ConfirmedTx = 2

export const STATUS_CODE_SHIELD_CENTRALIZED = {
  PENDING: 0,
  PROCESSING: [1, 2],
  COMPLETE: [3, 5],
  TIMED_OUT: [14, 16],
  EXPIRED: [16],
  INVALID_AMOUNT: [17],
} as const
export const STATUS_CODE_SHIELD_DECENTRALIZED = {
  PENDING: 0,
  PROCESSING: [1, 2, 3, 4, 5],
  RETRYING: 6,
  COMPLETE: [7],
  TIMED_OUT: 14,
} as const
export const STATUS_CODE_UNSHIELD_CENTRALIZED = {
  PENDING: 0,
  PROCESSING: [1, 2, 3, 4],
  COMPLETE: 5,
  FAILED: 6,
} as const
export const STATUS_CODE_UNSHIELD_DECENTRALIZED = {
  PENDING: 0,
  PROCESSING: [1, 2, 3, 4],
  COMPLETE: 5,
  FAILED: 6,
} as const
export const STATUS_CODE_SHIELD_PORTAL = { PENDING: 1, PROCESSING: 2, SUCCESS: 3, FAILED: 4 } as const
export const STATUS_CODE_UNSHIELD_PORTAL = { PENDING: 1, PROCESSING: 2, COMPLETE: 3, REFUND: 4 } as const

export const ACCOUNT_CONSTANT = {
  /** Most coins that one transaction of a consolidation joins. */
  MaxInputNumberForDefragment: constants.MAX_INPUT_PER_TX,
  TX_TYPE,
  TX_STATUS,
  TX_STAKING_STATUS,
  STATUS_CODE_SHIELD_CENTRALIZED,
  STATUS_CODE_SHIELD_DECENTRALIZED,
  STATUS_CODE_UNSHIELD_CENTRALIZED,
  STATUS_CODE_UNSHIELD_DECENTRALIZED,
  STATUS_CODE_SHIELD_PORTAL,
  STATUS_CODE_UNSHIELD_PORTAL,
  /** Network fee of one transaction, in base units of QIV. */
  MAX_FEE_PER_TX: 100,
  /** What the stake of a node locks, in base units of QIV. */
  StakingAmount: 1_000_000_000_000,
} as const

/** What a burn is for, written into the transaction's metadata as its type. */
export const BurningRequestMeta = 240
export const BurningShadeBSCRequestMeta = 242
export const BurningQIVERC20RequestMeta = 274
export const BurningQIVBEP20RequestMeta = 275
export const PortalV4UnshieldRequestMeta = 260
export const BurningDepositToExchangeMeta = 96

/** The exchange that an order went through; shown to the user as it stands. */
export const EXCHANGE_SUPPORTED = { quorlan: 'quorlan', pancake: 'pancake' } as const

type AbiType = { name: string; type: string; components?: readonly AbiType[] }
const view = (name: string, inputs: readonly AbiType[], outputs: readonly AbiType[]) =>
  ({ type: 'function', stateMutability: 'view', name, inputs, outputs }) as const
const amounts = [{ name: 'amounts', type: 'uint256[]' }]
const path = { name: 'path', type: 'address[]' }

/** Contracts of the outside exchange. The addresses are those of the simulated chain in the local network. */
export const PANCAKE_CONSTANTS = {
  MULTI_CALL_ABI: [
    view(
      'tryAggregate',
      [
        { name: 'requireSuccess', type: 'bool' },
        {
          name: 'calls',
          type: 'tuple[]',
          components: [
            { name: 'target', type: 'address' },
            { name: 'callData', type: 'bytes' },
          ],
        },
      ],
      [
        {
          name: 'returnData',
          type: 'tuple[]',
          components: [
            { name: 'success', type: 'bool' },
            { name: 'returnData', type: 'bytes' },
          ],
        },
      ],
    ),
  ],
  PANCAKE_FACTORY_ABI: [
    view(
      'getPair',
      [
        { name: 'tokenA', type: 'address' },
        { name: 'tokenB', type: 'address' },
      ],
      [{ name: 'pair', type: 'address' }],
    ),
  ],
  PANCAKE_PAIR_ABI: [
    view(
      'getReserves',
      [],
      [
        { name: 'reserve0', type: 'uint112' },
        { name: 'reserve1', type: 'uint112' },
        { name: 'blockTimestampLast', type: 'uint32' },
      ],
    ),
    view('token0', [], [{ name: '', type: 'address' }]),
  ],
  PANCAKE_ABI: [
    view('getAmountsOut', [{ name: 'amountIn', type: 'uint256' }, path], amounts),
    view('getAmountsIn', [{ name: 'amountOut', type: 'uint256' }, path], amounts),
  ],
  PANCAKE_TESTNET_CONFIGS: {
    chainID: 97,
    routerV2: '0x5100000000000000000000000000000000000001',
    factoryAddress: '0x5100000000000000000000000000000000000002',
    multiCallContract: '0x5100000000000000000000000000000000000003',
  },
} as const

// The local network's nodes at its usual address; an app lays its own settings over them.
export const BSC_CONSTANT = { BSC_TESTNET_CONFIGS: { host: 'http://localhost:8100/outside/bsc' } } as const
export const WEB3_CONSTANT = { WEB3_TESTNET_CONFIGS: { host: 'http://localhost:8100/outside/eth' } } as const
