import type { Channel } from '../platform/platform-config';
import { nameOfRange } from './server-names';

/** List of all servers, as the endpoint sends it. */
export interface ServerList {
  /** Index of the last server. The first one has index 1. */
  max: number;
  /** Indexes of test servers, joined by commas. */
  extr?: string;
  /** Indexes of the servers on which the account has played. */
  history?: string;
  serverNames?: Readonly<Record<string, string>>;
}

export interface ServerGroup {
  name: string;
  servers: readonly number[];
}

const GROUP_SIZE = 20;

/**
 * Groups of the server list: servers on which the account has played, test servers, then all servers, the newest first.
 */
export function groupServers({ max, extr, history }: ServerList, channel: Channel): ServerGroup[] {
  const ranges = Array.from({ length: Math.ceil(max / GROUP_SIZE) }, (_, i) => {
    const [start, end] = [i * GROUP_SIZE + 1, Math.min((i + 1) * GROUP_SIZE, max)];
    const servers = Array.from({ length: end - start + 1 }, (_, back) => end - back);
    return { name: nameOfRange(start, end, channel.serverNames), servers };
  });
  return [
    ...namedGroup('My server', history),
    ...(channel.hidesTestServers ? [] : namedGroup('Test service', extr)),
    ...ranges.reverse(),
  ];
}

const namedGroup = (name: string, indexes?: string): ServerGroup[] =>
  indexes ? [{ name, servers: indexes.split(',').map(Number) }] : [];
