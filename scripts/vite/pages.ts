import type { Plugin } from 'vite';

/** Opens the pages of developers without a slash at their end, `/gallery`. */
export const pages = (names: string[]): Plugin => ({
  name: 'pages',
  configureServer(server) {
    server.middlewares.use((request, response, next) => {
      const [path = '', query] = request.url?.split('?') ?? [];
      if (names.includes(path.slice(1))) {
        response.writeHead(302, { Location: `${path}/${query ? `?${query}` : ''}` }).end();
      } else next();
    });
  },
});
