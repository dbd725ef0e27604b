import { GlobalData } from '../../core/record/global-data';
import type { AssetHold } from '../../engine/pictures/assets';
import { SpineDataManager } from '../../ui/model/spine-data-manager';
import type { LearnedSkill } from '../skills/learned-skill';

let heldModels: readonly AssetHold[] = [];

/** Keeps the effect models of all learned skills loaded: a model loaded on its first cast would be shown too late. */
export function preloadLearnedEffects(): void {
  const skills = Object.values(GlobalData.playerData.skillInfo) as LearnedSkill[];
  const entries = skills.flatMap(({ model }) =>
    [model.selfEffect, model.bulletEffect, model.areaEffect, model.hitEffect].flatMap((list) => list ?? []),
  );
  const before = heldModels;
  heldModels = [...new Set(entries.map(([effectId]) => `effect/${effectId}`))].map((path) =>
    SpineDataManager.loadSpine(path),
  );
  for (const hold of before) hold.release();
}
