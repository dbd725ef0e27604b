import { readdir } from 'node:fs/promises';

/**
 * Loads every file in a folder and the folders in it, so that a feature's own file is all it takes to add what it
 * answers. Tests and what is only for them stay out.
 */
export async function loadFolder(name: string): Promise<void> {
  const folder = new URL(`${name}/`, import.meta.url);
  const files = (await readdir(folder, { recursive: true })).map((file) => file.replaceAll('\\', '/'));
  for (const file of files.sort()) {
    if (!/(?<!\.test)\.ts$/.test(file) || /(^|\/)testing\//.test(file)) continue;
    // By this name Vite knows again what it has loaded before.
    const path = `./${name}/${file}`;
    await import(/* @vite-ignore */ path);
  }
}
