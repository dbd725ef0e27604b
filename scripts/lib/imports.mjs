import { posix } from 'node:path';

/** Imports point from a later folder of this list to an earlier one, or stay in the same. */
const FOLDERS = `proto
  src/engine src/core src/ui src/net src/login src/world src/combat src/hud src/items src/growth
  src/dungeon src/team src/social src/pvp src/commerce src/app
  sandbox e2e gallery bench`.split(/\s+/);

const DRAWING = /^(pixi\.js|@pixi\/|yoga-layout|@esotericsoftware\/|@tweenjs\/)/;
const MAY_DRAW = /^(src\/engine|src\/ui\/kit|e2e|gallery|bench)\/|\/testing\/|\.test\.tsx?$/;

/** The formatter sees to it that every import looks like this. */
const IMPORT = /^(?:import|export)( type)? (?:[^'";]*from )?'([^']+)'|\bimport\('([^']+)'\)/gm;

/** What is wrong with the imports of these files, which are given as texts by path. */
export function checkImports(files) {
  const imports = Object.keys(files).flatMap((file) => importsOf(file, files));
  const needsOf = follow(imports.filter(({ isType }) => !isType));

  return imports.flatMap(({ file, target, isType }) => {
    if (levelOf(file) < levelOf(target)) return `${file} imports ${target}, which lies above it`;

    const mayDraw = MAY_DRAW.test(file);
    if (!mayDraw && DRAWING.test(target)) return `${file} imports ${target}: only src/engine/ and src/ui/kit/ may`;
    if (isType) return [];

    if (!mayDraw && file.startsWith('sandbox/') && target.startsWith('src/')) {
      const drawing = needsOf(target).find((need) => DRAWING.test(need));
      if (drawing) return `${file} imports ${target}, which needs ${drawing}`;
    }
    // Every circle has an import that goes back in the alphabet: it stands for all.
    if (file >= target && needsOf(target).includes(file)) return `${file} and ${target} need each other`;
    return [];
  });
}

const levelOf = (file) => FOLDERS.findIndex((folder) => file.startsWith(`${folder}/`));

const importsOf = (file, files) =>
  [...files[file].matchAll(IMPORT)].map(([, isType, fixed, dynamic]) => ({
    file,
    target: resolve(fixed ?? dynamic, file, files),
    isType: Boolean(isType),
  }));

/** The path of the imported file, or the name of the package. */
function resolve(name, file, files) {
  const path = name.startsWith('.') ? posix.join(file, '..', name) : name.replace('#engine/', 'src/engine/');
  return ['', '.ts', '.tsx', '/index.ts'].map((end) => path + end).find((path) => path in files) ?? name;
}

/** Answers for a file with all that it imports, straight or through others. */
function follow(imports) {
  const targets = {};
  for (const { file, target } of imports) targets[file] = [...(targets[file] ?? []), target];
  return (file) => {
    const needs = new Set(targets[file]);
    // The loop also visits what is added on the way.
    for (const need of needs) for (const next of targets[need] ?? []) needs.add(next);
    return [...needs];
  };
}
