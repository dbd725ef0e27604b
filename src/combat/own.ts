import { PK_RELATION, ThingType, VOCATION } from '../core/constants/codes';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { worldServices } from '../world/services';
import { Room } from '../world/things/head';
import { isLord } from '../world/things/look';
import type { Thing } from '../world/things/thing';
import { PLAYERS, ThingManager } from '../world/things/thing-manager';

const CASTERS: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST];

/** The player's character, while he is in the world. */
export const ownPlayer = (): Thing | undefined => ThingManager.instance.setOf()?.own;

/** Whom the player has chosen, as long as he is there. */
export const ownTarget = (): Thing | undefined => ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '');

/** Mages and priests only cast: their staffs aren't worth the way. */
export const isCaster = (): boolean => CASTERS.includes(GlobalData.playerData.vocation);

/** What the world has found somebody to be to him: a `PK_RELATION`. */
export const relationOf = (thing: Thing): number => thing.getData().getNumber(NET_ATT.net_pk_relation);

export const isEnemy = (thing: Thing): boolean => relationOf(thing) === PK_RELATION.ENEMY;

/** It follows him, or he has summoned it. */
export const isMine = (thing: Thing): boolean => thing.getData().getString(NET_ATT.net_owner_id) === GlobalData.selfId;

/** In a raid a giant shows only the player's own blows: under those of thirty he would never stand still. */
export const isMovedBy = (thing: Thing, attacker: Thing): boolean =>
  attacker.isOwn || !worldServices.ownRaidTeam() || !isLord(thing.getData());

/** In a raid, one of another team: the words and numbers of thirty would hide whom they are about. */
export function isInCrowd({ id, type, isArena }: Thing): boolean {
  const team = !isArena && PLAYERS.includes(type) ? worldServices.ownRaidTeam() : undefined;
  return !!team && !team.has(id);
}

/** Where there is no room for his name, words and numbers of others would only add to the heap. */
export const isNameless = ({ mHead, isArena }: Thing): boolean => !isArena && !!mHead && mHead.room < Room.name;

/** He has chosen a monster that lives. */
export function hasPrey(): boolean {
  const target = ownTarget();
  return !!target?.isValid && !target.isDead() && target.type === ThingType.THING_MONSTER;
}
