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

/** The game and the pages of its developers. The variable CLIENT names the folder of a build to serve in their place. */
export const openClient = (server: Server): Client | Promise<Client> =>
  process.env.CLIENT ? openBuild(process.env.CLIENT) : openSource(server);

/** Names of files in `assets/` change with what they hold. */
const FOREVER = 'max-age=31536000, immutable';

function openBuild(folder: string): Client {
  const files = sirv(folder, {
    // The build may still be under way.
    dev: true,
    etag: true,
    brotli: true,
    gzip: true,
    setHeaders: (response, path) => {
      if (path.startsWith('/assets/')) response.setHeader('Cache-Control', FOREVER);
    },
  });
  return { answer: (request, response) => files(request, response, () => sendText(response, 404, 'not found')) };
}

/** Milliseconds in which the sandbox has gone down, if it needs the changed file, too. */
const FAREWELL = 500;

/** An edit loads pages anew. Just before a restart they would find nobody: so they only lose the line, and come back by themselves. */
const patience: Plugin = {
  name: 'patience',
  applyToEnvironment: ({ name }) => name === 'client',
  hotUpdate: () => sleep(FAREWELL),
};

/** Compiles what is asked for. */
async function openSource(server: Server): Promise<Client> {
  const vite = await createServer({
    root: fileURLToPath(new URL('..', import.meta.url)),
    plugins: [patience],
    // The server has looked at the host by then.
    server: { middlewareMode: true, allowedHosts: true, ws: { server }, watch: { ignored: ['**/.cache/**'] } },
  });
  return {
    answer: (request, response) => vite.middlewares(request, response),
    close: () => vite.close(),
  };
}
