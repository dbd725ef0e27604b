import { GlobalData } from '../../core/record/global-data';
import type { Hold } from '../../engine/pictures/assets';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import type { LearnedSkill } from '../skills/learned-skill';

let held: readonly Hold[] = [];

/** The models of all that the character can cast: one that has yet to be fetched comes when the blow has fallen. */
export function holdLearnedEffects(): void {
  const skills = Object.values(GlobalData.playerData.skillInfo) as LearnedSkill[];
  const entries = skills.flatMap(({ model }) =>
    [model.selfEffect, model.bulletEffect, model.areaEffect, model.hitEffect].flatMap((list) => list ?? []),
  );
  const before = held;
  held = [...new Set(entries.map(([effectId]) => `effect/${effectId}`))].map((path) =>
    SpineDataManager.loadSpine(path),
  );
  for (const hold of before) hold.release();
}
