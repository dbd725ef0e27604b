/// <reference path="./virtual.d.ts" />
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import svgpath from 'svgpath';
import type { Plugin } from 'vite';

const ID = 'virtual:game-icons';
/** Files with lists of icons. Each line has the form `name: ['shape', 'material']`. */
const ICON_LIST_FILE = /\/src\/.*\/(icons|icon-names|icons-in-game)\.ts$/;
const ICON_ROW = /: \['([a-z0-9-]+)', '/g;

let iconSet: Record<string, { body: string }> | undefined;

function pathOfShape(shape: string): string | undefined {
  const file = createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json');
  iconSet ??= (JSON.parse(readFileSync(file, 'utf8')) as { icons: Record<string, { body: string }> }).icons;
  const path = iconSet[shape]?.body.match(/ d="([^"]+)"/)?.[1];
  // Rounded numbers halve the size.
  return path && svgpath(path).rel().round(0).toString();
}

/** Adds the path data of the listed shapes to each list of icons, so that a build contains no others. */
export const gameIcons = (): Plugin => ({
  name: 'game-icons',
  enforce: 'pre',
  resolveId: (id) => (id === ID ? `\0${ID}` : null),
  load: (id) => (id === `\0${ID}` ? 'export default {}' : null),
  transform(code, id) {
    // Virtual modules contain the shapes already.
    if (id.startsWith('\0')) return null;
    if (!ICON_LIST_FILE.test(id.split('?')[0]!)) {
      if (code.includes('= addIcons(')) this.error('Icons stand in an icons.ts: elsewhere they would have no shapes.');
      return null;
    }
    const names = [...new Set([...code.matchAll(ICON_ROW)].map(([, name]) => name!))];
    if (!names.length) return null;
    const shapes = names.map((name) => [name, pathOfShape(name) ?? this.error(`game-icons has no "${name}"`)]);
    const more = `import gameIcons from '${ID}';\nObject.assign(gameIcons, ${JSON.stringify(Object.fromEntries(shapes))});\n`;
    return { code: `${code}\n${more}`, map: null };
  },
});
