import { RpcClient } from './RpcClient'

const answer = (Code: number) =>
  jest
    .spyOn(globalThis, 'fetch')
    .mockImplementation(async () => Response.json({ Result: null, Error: { Code, Message: 'No.' } }))

afterEach(() => jest.restoreAllMocks())

test('only a node that works can say that it does not know a transaction', async () => {
  const node = new RpcClient('http://node')
  answer(-4001)
  expect(await node.getTransactionByHash('ab')).toMatchObject({ isInBlock: false, err: { Code: -4001 } })
  answer(-32603)
  await expect(node.getTransactionByHash('ab')).rejects.toThrow('No.')
})
