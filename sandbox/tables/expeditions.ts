import { ItemIndex } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { fitsVocation } from '../../src/items/model/wearing.ts';
import type { ExpeditionRow } from '../../src/team/gathering/tables.ts';
import { allDungeons } from './dungeons/all-dungeons.ts';
import { GearQuality, gearId, gearLevelAt } from './gear.ts';
import { gearKinds } from './gear-kinds.ts';
import { goods } from './items.ts';
import { addHelpText } from './rules.ts';
import { addRows } from './tables.ts';

const { EPIC, LEGEND } = GearQuality;
const LAST_LEVEL = 60;

const heroic = [...allDungeons.values()]
  .filter(({ isHeroic, isRealm, raid }) => isHeroic && !isRealm && !raid)
  .toSorted((a, b) => a.lv - b.lv);

/** Returns a weapon, a chest piece and a ring that a character of a class can get there. */
function gearFor(vocation: number, lv: number): string[] {
  const fitting = gearKinds.filter((kind) => fitsVocation({ row: kind }, vocation));
  const [WEAPON, CHEST, RING] = [0, 5, 13];
  return [WEAPON, CHEST, RING].flatMap((place, i) => {
    const kind = fitting.find((one) => one.place.includes(place));
    const quality = i ? EPIC : LEGEND;
    return kind ? gearId({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality, kind }) : [];
  });
}

/** Dungeon that is recommended to players from its level up to the level of the next one. */
export const expeditions = heroic.map(
  ({ id: mapId, lv, rooms }, i): ExpeditionRow => ({
    mapId,
    bossIds: rooms.flatMap(({ boss }) => boss ?? []),
    tuijianLvs: [lv, heroic[i + 1] ? heroic[i + 1]!.lv - 1 : LAST_LEVEL],
    ...Object.fromEntries(
      [1, 2, 3, 4, 5, 6].map((vocation) => [
        `rewards${vocation}`,
        [...gearFor(vocation, lv), goods.refineStone, goods.boundGold],
      ]),
    ),
  }),
);
addRows<ExpeditionRow>(DataFileName.JiheyuanzhengTuijianData, expeditions);

addHelpText('jiheyuanzheng', 'The call to heroic dungeons', [
  'While the call lasts, everybody goes to the same few dungeons, so teams fill up quickly.',
  'The medal marks the dungeon for your level. Tap the arrows to see the others.',
  '<color=#2EEF15>"Go"</color> opens a team of your own there. You lead it, and whoever hears the call can join.',
]);
