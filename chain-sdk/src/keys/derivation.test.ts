/*
 * Runs `deriveNode` from a hex seed along a path, then checks both the private key and the public
 * key that `getPublicKey` makes of it, so a fault in either step shows.
 */
import { bytesToHex, hexToBytes } from '@noble/hashes/utils.js'
import { deriveNode } from './derivation'
import { getPublicKey } from './sign'

// Published vectors of the derivation for Ed25519; all steps are hardened.
const SEED_1 = '000102030405060708090a0b0c0d0e0f'
/**
 * 64 bytes, against the 16 of the first seed: the derivation has to take seeds of different
 * lengths.
 */
const SEED_2 =
  'fffcf9f6f3f0edeae7e4e1dedbd8d5d2cfccc9c6c3c0bdbab7b4b1aeaba8a5a29f9c999693908d8a8784817e7b7875726f6c696663605d5a5754514e4b484542'

// Paths hold plain child numbers, as `childNode` adds the hardened mark itself. An empty path
// gives the master node, and 2147483647 is the greatest child allowed: it is hashed as 4294967295,
// the last value that fits 32 bits.
test.each([
  [
    SEED_1,
    [],
    '2b4be7f19ee27bbf30c667b642d5f4aa69fd169872f8fc3059c08ebae2eb19e7',
    'a4b2856bfec510abab89753fac1ac0e1112364e7d250545963f135f2a33188ed',
  ],
  [
    SEED_1,
    [0],
    '68e0fe46dfb67e368c75379acec591dad19df3cde26e63b93a8e704f1dade7a3',
    '8c8a13df77a28f3445213a0f432fde644acaa215fc72dcdf300d5efaa85d350c',
  ],
  [
    SEED_1,
    [0, 1, 2, 2, 1000000000],
    '8f94d394a8e8fd6b1bc2f3f49f5c47e385281d5c17e65324b0f62483e37e8793',
    '3c24da049451555d51a7014a37337aa4e12d41e485abccfa46b47dfb2af54b7a',
  ],
  [
    SEED_2,
    [],
    '171cb88b1b3c1db25add599712e36245d75bc65a1a5c9e18d76f9f2b1eab4012',
    '8fe9693f8fa62a4305a140b9764c5ee01e455963744fe18204b4fb948249308a',
  ],
  [
    SEED_2,
    [0, 2147483647],
    'ea4f5bfe8694d8bb74b7b59404632fd5968b774ed545e810de9c32a4fb4192f4',
    '5ba3b9ac6e90e83effcd25ac4e58a1365a9e35a3d3ae5eb07b9e4d90bcf7506d',
  ],
])('seed %s, path %j', (seed, path, privateKey, publicKey) => {
  const { key } = deriveNode(hexToBytes(seed), path)
  expect(bytesToHex(key)).toBe(privateKey)
  expect(bytesToHex(getPublicKey(key))).toBe(publicKey)
})
