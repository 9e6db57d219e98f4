import { CONSTANT_COMMONS } from '@/constants/commons'

const { shadeETH, shadeBTC, shadeBNB, shadeNEO } = CONSTANT_COMMONS.TOKEN_ID

/** Tell shielded coins that need rules of their own by their ids, which are the same on every network. */
export const detectToken = {
  isshadeETH: (tokenId?: string) => tokenId === shadeETH,
  isshadeBTC: (tokenId?: string) => tokenId === shadeBTC,
  isshadeBNB: (tokenId?: string) => tokenId === shadeBNB,
  isshadeNEO: (tokenId?: string) => tokenId === shadeNEO,
}
