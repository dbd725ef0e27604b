import { RegionAttachment, type Skeleton, Skin, SpineTexture, TextureRegion } from '@esotericsoftware/spine-pixi-v8';
import type { Texture } from 'pixi.js';

/** Picture that a slot shows in place of its own. */
export type SlotPicture = Texture | 'nothing';

/**
 * Sets the skins of a figure: first the model's own, then those in `names` that it has, then the pictures of single
 * slots.
 */
export function applySkins(
  skeleton: Skeleton,
  names: readonly string[],
  pictures: ReadonlyMap<string, SlotPicture>,
): void {
  const { data } = skeleton;
  const skin = new Skin('worn');
  if (data.defaultSkin) skin.addSkin(data.defaultSkin);
  for (const name of names) {
    const chosen = data.findSkin(name);
    if (chosen) skin.addSkin(chosen);
  }
  for (const [slot, picture] of pictures) replacePicture(skin, data.findSlot(slot)?.index ?? -1, picture);
  skeleton.setSkin(skin);
}

function replacePicture(skin: Skin, slot: number, picture: SlotPicture): void {
  for (const [name, attachment] of Object.entries(skin.attachments[slot] ?? {})) {
    if (!(attachment instanceof RegionAttachment)) continue;
    const repainted = attachment.copy() as RegionAttachment;
    if (picture === 'nothing') repainted.color.a = 0;
    else {
      repainted.sequence.regions.fill(regionOf(picture));
      repainted.updateSequence();
    }
    skin.setAttachment(slot, name, repainted);
  }
}

const spineTextures = new WeakMap<Texture, SpineTexture>();

/** Region of a whole picture, for a slot whose frame it fills. */
function regionOf(picture: Texture): TextureRegion {
  let texture = spineTextures.get(picture);
  if (!texture) {
    texture = SpineTexture.from(picture.source);
    spineTextures.set(picture, texture);
  }
  const { x0, y0, x2, y2 } = picture.uvs;
  const { width, height } = picture;
  return Object.assign(new TextureRegion(), {
    texture,
    u: x0,
    v: y0,
    u2: x2,
    v2: y2,
    width,
    height,
    originalWidth: width,
    originalHeight: height,
  });
}
