import type { OutputBundle, OutputChunk } from 'rolldown';
import type { HtmlTagDescriptor, Plugin } from 'vite';
import { letters } from '../../src/ui/kit/art/letters.ts';

/** The letters of the first page. */
const FONT = /(signika-latin-[567]00|grenze-latin-700)-normal\b.*\.woff2$/;

/** The page shows the game's name before anything else has come, and is small all the same. */
const NAME = letters.replace(/\d+\.\d+/g, (number) => String(Math.round(Number(number))));

/** The page asks for the title's code first, then for its letters, and then for the large part that comes `later`. */
export const headStart = (later: string): Plugin => {
  let base = '/';
  return {
    name: 'head-start',
    configResolved(config) {
      base = config.base;
    },
    transformIndexHtml: {
      order: 'post',
      handler(page, { path, bundle }) {
        const html = page.replace('%LETTERS%', NAME);
        if (path !== '/index.html' || !bundle) return html;
        const link = (name: string, attrs: Record<string, string>): HtmlTagDescriptor => ({
          tag: 'link',
          injectTo: 'head',
          attrs: { crossorigin: '', href: base + name, ...attrs },
        });
        const preload = (name: string) => link(name, { rel: 'modulepreload' });
        const isNew = (name: string) => !html.includes(name);
        const fonts = Object.keys(bundle).filter((name) => FONT.test(name));
        // Builds that can be looked into begin like those of players.
        const first = piecesOf('development', bundle).filter(isNew);
        const rest = [later, 'runtime'].flatMap((piece) => piecesOf(piece, bundle));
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

/** The files of a piece of code, and of all that it needs. */
function piecesOf(piece: string, bundle: OutputBundle): string[] {
  const isIt = (file: OutputBundle[string]) => file.type === 'chunk' && file.name === piece;
  const names = new Set(Object.keys(bundle).filter((name) => isIt(bundle[name]!)));
  // The loop also visits what is added on the way.
  for (const name of names) for (const next of (bundle[name] as OutputChunk).imports) names.add(next);
  return [...names];
}
