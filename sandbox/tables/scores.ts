import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { ScoreRow } from '../../src/growth/attributes/score-table.ts';
import { worthAt } from '../../src/items/forging/steps.ts';
import type { GearRow } from '../../src/items/model/rows.ts';
import { GearQuality, gearLevelAt } from './gear.ts';
import { addRows, tables } from './tables.ts';
import { grades } from './training.ts';

const { bodyEquip1, bodyEquip2 } = ItemIndex;
const PLACES = Array.from({ length: 16 }, (_, place) => place);
const LEVELS = [1, 5, 10, 12, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60];
/** The camp has opened by then, and at the last level all of it can be done. */
const CAMP = 10;

const gear = tables.get(DataFileName.Equip) as readonly GearRow[];

/** What the lines add with which gear is found, on average: a part of what its level is worth. */
const REFINED = 0.5;
const scoreOf = ({ zhanli, jingZao, itemLv }: GearRow): number =>
  zhanli + (jingZao === 1 ? Math.round(REFINED * worthAt(itemLv)) : 0);

/** What rare gear for that level is worth, in all places together; 0: there is none yet. */
function worthOf(set: number, lv: number): number {
  const { RARE } = GearQuality;
  const fitting = gear.filter((row) => row.pType === set && row.quality === RARE && row.itemLv === gearLevelAt(lv));
  return PLACES.reduce((sum, place) => {
    const row = fitting.find((one) => one.place.includes(place));
    return sum + (row ? scoreOf(row) : 0);
  }, 0);
}

addRows<ScoreRow>(
  DataFileName.ZhanDouPinFenData,
  LEVELS.map((lv) => ({
    lv,
    equip3: worthOf(bodyEquip2, lv),
    equip2: worthOf(bodyEquip1, lv),
    qianghua: lv * PLACES.length,
    xunlianying: Math.max(0, Math.floor(((lv - CAMP) / (LEVELS.at(-1)! - CAMP)) * grades.length)),
  })),
);
