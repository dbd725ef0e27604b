import { readdir } from 'node:fs/promises';

/** Loads every file of a folder, so that a feature's own file is all it takes to add what it answers. */
export async function loadFolder(name: string): Promise<void> {
  const folder = new URL(`${name}/`, import.meta.url);
  for (const file of await readdir(folder)) {
    if (/(?<!\.test)\.ts$/.test(file)) await import(new URL(file, folder).href);
  }
}
