import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { deserialize, serialize } from 'node:v8';
import type { Files } from './artists.ts';

const root = fileURLToPath(new URL('../..', import.meta.url));
const shelf = join(root, '.cache', 'content');

/** All code that has a say in what content looks and sounds like. */
const CODE = ['sandbox/art', 'sandbox/sounds', 'sandbox/content', 'src/ui/kit'];

const sha1 = (text: string): string => createHash('sha1').update(text).digest('hex');

/** Changes whenever that code does. */
function readVersion(): string {
  const version = createHash('sha1');
  for (const folder of CODE) {
    const files = readdirSync(join(root, folder), { recursive: true, encoding: 'utf8' });
    for (const file of files.filter((name) => /(?<!\.test)\.tsx?$/.test(name)).sort()) {
      version.update(file).update(readFileSync(join(root, folder, file)));
    }
  }
  return version.digest('hex').slice(0, 16);
}

/** Keeps what was drawn, in memory and on disk. */
export class Store {
  private readonly version = readVersion();
  private readonly folder = join(shelf, this.version);
  private readonly known = new Map<string, Promise<Files>>();

  /** Forgets what older code has drawn. */
  async open(): Promise<void> {
    await mkdir(this.folder, { recursive: true });
    for (const name of await readdir(shelf)) {
      // Another server with older code may still put something there.
      if (name !== this.version) await rm(join(shelf, name), { recursive: true, force: true }).catch(() => {});
    }
  }

  /** The same name gives the same bytes for as long as the code that draws them is the same. */
  tagOf = (name: string): string => sha1(this.version + name);

  get(name: string, draw: () => Promise<Files>): Promise<Files> {
    const known = this.known.get(name) ?? this.find(name, draw);
    this.known.set(name, known);
    known.catch(() => this.known.delete(name));
    return known;
  }

  private async find(name: string, draw: () => Promise<Files>): Promise<Files> {
    const path = join(this.folder, sha1(name));
    try {
      return deserialize(await readFile(path));
    } catch {
      const files = await draw();
      this.save(path, files).catch((error: Error) => console.error(`Can't keep ${name}: ${error.message}`));
      return files;
    }
  }

  /** Under its name it is whole or not there, whoever reads at the same time. */
  private async save(path: string, files: Files): Promise<void> {
    await mkdir(this.folder, { recursive: true }); // another server with newer code may have cleared it away
    const draft = `${path}.${process.pid}`;
    await writeFile(draft, serialize(files));
    await rename(draft, path);
  }
}
