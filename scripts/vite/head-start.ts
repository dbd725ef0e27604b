import type { OutputBundle, OutputChunk } from 'rolldown';
import type { Plugin } from 'vite';

/** The letters of the first page. */
const FONT = /(signika-latin-[567]00|grenze-latin-700)-normal\b.*\.woff2$/;

/** The page asks at once for its letters, and behind all else for the large part that comes `later`. */
export const headStart = (later: string): Plugin => {
  let base = '/';
  return {
    name: 'head-start',
    apply: 'build',
    configResolved(config) {
      base = config.base;
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { path, bundle }) {
        if (path !== '/index.html' || !bundle) return;
        const link = (name: string, attrs: Record<string, string>) => ({
          tag: 'link',
          attrs: { crossorigin: '', href: base + name, ...attrs },
          injectTo: 'head' as const,
        });
        const fonts = Object.keys(bundle).filter((name) => FONT.test(name));
        // Builds that can be looked into begin like those of players.
        const pieces = [later, 'development', 'tools'].flatMap((piece) => piecesOf(piece, bundle));
        const code = [...new Set(pieces)].filter((name) => !html.includes(name));
        return [
          ...fonts.map((name) => link(name, { rel: 'preload', as: 'font' })),
          ...code.map((name) => link(name, { rel: 'modulepreload', fetchpriority: 'low' })),
        ];
      },
    },
  };
};

/** The files of a piece of code, and of all that it needs. */
function piecesOf(piece: string, bundle: OutputBundle): string[] {
  const isIt = (file: OutputBundle[string]) => file.type === 'chunk' && file.name === piece;
  const names = new Set(Object.keys(bundle).filter((name) => isIt(bundle[name]!)));
  // The loop also visits what is added on the way.
  for (const name of names) for (const next of (bundle[name] as OutputChunk).imports) names.add(next);
  return [...names];
}
