/*
 * Checks SkillConditionChecker against a small map with a player in it, mostly at the exact limits
 * where an answer flips. A test usually calls learn to replace the skill table with a single row,
 * may add an enemy with putTarget, and then asks the checker. Player data, the map grid and the
 * talent changes are shared state, which beforeEach sets up anew or a test puts back itself.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { PK_RELATION, SkillType, ThingType } from '../../core/constants/codes';
import { provideServices } from '../../core/declare-services';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { Bresenham } from '../../world/grid/bresenham';
import { MapGrid } from '../../world/grid/map-grid';
import { PlayerControl } from '../../world/player/player-control';
import { enterWorld, setMaps } from '../../world/player/testing';
import { createNetData } from '../../world/things/testing';
import { ThingManager } from '../../world/things/thing-manager';
import { combatServices } from '../services';
import type { LearnedSkill } from '../skills/learned-skill';
import { SkillManager } from '../skills/skill-manager';
import type { SkillDataRow } from '../skills/skill-table';
import { SkillConditionChecker } from './skill-condition-checker';

const SKILL = 10004;
const changes: Record<string, number> = {};
// The replaced talentChange looks up the key at each call, so a test can set a change at any time
// before its check. Keys that aren't set change nothing.
provideServices(combatServices, { talentChange: (_, key) => changes[key] ?? 0 });

/**
 * Teaches the player one skill without conditions or cost, apart from what `row` overrides. The
 * table is set before the skill is taught, and a second call within a test starts over with the
 * new row.
 */
function learn(row: Partial<SkillDataRow> = {}): LearnedSkill {
  const plain = { releaseCon: [], releaseConPars: [], expend: [], skillType: SkillType.SHUNFUA };
  setTable(DataFileName.SkillData, [{ realId: `${SKILL}001`, id: SKILL, ...plain, ...row }]);
  const taught = { id: `${SKILL}`, lv: 1, exp: 0, type: 1, releaseNum: 1, cdLeft: 0 };
  SkillManager.getInstance().setSkills([taught]);
  return SkillManager.getSkill(SKILL)!;
}

/** Adds a target to the right of the player, who stands in the middle of the cell (5, 5). `distance` is in pixels. */
function putTarget(distance: number, type: number = ThingType.THING_MONSTER) {
  const bag = createNetData('target', { [NET_ATT.net_type]: type, [NET_ATT.net_pk_relation]: PK_RELATION.ENEMY });
  const target = ThingManager.instance.setOf()!.add(bag)!;
  // Cells are 60 pixels wide, so the middle of cell 5 is at 5 * 60 + 30 = 330.
  target.node.position.set(330 + distance, 330);
  GlobalData.playerData.targetId = 'target';
  return target;
}

beforeEach(async () => {
  setMaps('m1');
  // Emptied in place, because talentChange reads this same object.
  for (const key of Object.keys(changes)) delete changes[key];
  await enterWorld();
});

// Limits are inclusive: 300 pixels pass for a range of 30, which makes one unit 10 pixels, and 301
// fail. The player has no pets, so checkNeedPet passes with 0 >= 0 while checkPet fails with 0 <
// 0.
test.each([
  ['checkDistanceRange', ['0', '30'], 300, {}, true],
  ['checkDistanceRange', ['0', '30'], 301, {}, false],
  ['checkHp', ['0.3'], 60, { [NET_ATT.net_currHp]: 30 }, true],
  ['checkHp', ['0.3'], 60, { [NET_ATT.net_currHp]: 31 }, false],
  ['checkLianjiDian', ['3'], 60, {}, false],
  ['checkNeedPet', ['0'], 60, {}, true],
  ['checkPet', ['0'], 60, {}, false],
])('%s with %s', (name, releaseConPars, distance, values, passes) => {
  learn({ mainAttrScope: 'T1', releaseCon: [name], releaseConPars });
  const target = putTarget(distance);
  // Object.entries yields the keys as strings, while the attributes are numbers.
  for (const [key, value] of Object.entries(values)) target.getData().setValue(Number(key), value);
  expect(SkillConditionChecker.checkCanRelease(SKILL)).toBe(passes);
});

test('a skill can’t be cast without a target, nor with an unknown condition', () => {
  const log = vi.spyOn(MyLog, 'log');
  learn({ mainAttrScope: 'T1' });
  expect(SkillConditionChecker.checkCanRelease(SKILL)).toBe(false);
  // This row has no mainAttrScope, and the logged message proves that the unknown name was
  // reached, not just that a target was missing.
  learn({ releaseCon: ['checkWeather'] });
  expect(SkillConditionChecker.checkCanRelease(SKILL)).toBe(false);
  expect(log).toHaveBeenLastCalledWith('缺少技能可释放检测条件：checkWeather');
});

test('the weapon type in the off hand counts, and that in the main hand only if the off hand is empty', () => {
  setTable(DataFileName.Equip, [
    { tempId: 'sword', mainType: 2, subType: 1 },
    { tempId: 'shield', mainType: 4, subType: 7 },
  ]);
  learn({ releaseCon: ['checkEquipType'], releaseConPars: ['7'] });
  // The main hand holds the sword throughout. The shield gives type 7 and passes; an empty off
  // hand falls back to the sword's type 1, and a sword in the off hand gives 1 as well.
  const passes = ['shield', '', 'sword'].map((fu) => {
    GlobalData.setPlayerValue(NET_ATT.net_weapon, { zhu: 'sword', fu });
    return SkillConditionChecker.checkReleaseCon(SKILL);
  });
  expect(passes).toEqual([true, false, false]);
});

test('charges can be used during the cooldown', () => {
  const skill = learn();
  skill.cdEndTime = SvrTimeUtils.getSvrTime() + 1000;
  // The skill already has a releaseNum of 1 here, which alone doesn't lift the cooldown; the
  // talent's count does.
  expect(SkillConditionChecker.checkCd(SKILL)).toBe(false);
  SkillManager.getInstance().updateTalentRelCount(SKILL, 2);
  expect(SkillConditionChecker.checkCd(SKILL)).toBe(true);
  skill.releaseNum = 0;
  expect(SkillConditionChecker.checkCd(SKILL)).toBe(false);
  // A cooldown that ends right now is over, even with no charges left.
  skill.cdEndTime = SvrTimeUtils.getSvrTime();
  expect(SkillConditionChecker.checkCd(SKILL)).toBe(true);
});

test('exactly the cost is enough, also with a talent that changes it', () => {
  learn({ expend: [1, 30] });
  // Raises the cost by a tenth, from 30 to 33, so 32 is too little and 33 is just enough.
  changes.consumNuqiRate = 0.1;
  const canPay = [32, 33].map((power) => {
    GlobalData.setPlayerValue(NET_ATT.net_currMp, power);
    return SkillConditionChecker.checkExpend(SKILL);
  });
  expect(canPay).toEqual([false, true]);
});

test('a channel ticks once it has begun, and never faster than every 400 ms', () => {
  const skill = learn({ skillType: SkillType.YINDAO2, interval: 300 });
  const now = SvrTimeUtils.getSvrTime();
  // The long cooldown shows that ticks don't depend on it.
  skill.cdEndTime = now + 9000;
  expect(SkillConditionChecker.checkInterval(SKILL)).toBe(false);
  skill.intervalEndTime = now;
  // A passing check also moves intervalEndTime forward, which is why the second call at once
  // fails. The interval of 300 is raised to 400.
  expect([SkillConditionChecker.checkInterval(SKILL), SkillConditionChecker.checkInterval(SKILL)]).toEqual([
    true,
    false,
  ]);
  expect(skill.intervalEndTime).toBe(now + 400);
});

test('a dash needs a free straight path to its target', () => {
  const free = MapGrid.current;
  putTarget(180);
  const blocked = new Uint8Array(100);
  const grid = () => new MapGrid(10, 10, { blocked, translucent: new Uint8Array(100), areas: new Uint8Array(100) });
  // Writing to index -1 of a typed array has no effect, so the first grid is free. Index 56 is
  // column 6 of row 5, between the player in column 5 and the target at 330 + 180 = 510, in column
  // 8.
  const canDash = [-1, 5 * 10 + 6].map((wall) => {
    blocked[wall] = 1;
    MapGrid.current = grid();
    return SkillConditionChecker.checkCanChong(10010);
  });
  // Put back before the assertion, so that a failure can't leave the test grid in place.
  MapGrid.current = free;
  expect(canDash).toEqual([true, false]);
});

test('a dash without a target needs a free path only if the character is going somewhere', () => {
  vi.spyOn(Bresenham, 'checkPass').mockReturnValue(false);
  const control = PlayerControl.getInstance();
  // Every path counts as blocked here, so the pass at -1 shows that this position means no
  // destination and the path isn't decisive. With the destination (9, 9) the blocked path forbids
  // the dash.
  const canDash = [-1, 9].map((x) => {
    control.autoMovePos = { x, y: x };
    return SkillConditionChecker.checkCanChong(10010);
  });
  expect(canDash).toEqual([true, false]);
});
