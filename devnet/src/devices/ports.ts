/*
 * Gives the devices' message handlers real servers on the loopback address. `portOf` starts the
 * server for a device and port name once and then returns the port that the system chose. The open
 * sockets are tracked beside the servers, so that `close` can end both.
 */
import { once } from 'node:events'
import { createServer } from 'node:http'
import type { AddressInfo, Server, Socket } from 'node:net'
import type { FACTORY } from './catalog'
import type { PlayedDevice } from './playedDevice'
import { zmqEnd } from './zmqEnd'

export type PortName = keyof typeof FACTORY.ports

const httpEnd = (answer: PlayedDevice['onHttp']) =>
  createServer((request, response) => {
    // Nobody reads the body, so it is drained to keep it from blocking the connection.
    request.resume()
    // The relay passes on whatever a page writes, and a throw here would end the whole network.
    if (!request.url?.startsWith('/')) return void response.destroy()
    // The host is a filler that makes the URL complete. A silent device answers undefined, and the
    // response then stays open.
    answer(new URL(`http://device${request.url}`))
      .then(body => body && response.setHeader('Content-Type', 'application/json').end(JSON.stringify(body)))
      .catch(() => response.destroy())
  })

const makeServer = async (device: PlayedDevice, name: PortName): Promise<Server> => {
  // Loaded here so that `ssh2` is needed only once an SSH port is asked for.
  if (name === 'ssh') return (await import('./sshEnd')).sshEnd(device.onSsh)
  return name === 'zmq' ? zmqEnd(device.onZmq) : httpEnd(device.onHttp)
}

/** The devices' servers. Each starts when it is first asked for, on a free port that only this machine reaches. */
export const openPorts = () => {
  const servers = new Map<string, Promise<Server>>()
  const sockets = new Set<Socket>()

  const start = async (device: PlayedDevice, name: PortName) => {
    const server = await makeServer(device, name)
    server.on('connection', socket => sockets.add(socket.on('close', () => sockets.delete(socket))))
    await once(server.listen(0, '127.0.0.1').unref(), 'listening')
    return server
  }

  return {
    portOf: async (device: PlayedDevice, name: PortName): Promise<number> => {
      const key = `${device.label.qrCode} ${name}`
      // Stores the promise, not the server, so that two calls at the same moment share one start.
      if (!servers.has(key)) servers.set(key, start(device, name))
      return ((await servers.get(key)!).address() as AddressInfo).port
    },
    close: () => {
      for (const server of servers.values()) server.then(started => started.close()).catch(() => undefined)
      // Closing a server only stops new connections; those still open have to be destroyed.
      sockets.forEach(socket => socket.destroy())
    },
  }
}
