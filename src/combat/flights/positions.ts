import { type Point, ThingUtils } from '../../world/geometry/thing-utils';
import { Thing } from '../../world/things/thing';

/** Bones from which models shoot, on the weapon or in the mouth. The first one that a model has is used. */
const SHOOTING_BONES = ['jiankongzhidian', 'releasepoint', 'ren_kongzhidian'];

export const chestPosition = (thing: Thing): Point => {
  const { x, y } = ThingUtils.getRelPosOffset(thing);
  return { x: thing.node.x + x, y: thing.node.y + y };
};

/** Point from which an entity shoots and casts. */
export function handPosition(thing: Thing): Point {
  const { skeleton } = thing.spineComp;
  const bone = SHOOTING_BONES.find((name) => skeleton.findBone(name));
  const place = bone && skeleton.bonePosition(bone);
  if (!place) return chestPosition(thing);
  const { x, y } = thing.home.scene.thingNode.toLocal(place);
  return { x, y };
}

export const feetPosition = (to: Thing | Point): Point => {
  const { x, y } = to instanceof Thing ? to.node : to;
  return { x, y };
};
