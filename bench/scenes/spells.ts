import { tellCast } from '../../gallery/casting';
import '../../sandbox/tables/boss-skills';
import '../../sandbox/tables/buffs';
import '../../sandbox/tables/skills';
import { tables } from '../../sandbox/tables/tables';
import { BuffManager } from '../../src/combat/buffs/buff-manager';
import { allWarnings } from '../../src/combat/ground/monster-shapes';
import type { SkillDataRow } from '../../src/combat/skills/skill-table';
import { PK_RELATION } from '../../src/core/constants/codes';
import { GlobalConfig } from '../../src/core/global-config';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame } from '../../src/engine/game';
import { scheduledCount } from '../../src/engine/schedule';
import type { BuffRow } from '../../src/world/things/tables';
import { COUNT, openFight, pathOf } from './fights';
import { loadModels } from './walkers';

const MONSTERS = '-1';
const TARGETS = 3;
/** In so many rounds everything is cast. Then it begins anew, and the pools are as full as they get. */
const CYCLE = 5;
/** Frames after which whatever a spell has begun must be over. */
const LONGEST = 900;
/** Frames until the buffs end. */
const ECHO = 120;

/** Without their sounds, which are fetched whenever they are played. */
const rows = (tables.get(DataFileName.SkillData) as readonly SkillDataRow[])
  .filter(({ lv }) => lv === 1)
  .map((row) => ({ ...row, sound: [] }));
const buffs = tables.get(DataFileName.BuffData) as readonly BuffRow[];
const byMonsters = rows.filter(({ vocation }) => vocation[0] === MONSTERS);
const byPlayers = rows.filter((row) => !byMonsters.includes(row));

export function loadSpells(): Promise<unknown> {
  const lists = [
    ...rows.flatMap(({ selfEffect, hitEffect, bulletEffect, areaEffect }) => [
      selfEffect,
      hitEffect,
      bulletEffect,
      areaEffect,
    ]),
    ...buffs.flatMap(({ buffEffect, hitEffect, removeEffect }) => [buffEffect, hitEffect, removeEffect]),
  ];
  const names = [
    ...lists.flatMap((list) => (list ?? []).map(([name]) => name!)),
    ...allWarnings.map(({ effectId }) => effectId),
    ...Array.from({ length: COUNT }, (_, i) => `${pathOf(i).split('/')[1]}_yc`),
  ];
  return loadModels([...new Set(names)].map((name) => `effect/${name}`));
}

let field: ReturnType<typeof openFight> | undefined;
let rounds = 0;

/** Nobody fights by himself. Each has the node over his head that he would get with his first effect there. */
function openField(): ReturnType<typeof openFight> {
  const fight = openFight();
  GlobalConfig.IS_IN_GAME = GlobalData.playerData.isAutoFighting = false;
  for (const { mEffectNode } of fight.fighters) mEffectNode?.position.set(0);
  return fight;
}

/** Everybody casts something else, and has something lie on him for a while, until nothing is to be seen of it. */
export function castAll(): void {
  field ??= openField();
  const { fighters } = field;
  const { skillEffects } = fighters[0]!.home;
  const calm = scheduledCount();
  setTable(DataFileName.SkillData, rows);
  setTable(DataFileName.BuffData, buffs);
  const first = (rounds++ % CYCLE) * COUNT;
  // With the same health each time, as many numbers fly: who would fall is healed instead, and shows none.
  for (const thing of fighters) thing.getData().setValue(NET_ATT.net_currHp, 100);
  for (const [i, caster] of fighters.entries()) {
    const next = first + i;
    const isMonster = !pathOf(i).startsWith('player');
    if (isMonster) caster.setAttValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
    const book = isMonster ? byMonsters : byPlayers;
    const targets = Array.from({ length: TARGETS }, (_, j) => fighters[(i + 1 + 2 * j) % fighters.length]!);
    tellCast({ row: book[next % book.length]!, caster, targets });
    lay(caster.id, buffs[next % buffs.length]!.id);
  }
  for (let i = 0; i < ECHO; i++) drawFrame(1 / 60);
  for (const { id, buffData } of fighters) for (const tId of [...buffData.keys()]) lay(id, tId, 1);
  for (let i = 0; i < LONGEST && (skillEffects.size || scheduledCount() > calm); i++) drawFrame(1 / 60);
}

const lay = (id: string, tId: string, type = 0): void =>
  BuffManager.updateBuff({
    id,
    buffs: [{ tId, type, uuid: tId, layer: 1, letfTime: 60_000, releaserId: id, skillUUID: '' }],
  });
