import {
  AtlasAttachmentLoader,
  type SkeletonData,
  SkeletonJson,
  SpineTexture,
  TextureAtlas,
} from '@esotericsoftware/spine-pixi-v8';
import type { Texture } from 'pixi.js';
import { AssetCache, fetchJson, fetchText, fetchTexture } from '../pictures/assets';
import { turnOf } from './turns';

/** What all figures of one kind share. */
export interface Model {
  data: SkeletonData;
  pages: readonly Texture[];
}

/** By the address of their files without the endings; what follows a question mark is kept for all of them. */
export const models = new AssetCache(fetchModel, ({ pages }) => {
  for (const page of pages) page.destroy(true);
});

async function fetchModel(address: string, signal: AbortSignal): Promise<Model> {
  const turn = turnOf(address);
  if (turn) await turn;
  const [path = '', query] = address.split('?');
  const fileAt = (file: string) => (query ? `${file}?${query}` : file);
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  const fetched = new Map<string, Promise<Texture>>();
  const request = new AbortController();
  const end = () => request.abort();
  signal.addEventListener('abort', end);
  const fetchPage = (name: string) => {
    const page = fetched.get(name) ?? fetchTexture(fileAt(folder + name), request.signal);
    fetched.set(name, page);
    page.catch(() => {});
    return page;
  };
  // Nearly every model has one page with its own name, which needn't wait until the atlas has told it.
  fetchPage(`${path.slice(folder.length)}.png`);
  let pages: readonly Texture[] = [];
  try {
    const [json, text] = await Promise.all([
      fetchJson(fileAt(`${path}.json`), request.signal),
      fetchText(fileAt(`${path}.atlas`), request.signal),
    ]);
    const atlas = new TextureAtlas(text);
    const data = new SkeletonJson(new AtlasAttachmentLoader(atlas)).readSkeletonData(json);
    pages = await Promise.all(atlas.pages.map(({ name }) => fetchPage(name)));
    for (const [i, page] of atlas.pages.entries()) page.setTexture(SpineTexture.from(pages[i]!.source));
    return { data, pages };
  } finally {
    signal.removeEventListener('abort', end);
    // One file that can't be had makes the others useless.
    end();
    for (const page of fetched.values()) {
      page.then(
        (texture) => pages.includes(texture) || texture.destroy(true),
        () => {},
      );
    }
  }
}
