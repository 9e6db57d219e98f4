/*
 * Plays a race between a stored address and a newly entered one by holding back the shop's fee
 * answers and releasing them out of order.
 */
import { act, renderHook } from '@testing-library/react-native'
import { LocalStore } from '@/services/LocalStore'
import { fetchShippingFee } from '../api/shopApi'
import { useContact } from './useContact'

jest.mock('../api/shopApi', () => ({ fetchShippingFee: jest.fn() }))

const OLD = { address: '1 Old St', shippingFee: 30 }
const NEW = { address: '2 New St' }

test('a new address gives way neither to the stored one nor to a late fee for it', async () => {
  // One resolver per request, in the order asked: 0 for OLD, 1 for NEW as entered, 2 for NEW as
  // reloaded.
  const answers: ((fee: number) => void)[] = []
  jest.mocked(fetchShippingFee).mockImplementation(() => new Promise(resolve => answers.push(resolve)))
  await LocalStore.setShipAddress(OLD)
  const { result } = await renderHook(() => useContact('coin'))
  const reload = () => act(() => result.current.reloadAddress(() => true))

  await reload()
  await act(async () => result.current.enterAddress(NEW))
  await reload()
  // NEW still shows OLD's fee of 30, since its own is not known, and storage waits for that fee.
  expect([result.current.contact, await LocalStore.getShipAddress()]).toEqual([{ ...NEW, shippingFee: 30 }, OLD])

  await act(async () => answers[2]!(15))
  await act(async () => answers[0]!(30))
  const settled = { ...NEW, shippingFee: 15 }
  expect([result.current.contact, await LocalStore.getShipAddress()]).toEqual([settled, settled])
})
