import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ScoreRow } from '../../src/growth/attributes/score-table.ts';
import { baseStrengthAt } from '../../src/items/forging/steps.ts';
import type { GearRow } from '../../src/items/model/rows.ts';
import { GearQuality, gearLevelAt } from './gear.ts';
import { addRows, tables } from './tables.ts';
import { grades } from './training.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const GEAR_SLOTS = Array.from({ length: 16 }, (_, place) => place);
const LEVELS = [1, 5, 10, 12, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60];
/** Level at which the training camp is open. At the last level players can finish all of it. */
const CAMP_LEVEL = 10;

const gear = tables.get(DataFileName.Equip) as readonly GearRow[];

/** Average worth of the random attributes on gear when players find it, as a part of what its level is worth. */
const RANDOM_ATTRIBUTES_SHARE = 0.5;
const scoreOf = ({ zhanli, jingZao, itemLv }: GearRow): number =>
  zhanli + (jingZao === 1 ? Math.round(RANDOM_ATTRIBUTES_SHARE * baseStrengthAt(itemLv)) : 0);

/** Score of Rare gear for a level in all slots together. 0: there is no such gear yet. */
function scoreOfRareGear(set: number, lv: number): number {
  const { RARE } = GearQuality;
  const fitting = gear.filter((row) => row.pType === set && row.quality === RARE && row.itemLv === gearLevelAt(lv));
  return GEAR_SLOTS.reduce((sum, place) => {
    const row = fitting.find((one) => one.place.includes(place));
    return sum + (row ? scoreOf(row) : 0);
  }, 0);
}

addRows<ScoreRow>(
  DataFileName.ZhanDouPinFenData,
  LEVELS.map((lv) => ({
    lv,
    equip3: scoreOfRareGear(bodyEquip2, lv),
    equip2: scoreOfRareGear(bodyEquip1, lv),
    qianghua: lv * GEAR_SLOTS.length,
    xunlianying: Math.max(0, Math.floor(((lv - CAMP_LEVEL) / (LEVELS.at(-1)! - CAMP_LEVEL)) * grades.length)),
  })),
);
