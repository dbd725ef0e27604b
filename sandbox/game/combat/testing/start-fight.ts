/*
 * Builds the same fight on both sides of the connection, so that a test can compare what client
 * and server make of it. The server side is a region with a character and monsters; the client
 * side is its own world, with the monsters added as things under their server ids. A test calls
 * startFight first, then carries requests to the server with askServer and messages back with
 * deliver. The player has two ids, OWN_ID in the client and the caster's own on the server, and
 * askServer translates between them.
 */
import '../../../../src/net/schemas';
import { create, type MessageInitShape } from '@bufbuild/protobuf';
import '../../../../src/combat/buffs/register';
import '../../../../src/combat/casting/register';
import '../../../../src/combat/skills/register';
import { PK_RELATION, ThingType } from '../../../../src/core/constants/codes';
import { GlobalData } from '../../../../src/core/record/global-data';
import { NET_ATT } from '../../../../src/core/record/net-att';
import { DataFileName } from '../../../../src/core/tables/data-file-name';
import { setTable } from '../../../../src/core/tables/testing';
import {
  type AnswerId,
  MessageProto,
  type PartialAnswerBody,
  type RequestBody,
} from '../../../../src/net/message-proto';
import { messages } from '../../../../src/net/messages';
import { enterWorld, OWN_ID, setMaps } from '../../../../src/world/player/testing';
import { createNetData } from '../../../../src/world/things/testing';
import { ThingManager } from '../../../../src/world/things/thing-manager';
import '../../../tables/buffs.ts';
import '../../../tables/gear.ts';
import '../../../tables/monsters.ts';
import type { WildRow } from '../../../tables/monsters.ts';
import { tables } from '../../../tables/tables.ts';
import { newRole } from '../../characters/new-role.ts';
import '../../items/worn.ts';
import { standingPathAt } from '../../world/beings/being.ts';
import { Character } from '../../world/beings/characters.ts';
import { Monster } from '../../world/beings/monsters.ts';
import { Region } from '../../world/region.ts';
import { casterOf } from '../caster.ts';
import { addPower } from '../resources.ts';

const HERE = { x: 5, y: 5 };
const [wild] = tables.get(DataFileName.MonsterData) as readonly [WildRow];

export interface Fight {
  caster: Character;
  monsters: readonly Monster[];
}

/** Delivers a server's message to the client. */
export function deliver<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void {
  // The id has to be one with an entry in respProtoMap, since the message is built from the type
  // found there.
  const type = MessageProto.respProtoMap.get(id)!;
  messages.deliver(id, create(type, body as MessageInitShape<typeof type>) as never);
}

/**
 * Sets up the same fight in a client and on a server. `cells`: distances of the monsters to the right of the player.
 */
export async function startFight(vocation: number, cells: readonly number[] = [1]): Promise<Fight> {
  setMaps('m1');
  // Both sides use the same skill and buff rows, so a difference in results can't come from the
  // tables.
  for (const name of [DataFileName.SkillData, DataFileName.BuffData]) setTable(name, tables.get(name)!);
  await enterWorld();
  const region = new Region('nowhere');
  const caster = new Character(newRole({ serverId: 's1', name: 'Test', race: 1, vocation, lv: 20 }), HERE);
  const monsters = cells.map((x) => {
    const monster = new Monster({ ...wild, lv: 20 }, { centre: HERE, radius: 1, rest: 0 }, region);
    // Replaces the path that the monster got when it was made, so its place is exact: cells of [1,
    // 3] put monsters at x = 6 and x = 8, both at y = 5.
    monster.path = standingPathAt({ x: HERE.x + x, y: HERE.y });
    return monster;
  });
  for (const being of [caster, ...monsters]) region.add(being);
  for (const monster of monsters) showMonster(monster);
  addPower(caster, 1000);
  // The client's player data hold a thousand times the value that the server's character gives, so
  // 1.2 becomes 1200.
  const atkSpeed = caster.read(NET_ATT.net_atkSpeed) * 1000;
  // The first monster becomes the client's target, so an empty list of cells fails here.
  Object.assign(GlobalData.playerData, { vocation, atkSpeed, targetId: monsters[0]!.id });
  return { caster, monsters };
}

function showMonster({ id, hp, maxHp, goal }: Monster): void {
  const bag = createNetData(id, {
    [NET_ATT.net_type]: ThingType.THING_MONSTER,
    [NET_ATT.net_x]: goal.x,
    [NET_ATT.net_y]: goal.y,
    [NET_ATT.net_currHp]: hp,
    [NET_ATT.net_maxHp]: maxHp,
  });
  ThingManager.instance.setOf()!.add(bag)!.getData().setValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
}

/** Sends the client's request for a cast to the server. Returns the answer with the ids that the client expects. */
export function askServer(caster: Character, request: RequestBody<111>): PartialAnswerBody<111> {
  const { skillId = '', targetId = '', targetList = [], startSing = 0 } = request;
  // The main target stays first, ahead of the list.
  const targets = [targetId, ...targetList].map((id) => (id === OWN_ID ? caster.id : id));
  // The id comes after the spread, so it replaces the server's id of the caster.
  return { ...casterOf(caster).requestCast({ skillId, targets, startSing }, Date.now()), id: OWN_ID };
}
