/*
 * Pins down which typed texts `parseVirtualHost` takes as a host, with which port, and which it
 * refuses.
 */
import { parseVirtualHost } from './virtualHost'

test.each([
  [' 10.0.0.5 ', '10.0.0.5', '9334'],
  ['10.0.0.5:8080', '10.0.0.5', '8080'],
  ['010.1.1.1', '010.1.1.1', '9334'],
  ['LOCALHOST', 'localhost', '9334'],
  ['My-Node.example.org', 'my-node.example.org', ''],
  ['https://a.example', 'https://a.example', ''],
])('%s is a host', (text, host, port) => expect(parseVirtualHost(text)).toEqual({ host, port }))

test.each([
  'localhost:9334',
  '256.1.1.1',
  '1.1.1.999',
  'node',
  'node.x',
  '-a.example',
  'a-.example',
  `${'a'.repeat(64)}.example`,
  'http://a.example:9334',
  'ftp://a.example',
  'a.example/path',
])('%s is none', text => expect(() => parseVirtualHost(text)).toThrow('not a valid domain or ip address'))
