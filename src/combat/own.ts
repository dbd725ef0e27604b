import { PK_RELATION, ThingType, VOCATION } from '../core/constants/codes';
import { GlobalData } from '../core/record/global-data';
import { NET_ATT } from '../core/record/net-att';
import { worldServices } from '../world/services';
import { PlateDetail } from '../world/things/head';
import { hasBossPanel } from '../world/things/target-info';
import type { Thing } from '../world/things/thing';
import { PLAYER_KINDS, ThingManager } from '../world/things/thing-manager';

const CASTER_CLASSES: readonly number[] = [VOCATION.MAGE, VOCATION.PRIEST];

/** The player's character; `undefined` while he isn't on a map. */
export const ownPlayer = (): Thing | undefined => ThingManager.instance.setOf()?.own;

/** The player's selected target; `undefined` without one, or if it is out of sight. */
export const ownTarget = (): Thing | undefined => ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '');

/**
 * Whether the character is a mage or a priest. They only cast skills: their base attack isn't worth walking up to a
 * target.
 */
export const isCaster = (): boolean => CASTER_CLASSES.includes(GlobalData.playerData.vocation);

/** Relation of an entity to the player: a `PK_RELATION`. */
export const relationOf = (thing: Thing): number => thing.getData().getNumber(NET_ATT.net_pk_relation);

export const isEnemy = (thing: Thing): boolean => relationOf(thing) === PK_RELATION.ENEMY;

/** Whether an entity follows the player or was summoned by him. */
export const isOwnFollower = (thing: Thing): boolean =>
  thing.getData().getString(NET_ATT.net_owner_id) === GlobalData.selfId;

/**
 * Whether the hits of an attacker move a target. In a raid, only the player's own hits move a boss: those of thirty
 * players would never let it stand still.
 */
export const reactsToHitsOf = (thing: Thing, attacker: Thing): boolean =>
  attacker.isOwn || !worldServices.ownRaidTeam() || !hasBossPanel(thing.getData());

/**
 * Whether an entity belongs to another team of the same raid. Texts and numbers of thirty players would hide the fight.
 */
export function isInOtherRaidTeam({ id, type, isArena }: Thing): boolean {
  const team = !isArena && PLAYER_KINDS.includes(type) ? worldServices.ownRaidTeam() : undefined;
  return !!team && !team.has(id);
}

/** Whether there is no room for the name of an entity. Other texts about it aren't shown either then. */
export const hasNoRoomForName = ({ mHead, isArena }: Thing): boolean =>
  !isArena && !!mHead && mHead.detail < PlateDetail.name;

/** Whether the player's target is a living monster. */
export function hasMonsterTarget(): boolean {
  const target = ownTarget();
  return !!target?.isValid && !target.isDead() && target.type === ThingType.THING_MONSTER;
}
