/*
 * Checks the quest tables against the game's own rules by calculation, without opening a world:
 * whether early story quests give enough experience for the next one, whether rewarded gear fits
 * each vocation, and where quest goals lead.
 */
import { expect, test } from 'vitest';
import { ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { fitsVocation } from '../../../src/items/model/wearing.ts';
import { vocations } from '../../tables/characters.ts';
import type { GroundRow, WildRow } from '../../tables/monsters.ts';
import { quests } from '../../tables/quests.ts';
import { tables } from '../../tables/tables.ts';
import { newRole } from '../characters/new-role.ts';
import { applyExperience, classStrengthAt, killRewardOf } from '../combat/rules.ts';
import { bagsOf } from '../items/bags.ts';
import { pieceOf } from '../items/item.ts';
import { rankFactorOf } from '../world/beings/monsters.ts';
import { giveQuestRewards } from './rewards.ts';

const wild = tables.get(DataFileName.MonsterData) as readonly WildRow[];

test.each(['TM1', 'TM2'])('quests %s… and their fights bring the level that the next one asks for', (kind) => {
  let now = { lv: 1, exp: 0 };
  for (const quest of quests.filter(({ id, order }) => id.startsWith(kind) && order <= 14)) {
    expect(now.lv, quest.name).toBeGreaterThanOrEqual(quest.lv);
    const [id, count] = quest.finishConditionPars;
    const prey = wild.find((row) => row.id === id);
    // If the first parameter isn't a monster's id, prey is undefined and only the quest's reward
    // counts. Otherwise each kill is valued at the level reached so far.
    for (let i = 0; prey && i < Number(count); i++) {
      now = applyExperience(now.lv, now.exp + killRewardOf(prey.lv, rankFactorOf(prey), now.lv).exp);
    }
    const [percent = 0] = quest.finishResultPars[quest.finishResult.indexOf('addExp')] ?? [];
    // The reward is a percentage of the experience for the level reached after the fights: 50
    // percent of a maxExp of 1000 would add 500.
    now = applyExperience(now.lv, now.exp + (classStrengthAt(0, now.lv).maxExp * Number(percent)) / 100);
  }
});

test.each(vocations.map((name, i) => [name, i + 1] as const))(
  'whatever gear quests pay, a %s can wear it',
  (name, vocation) => {
    const role = newRole({ serverId: 's1', name, race: 1, vocation, lv: 60 });
    for (const quest of quests) giveQuestRewards(quest, role);
    const gear = bagsOf(role)
      .slotsOf(ItemIndex.pteEquipBag)
      .flatMap((item) => pieceOf(item) ?? []);
    // Keeps the next check from passing on an empty list.
    expect(gear.length).toBeGreaterThan(3);
    expect(gear.filter((piece) => !fitsVocation(piece, vocation)).map(({ row }) => row.name)).toEqual([]);
  },
);

test('"Go" never leads out of the two maps that a new player knows', () => {
  const grounds = tables.get(DataFileName.MonsterPointData) as readonly GroundRow[];
  const far = quests.filter(({ id, lv, docmd: [word, what] }) => {
    if (lv > 15) return false;
    const mapId = word === 'monster' ? grounds.find((ground) => ground.id === what)!.mapId : what;
    // The third character of the id is the faction: for TM100001, the maps m1001 and m1002 are
    // allowed. Goals without a word, NPCs and mainbottom aren't checked.
    return word && !['npc', 'mainbottom'].includes(word) && ![`m${id[2]}001`, `m${id[2]}002`].includes(mapId!);
  });
  expect(far.map(({ name }) => name)).toEqual([]);
});
