import type { OutputBundle, OutputChunk } from 'rolldown';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import { gameNamePath } from '../../src/ui/kit/art/game-name.ts';

/** Fonts of the first page. */
const FONT = /(signika-latin-[567]00|grenze-latin-700)-normal\b.*\.woff2$/;

/**
 * The game's name as SVG paths, which the page shows before anything else is loaded. Rounded numbers keep the page
 * small.
 */
const GAME_NAME = gameNamePath.replace(/\d+\.\d+/g, (number) => String(Math.round(Number(number))));

/**
 * Preloads the files of the first page in this order: the code of the title, its fonts, and the large chunk `later`.
 */
export const preloadFirstPage = (later: string): Plugin => {
  let base = '/';
  return {
    name: 'preload-first-page',
    configResolved(config) {
      base = config.base;
    },
    transformIndexHtml: {
      order: 'post',
      handler(page, { path, bundle }) {
        const html = page.replace('%LETTERS%', GAME_NAME);
        if (path !== '/index.html' || !bundle) return html;
        const link = (name: string, attrs: Record<string, string>): HtmlTagDescriptor => ({
          tag: 'link',
          injectTo: 'head',
          attrs: { crossorigin: '', href: base + name, ...attrs },
        });
        const preload = (name: string) => link(name, { rel: 'modulepreload' });
        const isNew = (name: string) => !html.includes(name);
        const fonts = Object.keys(bundle).filter((name) => FONT.test(name));
        // Development builds begin with the same files as those for players.
        const first = filesOfChunk('development', bundle).filter(isNew);
        const rest = [later, 'runtime'].flatMap((piece) => filesOfChunk(piece, bundle));
        const code = [...new Set(rest)].filter((name) => isNew(name) && !first.includes(name));
        const next = (children: HtmlTagDescriptor[]): HtmlTagDescriptor => ({
          tag: 'template',
          children,
          injectTo: 'head',
        });
        const tags = [
          ...first.map(preload),
          next(fonts.map((name) => link(name, { rel: 'preload', as: 'font' }))),
          next(code.map(preload)),
        ];
        return { html, tags };
      },
    },
  };
};

/** Returns the files of a chunk, and of all chunks that it imports. */
function filesOfChunk(piece: string, bundle: OutputBundle): string[] {
  const isIt = (file: OutputBundle[string]) => file.type === 'chunk' && file.name === piece;
  const names = new Set(Object.keys(bundle).filter((name) => isIt(bundle[name]!)));
  // The loop also visits what is added to the set while it runs.
  for (const name of names) for (const next of (bundle[name] as OutputChunk).imports) names.add(next);
  return [...names];
}
