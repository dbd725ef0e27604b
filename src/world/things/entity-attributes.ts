/*
 * Turns messages of the server about monsters, traps and items on the ground into `NetData`, the
 * bag of attributes that entities are built on. Each creator lists its values by `NET_ATT` key and
 * lets `createNetData` fill a new bag; for monsters, the tables add what the message lacks, such
 * as the model. The other functions work on bags that exist already: they copy or complete the
 * look of a character, or read names and gear from it.
 */
import { SkinType, ThingType } from '../../core/constants/codes';
import { nameWithoutPrefix } from '../../core/record/identity';
import { NET_ATT } from '../../core/record/net-att';
import { type AttValue, NetData, type Weapons } from '../../core/record/net-data';
import { PlayerAttrChangeManager } from '../../core/record/player-attr-change-manager';
import { ConfigManager } from '../../core/tables/config-manager';
import type { Body } from '../../net/bodies';
import { creatureTable, gatherableTable, npcTable } from './tables';

type Monster = Body<'MonsterMsg'>;
type Trap = Body<'TrapMsg'>;
type GroundItem = Body<'AroundItem'>['list'][number];

const { THING_NPC, THING_COLLECT, THING_TRAP, THING_ITEM } = ThingType;

/** Creates the attributes of a monster, an NPC, a pet or an object to gather. */
export function monsterAttributes(monster: Monster): NetData {
  const { type, tempId, relation } = monster;
  const row = findModelRow(type, tempId);
  // The speed arrives in hundredths: 250 is stored as 2.5. A name in the message wins over the one
  // in the table. The scale is looked up in `creatureTable` for every type, also for NPCs, and is
  // 1 where that has no entry.
  const bag = createNetData({
    [NET_ATT.net_type]: type,
    [NET_ATT.net_id]: monster.id,
    [NET_ATT.net_template_id]: tempId,
    [NET_ATT.net_x]: monster.x,
    [NET_ATT.net_y]: monster.y,
    [NET_ATT.net_dir]: monster.dir,
    [NET_ATT.net_speed]: monster.speed / 100,
    [NET_ATT.net_currHp]: monster.currHp,
    [NET_ATT.net_maxHp]: monster.maxHp,
    [NET_ATT.net_lv]: monster.lv,
    [NET_ATT.net_monster_level]: monster.lv,
    [NET_ATT.net_name]: monster.name || row?.name || '',
    [NET_ATT.net_owner_id]: monster.ownerId,
    [NET_ATT.net_group]: monster.group,
    [NET_ATT.net_monster_type]: monster.monsterType,
    [NET_ATT.net_collecttime]: monster.collectTime,
    [NET_ATT.net_boxMonsterId]: monster.boxMonsterId,
    [NET_ATT.net_dead]: monster.death === 1,
    [NET_ATT.net_resData]: row ? `monster/${row.resId}` : '',
    [NET_ATT.net_scale]: creatureTable.get(tempId)?.scale ?? 1,
  });
  // Without a relation in the message the key stays unset.
  if (relation !== undefined) bag.setValue(NET_ATT.net_pk_relation, relation);
  return bag;
}

/** Copies the model and the weapons of a character to his clone. */
export function copyLooks(bag: NetData, owner: NetData): void {
  const looks = [
    NET_ATT.net_resData,
    NET_ATT.net_job,
    NET_ATT.net_skin_type,
    NET_ATT.net_weapon,
    NET_ATT.net_weapon_type,
  ];
  for (const key of looks) {
    const value = owner.getValue(key);
    // What the owner lacks is skipped, so the clone keeps its previous value there.
    if (value !== undefined) bag.setValue(key, value);
  }
}

/** Name of a pet, which contains the name of its owner. */
export const petNameOf = (owner: NetData): string =>
  PlayerAttrChangeManager.followerNameOf(nameWithoutPrefix(owner.getString(NET_ATT.net_name)));

/** Ids of the gear that is visible on a character, by slot. */
export function visibleGearOn(bag: NetData): readonly string[] {
  // `looks` replaces the pair as a whole if it is present. Otherwise the result is `zhu`, then
  // `fu`, and it has both slots even if the character has no weapon attribute.
  const { zhu, fu, looks = [zhu, fu] } = (bag.getValue(NET_ATT.net_weapon) ?? { zhu: '', fu: '' }) as Weapons;
  return looks;
}

/** Gives a character without an outfit the default model of his race and class. */
export function setDefaultModel(bag: NetData): void {
  // A model that is set already stays, so race and class matter only for a bag without one, and
  // must be in it before the call.
  if (bag.getString(NET_ATT.net_resData)) return;
  const [race, job] = [bag.getNumber(NET_ATT.net_race), bag.getNumber(NET_ATT.net_job)];
  bag.setValue(NET_ATT.net_resData, ConfigManager.getPlayerSpineRes(race, job) ?? '');
  bag.setValue(NET_ATT.net_skin_type, SkinType.Default);
}

export const trapAttributes = (trap: Trap): NetData =>
  createNetData({
    [NET_ATT.net_type]: THING_TRAP,
    [NET_ATT.net_id]: trap.id,
    [NET_ATT.net_template_id]: trap.tempId,
    [NET_ATT.net_skillId]: trap.skillId,
    [NET_ATT.net_owner_id]: trap.ownerId,
    [NET_ATT.net_x]: trap.x,
    [NET_ATT.net_y]: trap.y,
    [NET_ATT.net_dir]: trap.dir,
    [NET_ATT.net_trap_leftTime]: trap.leftTime,
  });

export const itemAttributes = (item: GroundItem): NetData =>
  createNetData({
    [NET_ATT.net_type]: THING_ITEM,
    [NET_ATT.net_id]: item.id,
    [NET_ATT.net_template_id]: item.tempId,
    [NET_ATT.net_owner_id]: item.ownerId,
    [NET_ATT.net_x]: item.x,
    [NET_ATT.net_y]: item.y,
  });

/**
 * Pets and all other types that aren't named here are looked up among the creatures.
 */
function findModelRow(type: number, tempId: string) {
  if (type === THING_NPC) return npcTable.get(tempId);
  return type === THING_COLLECT ? gatherableTable.get(tempId) : creatureTable.get(tempId);
}

function createNetData(values: Readonly<Record<number, AttValue>>): NetData {
  const bag = new NetData();
  // `Object.entries` returns the keys as strings, and `Number` turns them back into `NET_ATT`
  // keys: '5' becomes 5.
  for (const [key, value] of Object.entries(values)) bag.setValue(Number(key), value);
  return bag;
}
