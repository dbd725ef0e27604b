import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { deserialize, serialize } from 'node:v8';
import type { Files } from './artists.ts';

/** Bytes. */
const MOST = 1_000_000_000;

/** Keeps what was drawn on disk, for as long as there is room; then the longest unused gives way. */
export class Store {
  /** What is being drawn or read. */
  private readonly underWay = new Map<string, Promise<Files>>();
  /** The sizes of all that is kept, the longest unused first. */
  private readonly sizes = new Map<string, number>();
  private total = 0;

  constructor(
    private readonly folder = fileURLToPath(new URL('../../.cache/content/', import.meta.url)),
    private readonly most = MOST,
  ) {}

  /** Finds what earlier servers have left, and forgets what is out of date. */
  async open(isUpToDate: (key: string) => boolean): Promise<void> {
    await mkdir(this.folder, { recursive: true });
    const kept: { key: string; size: number; mtimeMs: number }[] = [];
    const look = async (key: string) => {
      // Other servers may clear up at the same time.
      const { size, mtimeMs } = await stat(this.folder + key).catch(() => ({ size: 0, mtimeMs: 0 }));
      if (isUpToDate(key)) kept.push({ key, size, mtimeMs });
      else await rm(this.folder + key, { recursive: true, force: true }).catch(() => {});
    };
    await Promise.all((await readdir(this.folder)).map(look));
    for (const { key, size } of kept.sort((a, b) => a.mtimeMs - b.mtimeMs)) this.note(key, size);
  }

  get(key: string, draw: () => Promise<Files>): Promise<Files> {
    const known = this.underWay.get(key);
    if (known) return known;
    const files = this.find(key, draw).finally(() => this.underWay.delete(key));
    this.underWay.set(key, files);
    return files;
  }

  private async find(key: string, draw: () => Promise<Files>): Promise<Files> {
    const path = this.folder + key;
    try {
      const files: Files = deserialize(await readFile(path));
      this.note(key, this.sizes.get(key) ?? 0);
      await utimes(path, new Date(), new Date()).catch(() => {});
      return files;
    } catch {
      const files = await draw();
      await this.save(key, serialize(files)).catch((error: Error) =>
        console.error(`Can't keep ${key}:`, error.message),
      );
      return files;
    }
  }

  /** Under its name it is whole or not there, whoever reads at the same time. */
  private async save(key: string, bytes: Buffer): Promise<void> {
    const draft = `${this.folder}${key}.${process.pid}`;
    await writeFile(draft, bytes);
    await rename(draft, this.folder + key);
    this.note(key, bytes.length);
    for (const [oldest, size] of this.sizes) {
      if (this.total <= this.most) break;
      this.total -= size;
      this.sizes.delete(oldest);
      await rm(this.folder + oldest, { force: true });
    }
  }

  /** It is the one that was used last. */
  private note(key: string, size: number): void {
    this.total += size - (this.sizes.get(key) ?? 0);
    this.sizes.delete(key);
    this.sizes.set(key, size);
  }
}
