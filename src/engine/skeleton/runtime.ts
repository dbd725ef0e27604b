import {
  AtlasAttachmentLoader,
  type SkeletonData,
  SkeletonJson,
  SpineTexture,
  TextureAtlas,
} from '@esotericsoftware/spine-pixi-v8';
import type { Texture } from 'pixi.js';

export { Figure } from './figure';

/** Reads the files of a model. `names` are the files of its pages. */
export function readModel(json: unknown, text: string): { data: SkeletonData; names: string[]; paint: SetTextures } {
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

/** Gives the model its textures, in the order of `names`. */
type SetTextures = (pages: readonly Texture[]) => void;
