import { EquipSubType, ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import type { FubenBossRow, FubenRow } from '../../../src/dungeon/tables.ts';
import { staminaAt } from '../../game/combat/rules.ts';
import { basicsOf, GearQuality, gearId, gearLevelAt } from '../gear.ts';
import { kinds } from '../gear-kinds.ts';
import { goods } from '../items.ts';
import { monsterRow } from '../monsters.ts';
import { addRows } from '../tables.ts';
import { cardOf } from './cards.ts';
import { gloryChests } from './glory-chests.ts';
import { ownDropsOf } from './own-drops.ts';
import { type Place, places } from './places.ts';
import { headsIn, type RaidSpot } from './raids.ts';
import { FLOORS } from './realm.ts';
import { tips } from './tips.ts';

const TICKET = 'I0020003';
/** For the realm. */
const GROUP_TICKET = 'I0020004';
/** Values of `isShow`. */
const NORMAL = 1;
const HEROIC = 2;
const REALM = 4;
const { RARE, EPIC, LEGEND } = GearQuality;

/** What he leaves each time. */
const leavingsOf = (boss: string) => monsterRow(boss).rewards.map(([id = '', count = '1']) => [id, count] as const);

function leavingsOfAll(bosses: readonly string[]) {
  const sums = new Map<string, number>();
  for (const [id, count] of bosses.flatMap(leavingsOf)) sums.set(id, (sums.get(id) ?? 0) + Number(count));
  return Array.from(sums, ([id, count]) => [id, `${count}`] as const);
}

/** So many kinds of gear, or something else for one alone. */
const KINDS = 9;
const BETTER = 3;

/** What a boss there may leave, the best first: the last one has something better. */
function dropsOf({ lv, isHeroic, rooms, feastCoins }: Place, boss: string): readonly (readonly [string, string])[] {
  const order = rooms.filter((room) => room.boss);
  const number = order.findIndex((room) => room.boss === boss);
  const isLast = number === order.length - 1;
  const usual = isHeroic ? EPIC : RARE;
  const better = isHeroic ? LEGEND : EPIC;
  const own = ownDropsOf(boss).map((id) => [id, '1'] as const);
  const gear = Array.from({ length: KINDS - own.length }, (_, i): readonly [string, string] => {
    const kind = kinds[(number * 5 + i * 3 + lv) % kinds.length]!;
    const quality = isLast && i < BETTER ? better : usual;
    return [gearId({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality, kind }), '1'];
  });
  // To a feast one comes for its coins.
  const [coins, ...others] = leavingsOf(boss);
  return feastCoins ? [coins!, ...gear, ...others] : [...gear, ...own, ...leavingsOf(boss)];
}

/** For the first victory over a boss. Where nobody can come back for it, there is none. */
const firstDropsOf = ({ lv, isHeroic, feastCoins }: Place, isLast: boolean): readonly (readonly [string, string])[] => {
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

/** Whoever wears Rare gear of that level has a little more. */
const powerAt = (lv: number): number => lv * 270;

/** Whoever has less than this part of what Rare gear protects somebody in cloth has left out much on his way. */
const ENOUGH = 0.2;

/** Who has just reached a level wears what was good before. */
const armorAt = (lv: number): number =>
  ENOUGH *
  kinds
    .filter(({ subType }) => subType === EquipSubType.CLOTH)
    .flatMap((kind) => basicsOf({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv - 1), quality: RARE, kind }).main)
    .reduce((sum, [, value]) => sum + value, 0);

const bossesOf = ({ rooms }: Place): string[] => rooms.flatMap(({ boss }) => boss ?? []);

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

/** The last one of the abyss opens that many days after the server has started. */
const LATE = { id: 'f5202', days: 3 };
const openingOf = (id: string): number =>
  id === LATE.id ? (Math.floor(Date.now() / DAY) + LATE.days) * (DAY / 1000) : 0;

/** Raids that are free in a week. */
const FREE = 2;
/** The last one is what it costs; those before it do as well. */
const RAID_TICKETS = ['I0020007', goods.raidTicket];
const ABYSS_TICKETS = ['I0020010', goods.abyssTicket];

function raidRow(place: Place, spot: RaidSpot): FubenRow {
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
    challengeCount: FREE,
    equipLv: gearLevelAt(lv),
    zhuEnterCount: headsIn(spot),
    dropsGoods: leavingsOfAll(bossesOf(place)),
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
  Array.from(places.values(), (place) => {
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
      maxCeng: isRealm ? FLOORS : 0,
      boss: bossesOf(place),
      dropsGoods: isHeroic ? leavingsOfAll(bossesOf(place)) : [],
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
  [...places.values()].flatMap((place) =>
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
        ...cardOf(name, place),
      };
    }),
  ),
);
