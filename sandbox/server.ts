import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { sendAnswer, sendText } from './answers.ts';
import { openClient } from './client.ts';
import { Delivery } from './content/delivery.ts';
import { isForeign } from './foreign.ts';
import { findProgramFile } from './game/login/hot-update.ts';
import { makeAhead } from './game/server/ahead.ts';
import { Connections } from './game/server/connections.ts';
import { askEndpoint } from './game/server/endpoints.ts';
import { loadFolder } from './load-folder.ts';

interface Options {
  /** 0 takes any free one. */
  port: number;
  host?: string;
  /** Tests do without the client. */
  client?: boolean;
}

/** Whoever came by a link goes on by ours: loading the page anew would still count as the other page's wish. */
const FOREIGN = `<!doctype html><meta name="viewport" content="width=device-width"><title>Vellicorn</title>
<p>Other pages have no business here, but you are welcome: <a href="/">open the game</a>.`;

/**
 * Everything on one port: `/api/` endpoints, `/cdn/` content, `/update/` programs of apps, `/game/` the game server, and
 * the client.
 */
export async function startServer({ port, host = 'localhost', client: hasClient = true }: Options) {
  const server = createServer().listen(port, host);
  await once(server, 'listening');

  // Tests find most of it drawn: to open a desk takes longer than to draw the rest.
  const content = new Delivery(hasClient ? undefined : 0);
  const connections = new Connections();
  const hasPlayers = hasClient && !process.env.TESTING;
  if (hasPlayers) makeAhead();
  const opening = Promise.all([
    hasClient ? openClient(server) : undefined,
    content.open(hasPlayers),
    loadFolder('tables').then(() => loadFolder('game')),
  ]);

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (isForeign(request, host)) return sendText(response, 403, FOREIGN);
    const target = readTarget(request.url);
    if (!target) return sendText(response, 400, 'bad address');
    const [client] = await opening;
    const { path, query } = target;
    if (path.startsWith('/api/')) return sendAnswer(response, await askEndpoint(path.slice('/api/'.length), query));
    // Apps that update themselves find the content beside the update.
    const [, name] = /^\/(?:cdn|update(?:\/\w+)?\/tolmare_res)\/(.*)/.exec(path) ?? [];
    if (name) return content.answer(name, query, request, response);
    const programFile = findProgramFile(path);
    if (programFile) return sendText(response, 200, programFile);
    if (client) return client.answer(request, response);
    sendText(response, 404, 'not found');
  }

  server.on('request', (request, response) => {
    answer(request, response).catch((error: Error) => {
      console.error(`${request.url}: ${error.message}`);
      if (response.headersSent) response.destroy();
      else sendText(response, 500, 'something went wrong');
    });
  });
  let isOpen = false;
  server.on('upgrade', (request, socket, head) => {
    if (isForeign(request, host)) socket.end(`HTTP/1.1 403 Forbidden\r\nConnection: close\r\n\r\n`);
    else if (/^\/game\/\d+(\?|$)/.test(request.url ?? '')) {
      // Whoever spoke before all is loaded would hear that it succeeds. He may give up meanwhile.
      socket.on('error', () => {});
      void opening.then(() => connections.open(request, socket, head));
    }
    // Until Vite is there nobody would answer its pages: refused, they ask again, and load anew then.
    else if (!isOpen || !request.headers['sec-websocket-protocol']?.startsWith('vite')) socket.destroy();
  });

  const [client] = await opening;
  isOpen = true;
  // Whoever tests a world has it whole.
  if (!hasClient) await content.maps;
  return {
    port: (server.address() as AddressInfo).port,
    async close() {
      server.close();
      server.closeAllConnections();
      connections.close();
      await Promise.all([client?.close?.(), content.close()]);
    },
  };
}

/** Nothing for an address that can't be read or climbs out of its folder. */
function readTarget(url = '/'): { path: string; query: URLSearchParams } | undefined {
  const [raw = '', query] = url.split('?');
  try {
    const path = decodeURIComponent(raw);
    return path.split(/[/\\]/).includes('..') ? undefined : { path, query: new URLSearchParams(query) };
  } catch {
    return undefined;
  }
}
