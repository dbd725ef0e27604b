/*
 * Picks the effects that an entity shows when a buff begins or ends, and leaves the playing to two
 * effect classes. A beam needs a living partner; the other effects play on the entity itself. The
 * buff manager calls both functions after it has changed `buffData`, and only for buffs whose
 * `EFFECT` flag is above 0.
 */
import { DIR, ThingType } from '../../core/constants/codes';
import { NET_ATT } from '../../core/record/net-att';
import type { Buff } from '../../world/things/buff';
import type { Thing } from '../../world/things/thing';
import { ThingManager } from '../../world/things/thing-manager';
import { BuffDragEffect } from './buff-drag-effect';
import { BuffSelfEffect } from './buff-self-effect';

interface BuffOwner {
  thing: Thing;
  isArena?: boolean;
}

const EFFECT_TYPE_BEAM = 1;

/** Shows the effects of a buff that has begun. */
export function showBuffStart(
  { thing, isArena = false }: BuffOwner,
  buff: Buff,
  levelId: string,
  releaserId: string,
): void {
  const { effectType, buffEffect, hitEffect } = buff.model;
  if (!buffEffect.length) return;
  if (effectType === EFFECT_TYPE_BEAM) {
    const otherId = beamPartnerId(thing, releaserId);
    const other = otherId ? ThingManager.instance.getThing(otherId, isArena) : undefined;
    if (other?.isValid && !other.isDead()) {
      BuffDragEffect.play(thing.id, levelId, buff, buffEffect, DIR.DIR_RIGHT, other, undefined, isArena);
    }
    // Without a partner, a beam buff shows nothing; it doesn't fall back to an effect on the
    // entity.
    return;
  }
  // If somebody else cast the buff, `hitEffect` is played, unless it is empty. In all other cases
  // it is `buffEffect`.
  const isHit = releaserId !== thing.id && hitEffect.length > 0;
  const list = isHit ? hitEffect : buffEffect;
  BuffSelfEffect.playBuffEff(thing.id, levelId, buff, list, undefined, false, undefined, isArena);
}

export function showBuffEnd({ thing, isArena = false }: BuffOwner, buff: Buff): void {
  // This reaches a beam as well, since that is kept under the same id.
  thing.removeBuffEff(buff.model.id);
  BuffSelfEffect.playBuffEff(thing.id, '', buff, buff.model.removeEffect, undefined, true, undefined, isArena);
}

/**
 * Returns the id of the entity at the other end of a buff's beam: the owner of a pet, or the caster of a monster's
 * buff.
 */
function beamPartnerId(thing: Thing, releaserId: string): string {
  if (thing.type === ThingType.THING_FOLLOWER) return thing.getData().getString(NET_ATT.net_owner_id);
  return thing.type === ThingType.THING_MONSTER ? releaserId : '';
}
