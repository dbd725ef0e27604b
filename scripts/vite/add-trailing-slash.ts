import type { Plugin } from 'vite';

/** Redirects the pages for developers to URLs with a slash at the end, such as `/gallery` to `/gallery/`. */
export const addTrailingSlash = (names: string[]): Plugin => ({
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
