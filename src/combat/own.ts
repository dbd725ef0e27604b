import { ThingType } from '../core/constants/codes';
import { GlobalData } from '../core/record/global-data';
import type { Thing } from '../world/things/thing';
import { ThingManager } from '../world/things/thing-manager';

/** The player's character, while he is in the world. */
export const ownPlayer = (): Thing | undefined => ThingManager.instance.setOf()?.own;

/** Whom the player has chosen, as long as he is there. */
export const ownTarget = (): Thing | undefined => ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '');

/** He has chosen a monster that lives. */
export function hasPrey(): boolean {
  const target = ownTarget();
  return !!target?.isValid && !target.isDead() && target.type === ThingType.THING_MONSTER;
}
