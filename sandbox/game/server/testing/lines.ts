import type { Socket } from 'node:net';
import { WebSocket } from 'ws';

/** A connection. Both its ends are in this process. */
interface Line {
  ends: Set<WebSocket>;
  /** So many messages that one of them has sent and the other hasn't heard. */
  unheard: number;
  isBroken: boolean;
}

/** By the ports of the clients. */
const lines = new Map<number, Line>();
const ports = new WeakMap<WebSocket, number>();

const SENDING = ['send', 'ping', 'pong'] as const;
const HEARING = ['message', 'ping', 'pong'];
const { send, ping, pong, emit } = WebSocket.prototype;

/** Whether all that was said is heard, and nobody talks to somebody who has hung up. */
export const isCalm = (): boolean => [...lines.values()].every(({ unheard, isBroken }) => !unheard && !isBroken);

/** Listens to all connections. What comes back ends that. */
export function tap(): () => void {
  const own = { send, ping, pong } as Record<string, (...message: unknown[]) => void>;
  for (const name of SENDING)
    WebSocket.prototype[name] = function (this: WebSocket, ...message: unknown[]) {
      const line = lineOf(this);
      if (line && this.readyState === WebSocket.OPEN) line.unheard++;
      own[name]!.apply(this, message);
    };
  WebSocket.prototype.emit = function (this: WebSocket, ...event: Parameters<typeof emit>) {
    const [name] = event as [unknown] as [string];
    const line = lineOf(this);
    if (line && HEARING.includes(name)) line.unheard--;
    if (line && name === 'close') hangUp(this, line);
    return emit.apply(this, event);
  };
  return () => {
    Object.assign(WebSocket.prototype, { send, ping, pong, emit });
    lines.clear();
  };
}

function lineOf(end: WebSocket): Line | undefined {
  const { _socket: socket, _isServer: isServer } = end as unknown as { _socket?: Socket; _isServer: boolean };
  const port = ports.get(end) ?? (isServer ? socket?.remotePort : socket?.localPort);
  if (!port) return undefined;
  ports.set(end, port);
  const known = lines.get(port);
  // Whoever still talks to an end that has closed would keep the line for ever.
  if (end.readyState === WebSocket.CLOSED) return known;
  const line = known ?? { ends: new Set(), unheard: 0, isBroken: false };
  lines.set(port, line);
  line.ends.add(end);
  return line;
}

/** What was still on its way is lost. */
function hangUp(end: WebSocket, line: Line): void {
  line.ends.delete(end);
  line.unheard = 0;
  line.isBroken = true;
  if (!line.ends.size) lines.delete(ports.get(end)!);
}
