/*
 * Tests checkImports on small trees of files held in memory. Each case adds its files to a correct
 * base tree and names the exact messages expected, so an additional fault fails it as well.
 */
import { expect, test } from 'vitest';
import { checkImports } from './imports.mjs';

/**
 * Covers the alias #engine/, an import over several lines and paths without an ending. The shop
 * reaches prices.ts, whose import of the engine is only a type, so it doesn't count as needing
 * pixi.js.
 */
const tree = {
  'src/engine/node.ts': "import { Container } from 'pixi.js';",
  'src/items/prices.ts': "import type { Node } from '../engine/node';",
  'src/items/bag.tsx': "import { Node } from '#engine/node';\nimport {\n  price,\n} from './prices';",
  'sandbox/shop.ts': "import { price } from '../src/items/prices.ts';",
};

test.each([
  ['nothing in correct files', {}, []],
  [
    'an import from a higher module, even if only of a type',
    { 'src/hud/main.ts': "import type { Bag } from '../items/bag';" },
    ['src/hud/main.ts imports src/items/bag.tsx, which lies above it'],
  ],
  [
    'a drawing package outside the engine',
    { 'src/items/gem.ts': "export * from 'pixi.js';", 'src/items/gem.test.ts': "import { Text } from 'pixi.js';" },
    ['src/items/gem.ts imports pixi.js: only src/engine/ and src/ui/kit/ may'],
  ],
  [
    'a dynamic import of a screen in the sandbox',
    { 'sandbox/bank.ts': "const bag = () => import('../src/items/bag');" },
    ['sandbox/bank.ts imports src/items/bag.tsx, which needs pixi.js'],
  ],
  [
    'a cycle of three files, but not one of types',
    {
      'src/core/a.ts': "import { b } from './b';",
      'src/core/b.ts': "import './c';\nimport type { a } from './a';",
      'src/core/c.ts': "export { a } from './a';",
    },
    ['src/core/c.ts and src/core/a.ts need each other'],
  ],
  [
    'an import of the gallery in the game',
    { 'gallery/items.ts': '', 'src/app/main.ts': "import { items } from '../../gallery/items';" },
    ['src/app/main.ts imports gallery/items.ts, which lies above it'],
  ],
])('finds %s', (_, files, faults) => {
  // The files of a case come last and would replace base files with the same path.
  expect(checkImports({ ...tree, ...files })).toEqual(faults);
});
