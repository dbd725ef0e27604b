/// <reference path="./virtual.d.ts" />
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import svgpath from 'svgpath';
import type { Plugin } from 'vite';

const ID = 'virtual:game-icons';
/** Where icons are named, one `name: ['shape', 'material']` to a line. */
const LISTS = /\/src\/.*\/(icons|icon-names|icons-in-game)\.ts$/;
const ROW = /: \['([a-z0-9-]+)', '/g;

let set: Record<string, { body: string }> | undefined;

function outlineOf(shape: string): string | undefined {
  const file = createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json');
  set ??= (JSON.parse(readFileSync(file, 'utf8')) as { icons: Record<string, { body: string }> }).icons;
  const path = set[shape]?.body.match(/ d="([^"]+)"/)?.[1];
  // Whole numbers travel in half as many bytes.
  return path && svgpath(path).rel().round(0).toString();
}

/** Each list of icons brings along the path data of its shapes, and of no others. */
export const gameIcons = (): Plugin => ({
  name: 'game-icons',
  enforce: 'pre',
  resolveId: (id) => (id === ID ? `\0${ID}` : null),
  load: (id) => (id === `\0${ID}` ? 'export default {}' : null),
  transform(code, id) {
    // What was built has them already.
    if (id.startsWith('\0')) return null;
    if (!LISTS.test(id.split('?')[0]!)) {
      if (code.includes('= addIcons(')) this.error('Icons stand in an icons.ts: elsewhere they would have no shapes.');
      return null;
    }
    const names = [...new Set([...code.matchAll(ROW)].map(([, name]) => name!))];
    if (!names.length) return null;
    const shapes = names.map((name) => [name, outlineOf(name) ?? this.error(`game-icons has no "${name}"`)]);
    const more = `import gameIcons from '${ID}';\nObject.assign(gameIcons, ${JSON.stringify(Object.fromEntries(shapes))});\n`;
    return { code: `${code}\n${more}`, map: null };
  },
});
