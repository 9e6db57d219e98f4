/*
 * Puts a closed keychain and one with a bare wallet before the real owner, to show that neither
 * stops the search.
 */
import { Wallet } from 'chain-sdk'
import { chunkedStorage } from '@/services/chunkedStorage'
import { MasterKeyModel } from '../../models/MasterKeyModel'
import { findOwner } from './findOwner'

test('keychains that aren’t open or can’t tell are passed over, and own nothing', async () => {
  const debug = jest.spyOn(console, 'debug').mockImplementation()
  const closed = new MasterKeyModel({ name: 'Closed' })
  const failing = new MasterKeyModel({ name: 'Failing' })
  const owner = new MasterKeyModel({ name: 'Owner' })
  failing.hold(new Wallet())
  owner.hold(await new Wallet().import('zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo zoo wrong', 'key', 'x', chunkedStorage))
  const privateKey = owner.getAccounts(false)[0]!.getPrivateKey()

  expect(await findOwner([closed], privateKey)).toBeUndefined()
  // A closed keychain has no wallet, so the optional call is skipped and there is no error to log.
  expect(debug).not.toHaveBeenCalled()
  expect(await findOwner([closed, failing, owner], privateKey)).toBe(owner)
})
