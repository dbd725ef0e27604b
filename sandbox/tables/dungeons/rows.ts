import { EquipSubType, ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import type { FubenBossRow, FubenRow } from '../../../src/dungeon/tables.ts';
import { staminaAt } from '../../game/combat/rules.ts';
import { basicAttributes, GearQuality, gearId, gearLevelAt } from '../gear.ts';
import { gearKinds } from '../gear-kinds.ts';
import { goods } from '../items.ts';
import { monsterRow } from '../monsters.ts';
import { addRows } from '../tables.ts';
import { allDungeons, type Dungeon } from './all-dungeons.ts';
import { bossCard } from './cards.ts';
import { gloryChests } from './glory-chests.ts';
import { ownDropsOf } from './own-drops.ts';
import { type RaidSpot, raidSize } from './raids.ts';
import { FLOOR_COUNT } from './realm.ts';
import { tips } from './tips.ts';

const TICKET = 'I0020003';
/** Ticket for the realm. */
const GROUP_TICKET = 'I0020004';
/** Values of `isShow`. */
const NORMAL = 1;
const HEROIC = 2;
const REALM = 4;
const { RARE, EPIC, LEGEND } = GearQuality;

/** Returns the items that a boss always drops. */
const fixedDropsOf = (boss: string) => monsterRow(boss).rewards.map(([id = '', count = '1']) => [id, count] as const);

function fixedDropsOfAll(bosses: readonly string[]) {
  const sums = new Map<string, number>();
  for (const [id, count] of bosses.flatMap(fixedDropsOf)) sums.set(id, (sums.get(id) ?? 0) + Number(count));
  return Array.from(sums, ([id, count]) => [id, `${count}`] as const);
}

/** Number of items in a boss's list of drops: gear, and special drops for a single player. */
const DROP_COUNT = 9;
const BETTER = 3;

/** Returns the items that a boss can drop, the best first. The last boss of a dungeon has better ones. */
function dropsOf({ lv, isHeroic, rooms, feastCoins }: Dungeon, boss: string): readonly (readonly [string, string])[] {
  const order = rooms.filter((room) => room.boss);
  const number = order.findIndex((room) => room.boss === boss);
  const isLast = number === order.length - 1;
  const usual = isHeroic ? EPIC : RARE;
  const better = isHeroic ? LEGEND : EPIC;
  const own = ownDropsOf(boss).map((id) => [id, '1'] as const);
  const gear = Array.from({ length: DROP_COUNT - own.length }, (_, i): readonly [string, string] => {
    const kind = gearKinds[(number * 5 + i * 3 + lv) % gearKinds.length]!;
    const quality = isLast && i < BETTER ? better : usual;
    return [gearId({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality, kind }), '1'];
  });
  // In event dungeons the coins come first, as players go there for them.
  const [coins, ...others] = fixedDropsOf(boss);
  return feastCoins ? [coins!, ...gear, ...others] : [...gear, ...own, ...fixedDropsOf(boss)];
}

/** Returns the reward for the first victory over a boss. Dungeons that players can't repeat for it have none. */
const firstDropsOf = (
  { lv, isHeroic, feastCoins }: Dungeon,
  isLast: boolean,
): readonly (readonly [string, string])[] => {
  if (isHeroic || feastCoins) return [];
  return isLast
    ? [
        [goods.boundDiamonds, '30'],
        [goods.refineStone, '5'],
        [goods.luckyCoin, '1'],
      ]
    : [
        [goods.boundGold, `${lv * 40}`],
        [goods.refineStone, '2'],
      ];
};

/** Recommended power for a level. Characters in Rare gear of that level have a little more. */
const powerAt = (lv: number): number => lv * 270;

/** Minimum armour as a part of what Rare cloth gives. A character with less has left out much gear. */
const MIN_ARMOUR_SHARE = 0.2;

/** Minimum armour for a level. A character who has just reached it still wears gear of the level before. */
const armorAt = (lv: number): number =>
  MIN_ARMOUR_SHARE *
  gearKinds
    .filter(({ subType }) => subType === EquipSubType.CLOTH)
    .flatMap(
      (kind) => basicAttributes({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv - 1), quality: RARE, kind }).main,
    )
    .reduce((sum, [, value]) => sum + value, 0);

const bossesOf = ({ rooms }: Dungeon): string[] => rooms.flatMap(({ boss }) => boss ?? []);

const noRaid = {
  mainType: 0,
  mainTypeName: '',
  isTuanBenSy: 0,
  sortIndex: 0,
  challengeCount: 0,
  opentime: 0,
  equipLv: 0,
  checkMapId: '',
  zhuEnterCount: 0,
  teamDeadReward: [],
};

/** The last raid of the abyss, and the days after the start of the server until it opens. */
const LATE_RAID = { id: 'f5202', days: 3 };
const openingOf = (id: string): number =>
  id === LATE_RAID.id ? (Math.floor(Date.now() / DAY) + LATE_RAID.days) * (DAY / 1000) : 0;

/** Raids a week that are free. */
const FREE_RAIDS = 2;
/** Tickets for a raid. The last one is the price; the ones before it are accepted as well. */
const RAID_TICKETS = ['I0020007', goods.raidTicket];
const ABYSS_TICKETS = ['I0020010', goods.abyssTicket];

function raidRow(place: Dungeon, spot: RaidSpot): FubenRow {
  const { id, name, lv } = place;
  const { place: mainType, placeName, order, isAbyss, after } = spot;
  return {
    id,
    name,
    isShow: 0,
    ignore: 0,
    zhanli: powerAt(lv),
    boss: bossesOf(place),
    mainType,
    mainTypeName: placeName,
    isTuanBenSy: Number(isAbyss),
    sortIndex: order,
    checkMapId: after,
    challengeCount: FREE_RAIDS,
    equipLv: gearLevelAt(lv),
    zhuEnterCount: raidSize(spot),
    dropsGoods: fixedDropsOfAll(bossesOf(place)),
    tickets: (isAbyss ? ABYSS_TICKETS : RAID_TICKETS).map((ticket) => [ticket, '1'] as const),
    doubleTicket: [],
    conditionMagicList: ['checkLv'],
    conditionMagicPars: [`${lv}`],
    stamina: 0,
    armor: 0,
    maxCeng: 0,
    opentime: openingOf(id),
    note: '',
    teamDeadReward: [
      ['item', gloryChests.get(mainType)!, '1'],
      ['item', goods.boundDiamonds, '20'],
    ],
  };
}

addRows<FubenRow>(
  DataFileName.FubenConfig,
  Array.from(allDungeons.values(), (place) => {
    const { id, name, lv, isHeroic, isRealm, raid } = place;
    if (raid) return raidRow(place, raid);
    const ticket = isRealm ? GROUP_TICKET : TICKET;
    return {
      id,
      ...noRaid,
      name,
      ignore: 0,
      zhanli: isHeroic ? powerAt(lv) : 0,
      isShow: isRealm ? REALM : isHeroic ? HEROIC : NORMAL,
      maxCeng: isRealm ? FLOOR_COUNT : 0,
      boss: bossesOf(place),
      dropsGoods: isHeroic ? fixedDropsOfAll(bossesOf(place)) : [],
      tickets: isHeroic ? [[ticket, '1']] : [],
      doubleTicket: isHeroic ? [[ticket, '2']] : [],
      conditionMagicList: ['checkLv'],
      conditionMagicPars: [`${lv}`],
      stamina: isHeroic ? 0 : staminaAt(lv),
      armor: isHeroic ? 0 : Math.round(armorAt(lv)),
      note: isHeroic ? '' : 'Bosses drop Gear once a day',
    };
  }),
);

addRows<FubenBossRow>(
  DataFileName.FubenBossConfig,
  [...allDungeons.values()].flatMap((place) =>
    bossesOf(place).map((id, i, { length }) => {
      const [name, model, scale = 1] = place.figures.get(id)!;
      const firstDrops = firstDropsOf(place, i === length - 1);
      return {
        id,
        mapId: place.id,
        name,
        model,
        scale,
        tip: tips[name] ?? '',
        drops: dropsOf(place, id),
        firstDrops,
        heroDiffPsnDrop: ownDropsOf(id),
        bossBasicAtt: [],
        bossSkillsText: [],
        ...bossCard(name, place),
      };
    }),
  ),
);
