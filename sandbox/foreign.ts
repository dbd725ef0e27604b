import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';

/**
 * Whether the request comes from a page of another site in a developer's browser. Requests to a host name that isn't
 * ours count as well: that name may belong to such a page. Phones in the same network use the computer's IP address.
 */
export function isForeign({ headers, url = '' }: IncomingMessage, ownName: string): boolean {
  const { host = '', origin } = headers;
  const name = host.replace(/:\d+$/, '').toLowerCase();
  const isOurs = ['localhost', ownName.toLowerCase()].includes(name) || isIP(name.replace(/^\[|\]$/g, '')) > 0;
  const site = headers['sec-fetch-site'];
  // Pages of other programs on this computer count as the same site: they may link to the game, but not call its API.
  const isNeighbour = site === 'same-site' && url.startsWith('/api/');
  const isSentByOthers = site === 'cross-site' || isNeighbour || (origin && hostOf(origin) !== host);
  return !isOurs || (Boolean(isSentByOthers) && !CALLED_FROM_FRAME.test(url));
}

/**
 * Address that a page in a frame of the game calls. That page has no origin of its own; its requests carry an id that
 * only this page knows.
 */
const CALLED_FROM_FRAME = /^\/api\/payment\?/;

const hostOf = (origin: string): string | undefined => (URL.canParse(origin) ? new URL(origin).host : undefined);
