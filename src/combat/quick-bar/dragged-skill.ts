import { make } from '../../engine/make';
import type { Container } from '../../engine/pictures/sprite';
import { Medallion, type SkillPicture } from '../../ui/kit/medallion';

/** Creates the picture of a skill that is dragged. Its middle is at 0, 0. */
export function createDraggedSkill(size: number, skill: SkillPicture | undefined): Container {
  const { node } = make(Medallion, { size, skill });
  node.position.set(-size / 2);
  return node;
}
