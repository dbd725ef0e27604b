import { readdir } from 'node:fs/promises';

/**
 * Imports every file in a folder and its subfolders, except tests and their helpers: a new feature only has to add its
 * file.
 */
export async function loadFolder(name: string): Promise<void> {
  const folder = new URL(`${name}/`, import.meta.url);
  const files = (await readdir(folder, { recursive: true })).map((file) => file.replaceAll('\\', '/'));
  for (const file of files.sort()) {
    if (!/(?<!\.test)\.ts$/.test(file) || /(^|\/)testing\//.test(file)) continue;
    // Vite recognises modules that it has loaded before by this relative path.
    const path = `./${name}/${file}`;
    await import(/* @vite-ignore */ path);
  }
}
