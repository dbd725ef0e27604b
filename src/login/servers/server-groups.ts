import type { Channel } from '../platform/platform-config';
import { nameOfRange } from './server-names';

/** All servers, as the endpoint tells of them. */
export interface ServerList {
  /** Servers run from 1 to this one. */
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

const SIZE = 20;

/** Where the account has played, what is under test, then all servers, the newest first. */
export function groupServers({ max, extr, history }: ServerList, channel: Channel): ServerGroup[] {
  const ranges = Array.from({ length: Math.ceil(max / SIZE) }, (_, i) => {
    const [start, end] = [i * SIZE + 1, Math.min((i + 1) * SIZE, max)];
    const servers = Array.from({ length: end - start + 1 }, (_, back) => end - back);
    return { name: nameOfRange(start, end, channel.serverNames), servers };
  });
  return [
    ...listed('My server', history),
    ...(channel.hidesTestServers ? [] : listed('Test service', extr)),
    ...ranges.reverse(),
  ];
}

const listed = (name: string, indexes?: string): ServerGroup[] =>
  indexes ? [{ name, servers: indexes.split(',').map(Number) }] : [];
