import { DIR, ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Buff } from '../../world/things/buff';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { BuffDragEffect } from './buff-drag-effect';
import { BuffSelfEffect } from './buff-self-effect';

interface Owner {
  thing: Thing;
  isArena?: boolean;
}

const BEAM = 1;

/** What is seen of a buff as long as it lasts. */
export function showBeginning(
  { thing, isArena = false }: Owner,
  buff: Buff,
  levelId: string,
  releaserId: string,
): void {
  const { effectType, buffEffect, hitEffect } = buff.model;
  if (!buffEffect.length) return;
  if (effectType === BEAM) {
    const otherId = tiedTo(thing, releaserId);
    const other = otherId ? ThingManager.instance.getThing(otherId, isArena) : undefined;
    if (other?.isValid && !other.isDead()) {
      BuffDragEffect.play(thing.id, levelId, buff, buffEffect, DIR.DIR_RIGHT, other, undefined, isArena);
    }
    return;
  }
  const isHit = releaserId !== thing.id && hitEffect.length > 0;
  const list = isHit ? hitEffect : buffEffect;
  BuffSelfEffect.playBuffEff(thing.id, levelId, buff, list, undefined, false, undefined, isArena);
}

export function showEnd({ thing, isArena = false }: Owner, buff: Buff): void {
  thing.removeBuffEff(buff.model.id);
  BuffSelfEffect.playBuffEff(thing.id, '', buff, buff.model.removeEffect, undefined, true, undefined, isArena);
}

/** A pet hangs on its owner, a monster on whoever has done it. */
function tiedTo(thing: Thing, releaserId: string): string {
  if (thing.type === ThingType.THING_FOLLOWER) return thing.getData().getString(NET_ATT.net_owner_id);
  return thing.type === ThingType.THING_MONSTER ? releaserId : '';
}
