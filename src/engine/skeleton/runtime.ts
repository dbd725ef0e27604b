import {
  AtlasAttachmentLoader,
  type SkeletonData,
  SkeletonJson,
  SpineTexture,
  TextureAtlas,
} from '@esotericsoftware/spine-pixi-v8';
import type { Texture } from 'pixi.js';

export { Figure } from './figure';

/** What stands in a model's files, and the names of its pages. */
export function readModel(json: unknown, text: string): { data: SkeletonData; names: string[]; paint: Paint } {
  const atlas = new TextureAtlas(text);
  const data = new SkeletonJson(new AtlasAttachmentLoader(atlas)).readSkeletonData(json);
  return {
    data,
    names: atlas.pages.map(({ name }) => name),
    paint: (pages) => {
      for (const [i, page] of atlas.pages.entries()) page.setTexture(SpineTexture.from(pages[i]!.source));
    },
  };
}

/** Gives the model its pages, in the order of their names. */
type Paint = (pages: readonly Texture[]) => void;
