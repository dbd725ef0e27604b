import { mkdir, readdir, readFile, rename, rm, stat, utimes, writeFile } from 'node:fs/promises';
import { fileURLToPath } from 'node:url';
import { deserialize, serialize } from 'node:v8';
import type { DrawnFiles } from './artists.ts';

/** Maximum size of the cache in bytes. */
const MAX_CACHE_BYTES = 1_000_000_000;

/** Disk cache for drawings. When it is full, the drawings that weren't used for the longest time are deleted. */
export class Store {
  /** Drawings that are being drawn or read, by cache key. */
  private readonly underWay = new Map<string, Promise<DrawnFiles>>();
  /** Sizes of all cached drawings in bytes, by cache key. The longest unused drawing comes first. */
  private readonly sizes = new Map<string, number>();
  private total = 0;

  constructor(
    private readonly folder = fileURLToPath(new URL('../../.cache/content/', import.meta.url)),
    private readonly most = MAX_CACHE_BYTES,
  ) {}

  /** Lists the drawings that earlier servers have cached, and deletes those that are out of date. */
  async open(isUpToDate: (key: string) => boolean): Promise<void> {
    await mkdir(this.folder, { recursive: true });
    const kept: { key: string; size: number; mtimeMs: number }[] = [];
    const look = async (key: string) => {
      // Other servers may delete files at the same time.
      const { size, mtimeMs } = await stat(this.folder + key).catch(() => ({ size: 0, mtimeMs: 0 }));
      if (isUpToDate(key)) kept.push({ key, size, mtimeMs });
      else await rm(this.folder + key, { recursive: true, force: true }).catch(() => {});
    };
    await Promise.all((await readdir(this.folder)).map(look));
    for (const { key, size } of kept.sort((a, b) => a.mtimeMs - b.mtimeMs)) this.markUsed(key, size);
  }

  get(key: string, draw: () => Promise<DrawnFiles>): Promise<DrawnFiles> {
    const known = this.underWay.get(key);
    if (known) return known;
    const files = this.find(key, draw).finally(() => this.underWay.delete(key));
    this.underWay.set(key, files);
    return files;
  }

  private async find(key: string, draw: () => Promise<DrawnFiles>): Promise<DrawnFiles> {
    const path = this.folder + key;
    try {
      const files: DrawnFiles = deserialize(await readFile(path));
      this.markUsed(key, this.sizes.get(key) ?? 0);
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

  /** Writes a draft and renames it, so that other servers never read half a file. */
  private async save(key: string, bytes: Buffer): Promise<void> {
    const draft = `${this.folder}${key}.${process.pid}`;
    await writeFile(draft, bytes);
    await rename(draft, this.folder + key);
    this.markUsed(key, bytes.length);
    for (const [oldest, size] of this.sizes) {
      if (this.total <= this.most) break;
      this.total -= size;
      this.sizes.delete(oldest);
      await rm(this.folder + oldest, { force: true });
    }
  }

  /** Marks a drawing as the last one used, and adds its size to the total. */
  private markUsed(key: string, size: number): void {
    this.total += size - (this.sizes.get(key) ?? 0);
    this.sizes.delete(key);
    this.sizes.set(key, size);
  }
}
