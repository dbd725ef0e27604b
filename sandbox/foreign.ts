import type { IncomingMessage } from 'node:http';
import { isIP } from 'node:net';

/**
 * Whether a page of somebody else's has sent the request, in the browser of whoever develops, or it asks for a name that
 * isn't ours: that can be such a page as well. Phones in the same network name the computer by its address.
 */
export function isForeign({ headers, url = '' }: IncomingMessage, ownName: string): boolean {
  const { host = '', origin } = headers;
  const name = host.replace(/:\d+$/, '').toLowerCase();
  const isOurs = ['localhost', ownName.toLowerCase()].includes(name) || isIP(name.replace(/^\[|\]$/g, '')) > 0;
  const site = headers['sec-fetch-site'];
  // Another program on this computer is the same site: its pages may lead here, but not ask for anything.
  const isNeighbour = site === 'same-site' && url.startsWith('/api/');
  const isSentByOthers = site === 'cross-site' || isNeighbour || (origin && hostOf(origin) !== host);
  return !isOurs || (Boolean(isSentByOthers) && !FRAMED.test(url));
}

/** A page in a frame of the game belongs to nobody. What this one asks for needs an id that only it knows. */
const FRAMED = /^\/api\/payment\?/;

const hostOf = (origin: string): string | undefined => (URL.canParse(origin) ? new URL(origin).host : undefined);
