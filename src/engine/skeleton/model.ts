import {
  AtlasAttachmentLoader,
  type SkeletonData,
  SkeletonJson,
  SpineTexture,
  TextureAtlas,
} from '@esotericsoftware/spine-pixi-v8';
import type { Texture } from 'pixi.js';
import { AssetCache, fetchJson, fetchText, fetchTexture } from '../assets';

/** What all figures of one kind share. */
export interface Model {
  data: SkeletonData;
  pages: readonly Texture[];
}

/** By the address of their files without the endings; what follows a question mark is kept for all of them. */
export const models = new AssetCache(fetchModel, ({ pages }) => dispose(pages));

async function fetchModel(address: string, signal: AbortSignal): Promise<Model> {
  const [path = '', query] = address.split('?');
  const fileAt = (file: string) => (query ? `${file}?${query}` : file);
  const [json, text] = await Promise.all([
    fetchJson(fileAt(`${path}.json`), signal),
    fetchText(fileAt(`${path}.atlas`), signal),
  ]);
  const atlas = new TextureAtlas(text);
  const data = new SkeletonJson(new AtlasAttachmentLoader(atlas)).readSkeletonData(json);
  const folder = path.slice(0, path.lastIndexOf('/') + 1);
  const pages = await fetchAll(
    atlas.pages.map(({ name }) => fileAt(folder + name)),
    signal,
  );
  for (const [i, page] of atlas.pages.entries()) page.setTexture(SpineTexture.from(pages[i]!.source));
  return { data, pages };
}

/** All or none. */
async function fetchAll(addresses: readonly string[], signal: AbortSignal): Promise<Texture[]> {
  const answers = await Promise.allSettled(addresses.map((address) => fetchTexture(address, signal)));
  const pages = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : []));
  const failed = answers.find((answer) => answer.status === 'rejected');
  if (!failed) return pages;
  dispose(pages);
  throw failed.reason;
}

function dispose(pages: readonly Texture[]): void {
  for (const page of pages) page.destroy(true);
}
