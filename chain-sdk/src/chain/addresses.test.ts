/*
 * Recomputes every written-out address from its name through `ownerless`, so a mistyped constant
 * or a changed hash tag fails here.
 */
import * as addresses from './addresses'

test.each([
  ['burner', addresses.BURNER_ADDRESS],
  ['staking', addresses.STAKING_ADDRESS],
  ['exchange', addresses.EXCHANGE_ADDRESS],
  ['older exchange', addresses.OLDER_EXCHANGE_ADDRESS],
  ['staking pools', addresses.STAKING_POOLS_ADDRESS],
  ['pancake', addresses.PANCAKE_ADDRESS],
])('nobody has the key of the address "%s"', (name, address) => {
  expect(address).toBe(addresses.ownerless(name))
})
