import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { fileURLToPath } from 'node:url';
import { createServer } from 'vite';

/** The game and the pages of its developers, compiled when they are asked for. */
export async function openClient(server: Server) {
  const vite = await createServer({
    root: fileURLToPath(new URL('..', import.meta.url)),
    // The server has looked at the host by then.
    server: { middlewareMode: true, allowedHosts: true, ws: { server }, watch: { ignored: ['**/.cache/content/**'] } },
  });
  return {
    answer: (request: IncomingMessage, response: ServerResponse) => vite.middlewares(request, response),
    close: () => vite.close(),
  };
}
