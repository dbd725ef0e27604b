import type { Socket } from 'node:net';
import { WebSocket } from 'ws';

/** WebSocket connection in a test. Both ends are in the test's process. */
interface Connection {
  sockets: Set<WebSocket>;
  /** Number of messages that one end has sent and the other end hasn't received yet. */
  undelivered: number;
  isBroken: boolean;
}

/** Connections by the port of the client. */
const connections = new Map<number, Connection>();
const ports = new WeakMap<WebSocket, number>();

const SENDING = ['send', 'ping', 'pong'] as const;
const RECEIVING = ['message', 'ping', 'pong'];
const { send, ping, pong, emit } = WebSocket.prototype;

/** Whether all messages have arrived, and no end sends to a closed end. */
export const isAllDelivered = (): boolean =>
  [...connections.values()].every(({ undelivered: unheard, isBroken }) => !unheard && !isBroken);

/** Watches all connections of the test's process. Returns a function that stops watching. */
export function watchConnections(): () => void {
  const own = { send, ping, pong } as Record<string, (...message: unknown[]) => void>;
  for (const name of SENDING)
    WebSocket.prototype[name] = function (this: WebSocket, ...message: unknown[]) {
      const line = connectionOf(this);
      if (line && this.readyState === WebSocket.OPEN) line.undelivered++;
      own[name]!.apply(this, message);
    };
  WebSocket.prototype.emit = function (this: WebSocket, ...event: Parameters<typeof emit>) {
    const [name] = event as [unknown] as [string];
    const line = connectionOf(this);
    if (line && RECEIVING.includes(name)) line.undelivered--;
    if (line && name === 'close') removeSocket(this, line);
    return emit.apply(this, event);
  };
  return () => {
    Object.assign(WebSocket.prototype, { send, ping, pong, emit });
    connections.clear();
  };
}

function connectionOf(end: WebSocket): Connection | undefined {
  const { _socket: socket, _isServer: isServer } = end as unknown as { _socket?: Socket; _isServer: boolean };
  const port = ports.get(end) ?? (isServer ? socket?.remotePort : socket?.localPort);
  if (!port) return undefined;
  ports.set(end, port);
  const known = connections.get(port);
  // A closed end isn't added again, as the entry would never be removed.
  if (end.readyState === WebSocket.CLOSED) return known;
  const line = known ?? { sockets: new Set(), undelivered: 0, isBroken: false };
  connections.set(port, line);
  line.sockets.add(end);
  return line;
}

/** Removes a closed end. Messages that haven't arrived yet are lost. */
function removeSocket(end: WebSocket, line: Connection): void {
  line.sockets.delete(end);
  line.undelivered = 0;
  line.isBroken = true;
  if (!line.sockets.size) connections.delete(ports.get(end)!);
}
