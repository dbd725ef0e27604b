import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, resolve } from 'node:path';
import type { Plugin } from 'vite';

const ID = 'virtual:pages';
const STORE = resolve('src/ui/dialogs/pages.ts');
/** Rooms whose pages nobody sees before he has touched something in the world. */
const ROOMS = ['world', 'items', 'growth', 'dungeon', 'team', 'social', 'pvp', 'commerce'].map((room) =>
  resolve('src', room),
);

const IMPORT = /^import \{ ([\w, ]+) \} from '(\.[^']+)';\n/gm;
/** Where a view is made when it is opened by its name, and where the tabs of feasts are. */
const DIALOG = /^( *dialogs\.add\(.*?, \(\) => )new (\w+)\(/gm;
const TAB = /(\) => )new (\w+)\(/g;

/**
 * The code of pages comes when the hero stands in the world, or when one is opened: a third of the game needn't travel
 * before his first step. Each `register.ts` still tells at once which pages there are.
 */
export const laterPages = (): Plugin => {
  /** Lists what is put aside, by the file that it stands in. */
  const aside = new Map<string, string>();
  return {
    name: 'later-pages',
    enforce: 'pre',
    apply: 'build',
    buildStart() {
      for (const room of ROOMS)
        for (const path of readdirSync(room, { recursive: true, encoding: 'utf8' }))
          if (/\bregister\.ts$/.test(path)) putAside(readFileSync(join(room, path), 'utf8'), join(room, path), aside);
    },
    resolveId: (id) => (id === ID ? `\0${ID}` : null),
    load(id) {
      if (id !== `\0${ID}`) return null;
      return [...aside].map(([name, file]) => `export { ${name} } from '${file}';`).join('\n');
    },
    transform(code, id) {
      if (id === STORE) return { code: `${code}\naside.fetch = () => import('${ID}');\n`, map: null };
      if (!ROOMS.some((room) => id.startsWith(room)) || !id.endsWith('/register.ts')) return null;
      return { code: putAside(code, id, aside), map: null };
    },
  };
};

/** Only what is named nowhere else in the file: whatever else it does, it does from the start. */
function putAside(code: string, id: string, aside: Map<string, string>): string {
  const making = code.includes('\naddKind(') ? TAB : DIALOG;
  const made = new Set([...code.matchAll(making)].map(([, , name]) => name!));
  const others = code.replace(IMPORT, '').replace(making, '');
  const isLate = (name: string) => made.has(name) && !new RegExp(`\\b${name}\\b`).test(others);
  const late = new Set<string>();
  const rest = code.replace(IMPORT, (line, list: string, file: string) => {
    const names = list.split(', ');
    if (!names.every(isLate)) return line;
    for (const name of names) {
      late.add(name);
      aside.set(name, resolve(dirname(id), file));
    }
    return '';
  });
  if (!late.size) return code;
  const lazy = rest.replace(making, (all, start: string, name: string) =>
    late.has(name) ? `${start}pages.${name} && new pages.${name}(` : all,
  );
  return `import { pages } from '${STORE}';\n${lazy}`;
}
