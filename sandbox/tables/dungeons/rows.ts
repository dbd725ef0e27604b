import { EquipSubType, ItemIndex } from '../../../src/core/constants/codes.ts';
import { DataFileName } from '../../../src/core/tables/data-file-name.ts';
import type { FubenBossRow, FubenRow } from '../../../src/dungeon/tables.ts';
import { basicsOf, GearQuality, gearId, gearLevelAt } from '../gear.ts';
import { kinds } from '../gear-kinds.ts';
import { addRows } from '../tables.ts';
import { type Place, places } from './places.ts';

const TICKET = 'I0020003';
const NORMAL = 1;
const HEROIC = 2;
const { RARE, EPIC, LEGEND } = GearQuality;

/** The best that a boss there may leave: the last one has something better. */
function dropsOf({ lv, isHeroic, rooms }: Place, boss: string): readonly (readonly [string, string])[] {
  const order = rooms.filter((room) => room.boss);
  const number = order.findIndex((room) => room.boss === boss);
  const isLast = number === order.length - 1;
  const usual = isHeroic ? EPIC : RARE;
  const qualities = isLast ? [isHeroic ? LEGEND : EPIC, usual, usual] : [usual, usual];
  return qualities.map((quality, i) => {
    const kind = kinds[(number * 5 + i * 3 + lv) % kinds.length]!;
    return [gearId({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality, kind }), '1'];
  });
}

/** Whoever wears Rare gear of that level has a little more. */
const powerAt = (lv: number): number => lv * 270;

/** What Rare gear protects whoever wears cloth: others have more. */
const armorAt = (lv: number): number =>
  kinds
    .filter(({ subType }) => subType === EquipSubType.CLOTH)
    .flatMap((kind) => basicsOf({ set: ItemIndex.bodyEquip1, lv: gearLevelAt(lv), quality: RARE, kind }).main)
    .reduce((sum, [, value]) => sum + value, 0);

const bossesOf = ({ rooms }: Place): string[] => rooms.flatMap(({ boss }) => boss ?? []);

addRows<FubenRow>(
  DataFileName.FubenConfig,
  Array.from(places.values(), (place) => {
    const { id, name, lv, isHeroic } = place;
    return {
      ...{ id, name, ignore: 0, zhanli: isHeroic ? powerAt(lv) : 0 },
      isShow: isHeroic ? HEROIC : NORMAL,
      boss: bossesOf(place),
      dropsGoods: isHeroic
        ? [
            ['I0030004', '1'],
            ['I0020005', '2'],
          ]
        : [],
      tickets: isHeroic ? [[TICKET, '1']] : [],
      doubleTicket: isHeroic ? [[TICKET, '2']] : [],
      conditionMagicList: ['checkLv'],
      conditionMagicPars: [`${lv}`],
      stamina: 0,
      armor: isHeroic ? 0 : armorAt(lv),
    };
  }),
);

addRows<FubenBossRow>(
  DataFileName.FubenBossConfig,
  [...places.values()].flatMap((place) =>
    bossesOf(place).map((id) => {
      const [name, model, scale = 1] = place.figures.get(id)!;
      return { id, mapId: place.id, name, model, scale, drops: dropsOf(place, id) };
    }),
  ),
);
