import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { HuntRow } from '../../src/team/spots/tables.ts';
import type { HuntingGroundRow } from '../../src/world/travel/zone-map/map-tables.ts';
import { staminaAt } from '../game/combat/rules.ts';
import { type GroundRow, grounds, monsterRow } from './monsters.ts';
import { addRows } from './tables.ts';

type Mark = 'recommended' | 'hard' | 'hardest';

/** Monsters that are worth hunting, the easiest first, with the marks by which maps and advisers recommend them. */
// biome-ignore format: a table, one half of the world to a column
const spots: readonly (readonly [monster: string, ...marks: Mark[]])[] = [
  ['M100002', 'recommended', 'hard'], ['M200002', 'recommended', 'hard'],
  ['M100003'],                        ['M200003'],
  ['M100004', 'recommended', 'hard'], ['M200004', 'recommended', 'hard'],
  ['M100005'],                        ['M200005'],
  ['M100006', 'recommended'],         ['M200007', 'recommended'],
  ['M100013', 'recommended'],         ['M200008', 'hard'],
  ['M100014'],                        ['M200009', 'recommended', 'hardest'],
  ['M100008', 'recommended', 'hard'], ['M200012', 'recommended'],
  ['M100009', 'hardest'],             ['M200015', 'recommended'],
  ['M100018', 'recommended'],         ['M200016', 'recommended'],
  ['M100021', 'recommended'],
  ['M100024', 'recommended'],
  ['M100027', 'recommended'],
  ['M100030', 'recommended'],
  ['M100033', 'recommended'],
  ['M100036', 'recommended', 'hardest'],
];

const groundOf = (monster: string): GroundRow => grounds.find(({ id }) => id === monster)!;
const placeOf = (monster: string): HuntingGroundRow['zuobiao'] => {
  const { mapId, x, y } = groundOf(monster);
  return [mapId, `${x}`, `${y}`];
};

/** Key of the monster's row. */
export const huntingSpotKey = (monster: string): string => `${groundOf(monster).mapId}_${monster}`;

addRows<HuntingGroundRow>(
  DataFileName.TuiJianGuaJiData,
  spots.map(([monsterID, ...marks]) => ({
    id: huntingSpotKey(monsterID),
    zuobiao: placeOf(monsterID),
    monsterID,
    isHard: Number(marks.includes('hard')),
    isSHard: Number(marks.includes('hardest')),
  })),
);

/**
 * Returns the recommended hunting spots of a faction. Characters can fight monsters of their own level. Zones of the
 * other faction are left out.
 */
const huntFor = (faction: number): HuntRow[] =>
  spots
    .filter(([monster, ...marks]) => marks.includes('recommended') && isOpenTo(monster, faction))
    .map(([monsterId], i) => {
      const { lv } = monsterRow(monsterId);
      return {
        id: `${i + 1}`,
        monsterId,
        zuobiao: placeOf(monsterId),
        stamina: i && staminaAt(lv),
        armor: i && lv,
      };
    });

/** Whether a faction can reach the zone of a monster. From the desert on zones are open to both factions. */
const isOpenTo = (monster: string, faction: number): boolean => {
  const isCommon = monsterRow(monster).lv >= 35;
  return isCommon || monster.startsWith(`M${faction}`);
};

addRows<HuntRow>(DataFileName.TuijianGuajiMonster, huntFor(1));
addRows<HuntRow>(DataFileName.TuijianGuajiMonsterBuLuo, huntFor(2));
