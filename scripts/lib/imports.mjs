import { posix } from 'node:path';

/** Folders from the lowest to the highest. A file may import only from its own folder and from lower ones. */
const FOLDERS = `proto
  src/engine src/core src/ui src/net src/login src/world src/combat src/hud src/items src/growth
  src/dungeon src/team src/social src/pvp src/commerce src/app
  sandbox e2e gallery bench`.split(/\s+/);

const DRAWING_PACKAGE = /^(pixi\.js|@pixi\/|yoga-layout|@esotericsoftware\/|@tweenjs\/)/;
const MAY_DRAW = /^(src\/engine|src\/ui\/kit|e2e|gallery|bench)\/|\/testing\/|\.test\.tsx?$/;

/** Matches imports and exports, in the form that the formatter gives them. */
const IMPORT = /^(?:import|export)( type)? (?:[^'";]*from )?'([^']+)'|\bimport\('([^']+)'\)/gm;

/** Returns what is wrong with the imports of these files. `files` holds their texts by path. */
export function checkImports(files) {
  const imports = Object.keys(files).flatMap((file) => importsOf(file, files));
  const needsOf = listDependencies(imports.filter(({ isType }) => !isType));

  return imports.flatMap(({ file, target, isType }) => {
    if (levelOf(file) < levelOf(target)) return `${file} imports ${target}, which lies above it`;

    const mayDraw = MAY_DRAW.test(file);
    if (!mayDraw && DRAWING_PACKAGE.test(target))
      return `${file} imports ${target}: only src/engine/ and src/ui/kit/ may`;
    if (isType) return [];

    if (!mayDraw && file.startsWith('sandbox/') && target.startsWith('src/')) {
      const drawing = needsOf(target).find((need) => DRAWING_PACKAGE.test(need));
      if (drawing) return `${file} imports ${target}, which needs ${drawing}`;
    }
    // Every cycle contains an import of a file that isn't later in the alphabet: only that one is reported.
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

/** Returns the path of the imported file, or the name of the package. */
function resolve(name, file, files) {
  const path = name.startsWith('.') ? posix.join(file, '..', name) : name.replace('#engine/', 'src/engine/');
  return ['', '.ts', '.tsx', '/index.ts'].map((end) => path + end).find((path) => path in files) ?? name;
}

/** Returns a function that lists all files and packages that a file needs, directly or through others. */
function listDependencies(imports) {
  const targets = {};
  for (const { file, target } of imports) targets[file] = [...(targets[file] ?? []), target];
  return (file) => {
    const needs = new Set(targets[file]);
    // The loop also visits what is added to the set while it runs.
    for (const need of needs) for (const next of targets[need] ?? []) needs.add(next);
    return [...needs];
  };
}
