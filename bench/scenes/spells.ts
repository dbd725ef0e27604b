import { sendCast } from '../../gallery/casting';
import '../../sandbox/tables/boss-skills';
import '../../sandbox/tables/buffs';
import '../../sandbox/tables/skills';
import { tables } from '../../sandbox/tables/tables';
import { BuffManager } from '../../src/combat/buffs/buff-manager';
import { allWarningPictures } from '../../src/combat/ground/monster-shapes';
import type { SkillDataRow } from '../../src/combat/skills/skill-table';
import { PK_RELATION } from '../../src/core/constants/codes';
import { GlobalConfig } from '../../src/core/global-config';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame } from '../../src/engine/game';
import { timerCount } from '../../src/engine/schedule';
import type { BuffRow } from '../../src/world/things/tables';
import { FIGHTER_COUNT, modelPath, openFight } from './fights';
import { loadModels } from './walkers';

const MONSTERS = '-1';
const TARGETS = 3;
/** Number of rounds in which every skill is cast once. After that the pools have reached their full size. */
const ROUNDS_PER_CYCLE = 5;
/** Maximum number of frames until all effects of a skill have ended. */
const MAX_FRAMES = 900;
/** Frames until the buffs are removed. */
const BUFF_FRAMES = 120;

/** Skills without sounds, as those would be downloaded whenever they are played. */
const rows = (tables.get(DataFileName.SkillData) as readonly SkillDataRow[])
  .filter(({ lv }) => lv === 1)
  .map((row) => ({ ...row, sound: [] }));
const buffs = tables.get(DataFileName.BuffData) as readonly BuffRow[];
const monsterSkills = rows.filter(({ vocation }) => vocation[0] === MONSTERS);
const playerSkills = rows.filter((row) => !monsterSkills.includes(row));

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
    ...allWarningPictures.map(({ effectId }) => effectId),
    ...Array.from({ length: FIGHTER_COUNT }, (_, i) => `${modelPath(i).split('/')[1]}_yc`),
  ];
  return loadModels([...new Set(names)].map((name) => `effect/${name}`));
}

let sharedFight: ReturnType<typeof openFight> | undefined;
let rounds = 0;

/**
 * Opens the fight without auto-battle. Every fighter already has the node for effects over the head, which is otherwise
 * created with the first effect.
 */
function openQuietFight(): ReturnType<typeof openFight> {
  const fight = openFight();
  GlobalConfig.IS_IN_GAME = GlobalData.playerData.isAutoFighting = false;
  for (const { mEffectNode } of fight.fighters) mEffectNode?.position.set(0);
  return fight;
}

/** Lets every fighter cast another skill and get another buff, and waits until all effects have ended. */
export function castAll(): void {
  sharedFight ??= openQuietFight();
  const { fighters } = sharedFight;
  const { skillEffects } = fighters[0]!.home;
  const calm = timerCount();
  setTable(DataFileName.SkillData, rows);
  setTable(DataFileName.BuffData, buffs);
  const first = (rounds++ % ROUNDS_PER_CYCLE) * FIGHTER_COUNT;
  // Resets the health, so that the same number of combat numbers appears each time. A fighter about to die would be
  // healed instead, without a number.
  for (const thing of fighters) thing.getData().setValue(NET_ATT.net_currHp, 100);
  for (const [i, caster] of fighters.entries()) {
    const next = first + i;
    const isMonster = !modelPath(i).startsWith('player');
    if (isMonster) caster.setAttValue(NET_ATT.net_pk_relation, PK_RELATION.ENEMY);
    const book = isMonster ? monsterSkills : playerSkills;
    const targets = Array.from({ length: TARGETS }, (_, j) => fighters[(i + 1 + 2 * j) % fighters.length]!);
    sendCast({ row: book[next % book.length]!, caster, targets });
    updateBuff(caster.id, buffs[next % buffs.length]!.id);
  }
  for (let i = 0; i < BUFF_FRAMES; i++) drawFrame(1 / 60);
  for (const { id, buffData } of fighters) for (const tId of [...buffData.keys()]) updateBuff(id, tId, 1);
  for (let i = 0; i < MAX_FRAMES && (skillEffects.size || timerCount() > calm); i++) drawFrame(1 / 60);
}

const updateBuff = (id: string, tId: string, type = 0): void =>
  BuffManager.updateBuff({
    id,
    buffs: [{ tId, type, uuid: tId, layer: 1, letfTime: 60_000, releaserId: id, skillUUID: '' }],
  });
