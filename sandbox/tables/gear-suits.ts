/*
 * Builds an armour suit for each class at each gear level from 20 on, then fills two tables from
 * the same list: the pieces join the other gear, and each bonus becomes a row of its own. The
 * suit's id ties them together, as suitID in the pieces and as type in the bonus rows.
 */
import { ItemIndex, VOCATION } from '../../src/core/constants/codes.ts';
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { GearRow, SuitRow } from '../../src/items/model/rows.ts';
import { attributeNames } from './attributes.ts';
import { GearQuality, levels, originOf, ratingFor, rowOf } from './gear.ts';
import { type GearKind, gearKinds } from './gear-kinds.ts';
import { addRows } from './tables.ts';

const { bodyEquip1 } = ItemIndex;
const { LEGEND } = GearQuality;

/** Word for each class in the names of its suits. */
const classWords: Readonly<Record<number, string>> = {
  [VOCATION.WARRIOR]: 'Warlord',
  [VOCATION.MAGE]: 'Archmage',
  [VOCATION.PRIEST]: 'Oracle',
  [VOCATION.ROGUE]: 'Nightblade',
  [VOCATION.HUNTER]: 'Pathfinder',
  [VOCATION.PALADIN]: 'Crusader',
};

/** Attribute for wearing a number of pieces together. */
interface Bonus {
  num: number;
  gain: readonly [id: string, value: number];
}

export interface GearSuit {
  /** Id by which pieces and bonuses refer to the suit. */
  id: string;
  vocation: number;
  lv: number;
  name: string;
  pieces: readonly GearRow[];
  bonuses: readonly Bonus[];
}

/** Armour that only some classes can wear: no cloaks and no jewellery. */
const armourOf = (vocation: number): GearKind[] =>
  gearKinds.filter(({ delay, place, vocation: wearers }) => !delay && place[0]! > 1 && wearers.includes(vocation));

/**
 * Pieces come first, because one bonus depends on their scores. Each class wears one type of
 * armour, which gives eight pieces, so the bonus for 8 needs the whole suit.
 */
function suitFor(vocation: number, lv: number): GearSuit {
  const id = `S${vocation}${lv}`;
  const name = `${originOf(bodyEquip1, lv)} ${classWords[vocation]}`;
  // The second argument overrides what rowOf works out: one class replaces all wearers of the
  // kind, and the suitID also sets binding to 1. The "F" keeps these ids apart from those of
  // gearId, which start with "E".
  const pieces = armourOf(vocation).map((kind) =>
    rowOf(
      { set: bodyEquip1, lv, quality: LEGEND, kind },
      {
        tempId: `F${vocation}${lv}${LEGEND}${`${gearKinds.indexOf(kind)}`.padStart(3, '0')}`,
        name: `${name}'s ${kind.name}`,
        suitID: id,
        vocation: [vocation],
      },
    ),
  );
  // The piece with the highest score sets the rating bonus, which is twice the rating for that
  // score.
  const score = Math.max(...pieces.map(({ zhanli }) => zhanli));
  // At level 20 this gives 300 hpVal and 15 attackStrenVal.
  const bonuses = [
    { num: 2, gain: ['hpVal', 12 * (lv + 5)] },
    { num: 4, gain: ['baoJiVal', 2 * ratingFor(score)] },
    { num: 8, gain: ['attackStrenVal', Math.round(0.6 * (lv + 5))] },
  ] satisfies Bonus[];
  return { id, vocation, lv, name, pieces, bonuses };
}

/**
 * Object.keys returns strings, hence Number. Six classes at five levels make 30 suits.
 */
export const suits: readonly GearSuit[] = Object.keys(classWords).flatMap((vocation) =>
  levels.filter((lv) => lv >= 20).map((lv) => suitFor(Number(vocation), lv)),
);

/**
 * The level must match exactly: 25 finds nothing.
 */
export const suitOf = (vocation: number, lv: number): GearSuit | undefined =>
  suits.find((suit) => suit.vocation === vocation && suit.lv === lv);

addRows<GearRow>(
  DataFileName.Equip,
  suits.flatMap(({ pieces }) => pieces),
);
addRows<SuitRow>(
  DataFileName.EquipsSuitData,
  suits.flatMap(({ id, name, pieces, bonuses }) =>
    bonuses.map(({ num, gain: [attribute, value] }) => ({
      id: `${id}${num}`,
      type: id,
      num,
      name,
      desc: `${num} Pieces: +${value} ${attributeNames[attribute]}`,
      equipIds: pieces.map(({ tempId }) => tempId),
    })),
  ),
);
