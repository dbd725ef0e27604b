import type { SkeletonData } from '@esotericsoftware/spine-pixi-v8';
import type { Texture } from 'pixi.js';
import { AssetCache, type DownloadOptions, fetchJson, fetchText, fetchTexture } from '../pictures/assets';
import type { Figure } from './figure';
import { waitForTurn } from './model-queue';

/**
 * Loads the code that draws figures together with the first model. It would make the code of the title screen, which
 * shows no figure, a tenth larger.
 */
const loadRuntime = () => import('./runtime');

/** Loaded files of a model, which all figures with that model share. */
export interface Model {
  data: SkeletonData;
  pages: readonly Texture[];
  Figure: typeof Figure;
}

/**
 * Cache of the models, by the address of their files without the endings. A query after a question mark is added to the
 * address of each file.
 */
export const models = new AssetCache(fetchModel, ({ pages }) => {
  for (const page of pages) page.destroy(true);
});

async function fetchModel(address: string, signal: AbortSignal, patience?: DownloadOptions): Promise<Model> {
  const turn = waitForTurn(address);
  if (turn) await turn;
  const [path = '', query] = address.split('?');
  const fileAt = (file: string) => (query ? `${file}?${query}` : file);
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  const fetched = new Map<string, Promise<Texture>>();
  const request = new AbortController();
  const end = () => request.abort();
  signal.addEventListener('abort', end);
  const fetchPage = (name: string) => {
    const page = fetched.get(name) ?? fetchTexture(fileAt(folder + name), request.signal, patience);
    fetched.set(name, page);
    page.catch(() => {});
    return page;
  };
  // Nearly every model has one page with the model's own name. Its download doesn't wait for the atlas, which lists the
  // pages.
  fetchPage(`${path.slice(folder.length)}.png`);
  let pages: readonly Texture[] = [];
  try {
    const [json, text, { Figure, readModel }] = await Promise.all([
      fetchJson(fileAt(`${path}.json`), request.signal, patience),
      fetchText(fileAt(`${path}.atlas`), request.signal, patience),
      loadRuntime(),
    ]);
    const { data, names, paint } = readModel(json, text);
    pages = await Promise.all(names.map(fetchPage));
    paint(pages);
    return { data, pages, Figure };
  } finally {
    signal.removeEventListener('abort', end);
    // If one file fails, the others are useless.
    end();
    for (const page of fetched.values()) {
      page.then(
        (texture) => pages.includes(texture) || texture.destroy(true),
        () => {},
      );
    }
  }
}
