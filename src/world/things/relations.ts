import { DIR, PK_RELATION, ThingType } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import type { NetData } from '../../core/record/net-data';
import { zoneTable } from '../maps/map-tables';
import type { ThingBase } from './thing-base';

const { FRIEND, ENEMY, NEUTRAL, COLLECT } = PK_RELATION;
const BATTLEGROUND_TYPE = 14;
/** Names of groups that don't stand for a side. */
const GROUPS_WITHOUT_SIDE: readonly string[] = ['', '0', 'p', 'wudi_g'];

/** Whether a group stands for a side. */
export const haveGroup = (group: string): boolean => !GROUPS_WITHOUT_SIDE.includes(group.toLowerCase());

/** Whether an entity is a partner that the player has brought along. */
export function isOwnPartner(bag: NetData): boolean {
  const master = bag.getString(NET_ATT.net_masterName);
  return master !== '' && GameUtils.getRealName(master) === GlobalData.playerData.name;
}

/** Value of `net_arena_fenzu` for the side on the right. */
const RIGHT_ARENA_SIDE = 'p2';

/** Whether a fighter in an arena belongs to the right side, and looks to the left. */
export const isOpponent = (bag: NetData): boolean => bag.getString(NET_ATT.net_arena_fenzu) === RIGHT_ARENA_SIDE;

export function setArenaSide(bag: NetData, isRight: boolean): void {
  bag.setValue(NET_ATT.net_arena_fenzu, isRight ? RIGHT_ARENA_SIDE : 'p1');
  bag.setValue(NET_ATT.net_dir, isRight ? DIR.DIR_LEFT : DIR.DIR_RIGHT);
}

/** Relation of an entity to the player, one of `PK_RELATION`. */
export function relationOf(thing: ThingBase): number {
  const { type, home } = thing;
  // In an arena, all count as enemies, so that the player sees what happens to both sides.
  if (home.isArena) return ENEMY;
  const bag = thing.getData();
  if (thing.isRelationGiven) return bag.getNumber(NET_ATT.net_pk_relation);
  if (type === ThingType.THING_COLLECT) return COLLECT;
  if (type === ThingType.THING_NPC || type === ThingType.THING_SELF) return FRIEND;
  const ownerId = bag.getString(NET_ATT.net_owner_id);
  if (ownerId === GlobalData.selfId || isOwnPartner(bag)) return FRIEND;
  const owner = ownerId ? home.get(ownerId) : undefined;
  if (owner && owner !== thing) return relationOf(owner);
  if (isInOwnGroup(bag)) return FRIEND;
  if (type === ThingType.THING_MONSTER) return ENEMY;
  return isOnBattleground() || (home.isInFightingArea(thing) && !!home.own && home.isInFightingArea(home.own))
    ? ENEMY
    : NEUTRAL;
}

function isInOwnGroup(bag: NetData): boolean {
  const group = bag.getString(NET_ATT.net_group);
  return haveGroup(group) && group === GlobalData.playerData.getNetString(NET_ATT.net_group);
}

const isOnBattleground = (): boolean => zoneTable.get(GlobalData.playerData.curMapId)?.special === BATTLEGROUND_TYPE;
