import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import sirv from 'sirv';
import { createServer, type Plugin } from 'vite';
import { sendText } from './answers.ts';

interface Client {
  answer: (request: IncomingMessage, response: ServerResponse) => void;
  close?: () => Promise<void>;
}

/**
 * Serves the game and the developers' pages from the source, or from a build whose folder the variable CLIENT names.
 */
export const openClient = (server: Server): Client | Promise<Client> =>
  process.env.CLIENT ? openBuild(process.env.CLIENT) : openSource(server);

/** Cache header for files in `assets/`, whose names change with their content. */
const CACHE_FOREVER = 'max-age=31536000, immutable';

function openBuild(folder: string): Client {
  const files = sirv(folder, {
    // Reads the folder again at each request, as the build may still be running.
    dev: true,
    etag: true,
    brotli: true,
    gzip: true,
    setHeaders: (response, path) => {
      if (path.startsWith('/assets/')) response.setHeader('Cache-Control', CACHE_FOREVER);
    },
  });
  return { answer: (request, response) => files(request, response, () => sendText(response, 404, 'not found')) };
}

/** Milliseconds after an edit within which the sandbox has stopped, if the edit restarts it. */
const STOP_MS = 500;

/**
 * Delays the reload of pages after an edit. If the edit also restarts the sandbox, pages would reload just before it
 * stops; now they only lose the connection, and reconnect by themselves.
 */
const delayReloads: Plugin = {
  name: 'patience',
  applyToEnvironment: ({ name }) => name === 'client',
  hotUpdate: () => sleep(STOP_MS),
};

/** Serves the client from its source, which Vite compiles on request. */
async function openSource(server: Server): Promise<Client> {
  const vite = await createServer({
    root: fileURLToPath(new URL('..', import.meta.url)),
    plugins: [delayReloads],
    // `isForeign` has already checked the host.
    server: { middlewareMode: true, allowedHosts: true, ws: { server }, watch: { ignored: ['**/.cache/**'] } },
  });
  return {
    answer: (request, response) => vite.middlewares(request, response),
    close: () => vite.close(),
  };
}
