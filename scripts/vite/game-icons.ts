/// <reference path="./virtual.d.ts" />
import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import type { Plugin } from 'vite';

const ID = 'virtual:game-icons';

/** Serves `virtual:game-icons`: the path data of the named shapes, and of no others. */
export const gameIcons = (names: Iterable<string>): Plugin => ({
  name: 'game-icons',
  resolveId: (id) => (id === ID ? `\0${ID}` : null),
  load(id) {
    if (id !== `\0${ID}`) return null;
    const file = createRequire(import.meta.url).resolve('@iconify-json/game-icons/icons.json');
    const { icons } = JSON.parse(readFileSync(file, 'utf8')) as { icons: Record<string, { body: string }> };
    const shapes = [...new Set(names)].sort().map((name) => {
      const d = icons[name]?.body.match(/ d="([^"]+)"/)?.[1];
      if (!d) this.error(`game-icons has no "${name}"`);
      return [name, d];
    });
    return `export default ${JSON.stringify(Object.fromEntries(shapes))}`;
  },
});
