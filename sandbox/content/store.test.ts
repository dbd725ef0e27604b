/*
 * Runs the drawing cache and the code hash against real files in a temporary folder that each test
 * gets fresh and loses afterwards. The first test follows which files stay on disk as a small
 * cache fills up and is opened again by a second store. The second test edits source files on disk
 * and compares the hashes before and after.
 */
import { mkdtemp, readdir, rm, utimes, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join, sep } from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { codeHash, importedFile } from './code-version.ts';
import { Store } from './store.ts';

let folder: string;
beforeEach(async () => {
  // The separator at the end is needed because Store and the tests append file names directly to
  // the folder.
  folder = (await mkdtemp(join(tmpdir(), 'vellicorn-'))) + sep;
});
afterEach(() => rm(folder, { recursive: true }));

const picture = async () => ({ png: new Uint8Array(1000) });

test('a drawing is cached until the cache is full or its code changes', async () => {
  const isUpToDate = (key: string) => key.startsWith('new-');
  // Each picture takes slightly more than 1000 bytes once serialized, so three fit into 3500 and a
  // fourth pushes one out.
  const store = new Store(folder, 3500);
  await writeFile(`${folder}old-1`, '');
  await store.open(isUpToDate);
  for (const key of ['new-1', 'new-2', 'new-3']) await store.get(key, picture);
  const draw = vi.fn(picture);
  // Reading new-1 again moves it behind new-2 and new-3, so new-2 is the one that new-4 displaces.
  await store.get('new-1', draw);
  await store.get('new-4', picture);
  expect(draw).not.toHaveBeenCalled();
  expect((await readdir(folder)).sort()).toEqual(['new-1', 'new-3', 'new-4']);

  // A new store knows the order of use only from modification times. With time 0, new-4 becomes
  // the oldest and makes room for new-5.
  await utimes(`${folder}new-4`, 0, 0);
  const next = new Store(folder, 3500);
  await next.open(isUpToDate);
  await next.get('new-5', picture);
  expect((await readdir(folder)).sort()).toEqual(['new-1', 'new-3', 'new-5']);
});

test('the hash of a file changes with the files that it imports, and with no others', async () => {
  const write = (name: string, text: string) => writeFile(folder + name, text);
  await write('main.ts', "import { draw } from './draw.ts';\nimport type { Size } from './size';\n");
  await write('draw.ts', "import './colour';\n");
  await write('colour.ts', 'red');
  const file = importedFile('draw', `${folder}main.ts`);
  const version = codeHash([file]);
  // main.ts imports only a type from size.ts, so this file must not count. colour.ts counts
  // although it is reached only through draw.ts.
  await write('size.ts', 'large');
  expect(codeHash([file])).toBe(version);
  await write('colour.ts', 'blue');
  expect(codeHash([file])).not.toBe(version);
});
