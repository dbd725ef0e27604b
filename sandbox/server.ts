import { once } from 'node:events';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { sendAnswer, sendText } from './answers.ts';
import { openClient } from './client.ts';
import { Delivery } from './content/delivery.ts';
import { isForeign } from './foreign.ts';
import { findProgramFile } from './game/login/hot-update.ts';
import { Connections } from './game/server/connections.ts';
import { callEndpoint } from './game/server/endpoints.ts';
import { startPreparing } from './game/server/preparation.ts';
import { loadFolder } from './load-folder.ts';

interface Options {
  /** 0 picks any free port. */
  port: number;
  host?: string;
  /** False in tests that need no client. */
  client?: boolean;
}

/**
 * Page for visitors who follow a link from another site. It links to the game, as a reload would still count as a
 * request of the other site.
 */
const FOREIGN_PAGE = `<!doctype html><meta name="viewport" content="width=device-width"><title>Vellicorn</title>
<p>Other pages have no business here, but you are welcome: <a href="/">open the game</a>.`;

/**
 * Starts the sandbox with everything on one port: `/api/` endpoints, `/cdn/` content, `/update/` programs of apps,
 * `/game/` the game server, and the client.
 */
export async function startServer({ port, host = 'localhost', client: hasClient = true }: Options) {
  const server = createServer().listen(port, host);
  await once(server, 'listening');

  // Tests draw in this process: nearly all content is cached, and starting a drawing process takes longer than drawing
  // the rest.
  const content = new Delivery(hasClient ? undefined : 0);
  const connections = new Connections();
  const hasPlayers = hasClient && !process.env.TESTING;
  if (hasPlayers) startPreparing();
  const opening = Promise.all([
    hasClient ? openClient(server) : undefined,
    content.open(hasPlayers),
    loadFolder('tables').then(() => loadFolder('game')),
  ]);

  async function answer(request: IncomingMessage, response: ServerResponse): Promise<void> {
    if (isForeign(request, host)) return sendText(response, 403, FOREIGN_PAGE);
    const target = parseAddress(request.url);
    if (!target) return sendText(response, 400, 'bad address');
    const [client] = await opening;
    const { path, query } = target;
    if (path.startsWith('/api/')) return sendAnswer(response, await callEndpoint(path.slice('/api/'.length), query));
    // Apps that update themselves request the content below `/update/`, too.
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
      // Until everything is loaded, messages would get empty answers, so the connection waits. The client may give up
      // meanwhile.
      socket.on('error', () => {});
      void opening.then(() => connections.open(request, socket, head));
    }
    // Vite's sockets are refused until Vite runs: its pages then try again, and reload.
    else if (!isOpen || !request.headers['sec-websocket-protocol']?.startsWith('vite')) socket.destroy();
  });

  const [client] = await opening;
  isOpen = true;
  // Tests without the client need the cells of all maps.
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

/** Path and query of an address. `undefined` if the address is malformed or leads out of its folder. */
function parseAddress(url = '/'): { path: string; query: URLSearchParams } | undefined {
  const [raw = '', query] = url.split('?');
  try {
    const path = decodeURIComponent(raw);
    return path.split(/[/\\]/).includes('..') ? undefined : { path, query: new URLSearchParams(query) };
  } catch {
    return undefined;
  }
}
