/*
 * Checks which owned pieces `candidatesFor` offers in each mode, and in what order. Each case
 * fills the player's containers, asks through `offered` and compares uuids. The first two tables
 * vary a property of a single piece, and the third spreads pieces over several containers. The
 * attribute and stage tables are set again before each test, as the filters read them.
 */
import { beforeEach, expect, test } from 'vitest';
import { EquipMainType, EquipSubType, ItemIndex } from '../../../core/constants/codes';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { candidatesFor, type PiecePickRequest } from './candidates';
import { makePiece, type PieceOverrides, refinedAttribute, setOwnedPieces } from './testing';

const { bodyEquip1, bodyEquip2, bank, storage, tuoguan } = ItemIndex;
const { SHIELD } = EquipSubType;

// Levels 60 to 63 share one stage and 64 to 68 the next, so that 60 and 64 don't match in an
// exchange, and level 80 has no stage. `mDefenseValue` has a name here but still counts as an
// attribute that the player doesn't see.
beforeEach(() => {
  setTable(DataFileName.ItemAttData, [
    { id: 'baoJiVal', name: 'Critical' },
    { id: 'mDefenseValue', name: 'Seen by nobody' },
  ]);
  setTable(DataFileName.EquipsStageData, [
    { id: '1', stage: 7, itemLevel: [60, 63] },
    { id: '2', stage: 8, itemLevel: [64, 68] },
  ]);
});

/**
 * Holds just the options that select a branch of `candidatesFor`. `worn` has no `tabIndex`, so it
 * passes both adventure branches and ends at the plain container branch. `satisfies` checks the
 * options but keeps the literal keys, which type the mode column of the tables below.
 */
const modes = {
  heritage: { isJiCheng: true },
  refine: { itemIndex: bodyEquip1, tabIndex: 0 },
  rank: { itemIndex: bodyEquip2, tabIndex: 0 },
  temper: { itemIndex: bodyEquip2, tabIndex: 1 },
  worn: { itemIndex: bodyEquip2 },
  storage: { itemIndex: storage },
  reforge: { isChongZhu: true },
  transform: { isZhuanHua: true },
} satisfies Record<string, Partial<PiecePickRequest>>;

/**
 * `left` becomes `itemInfo`, which only the heritage branch reads. The uuids keep the order of the
 * result, so the same helper serves the test of the order.
 */
const offered = (mode: keyof typeof modes, left: PieceOverrides = {}) =>
  candidatesFor({ ...modes[mode], itemInfo: makePiece('E_left', left), callback() {} }).pieces.map(({ uuid }) => uuid);

// biome-ignore format: a table, one case to a line
test.each<[what: string, made: PieceOverrides, isOffered: boolean, left: PieceOverrides]>([
  ['another relic', {}, true, {}],
  ['a shield for a relic', { subType: SHIELD }, false, {}],
  ['a relic for a shield', {}, false, { subType: SHIELD }],
  ['a shield for a shield', { subType: SHIELD }, true, { subType: SHIELD }],
  ['a ring', { mainType: EquipMainType.FINGER }, false, {}],
  ['one in the bank', { currIndexX: bank }, false, {}],
  ['one of the next stage', { itemLv: 64 }, false, {}],
  ['one of no stage for one of none', { itemLv: 80 }, false, { itemLv: 80 }],
  ['another quality', { quality: 5 }, false, {}],
  ['one without refined lines', { forgeAttr: [] }, false, {}],
])('heritage: %s', (_what, made, isOffered, left) => {
  // `E_left` is owned as well, so it would be a candidate for itself. The expected lists without
  // it show that a piece is never offered for its own exchange.
  setOwnedPieces({ E_one: made, E_left: left });
  expect(offered('heritage', left)).toEqual(isOffered ? ['E_one'] : []);
});

// biome-ignore format: a table, one case to a line
test.each<[mode: keyof typeof modes, what: string, made: PieceOverrides, isOffered: boolean]>([
  ['refine', 'a refined one', {}, true],
  ['refine', 'one whose lines nobody sees', { forgeAttr: [{ ...refinedAttribute, attrName: 'mDefenseValue' }] }, false],
  ['refine', 'one that no smith refines', { jingZao: 0 }, false],
  ['refine', 'one from the Adventure set', { currIndexX: bodyEquip2 }, false],
  ['rank', 'one at its highest rank', { upgradeJieji: 10 }, true],
  ['rank', 'a level too many', { itemLv: 61 }, false],
  ['rank', 'one that only can be tempered', { upgrade: 0 }, false],
  ['temper', 'one that only rises in rank', { refine: 0 }, false],
  ['temper', 'one that never rises', { upgrade: 0 }, true],
  ['reforge', 'an Epic one', { quality: 3 }, true],
  ['reforge', 'a Rare one that he wears', { quality: 2, currIndexX: bodyEquip1 }, false],
  ['reforge', 'a tempered one', { refineJieji: 1 }, false],
  ['transform', 'one of level 64', { itemLv: 64 }, true],
  ['transform', 'one of level 63', { itemLv: 63 }, false],
  ['transform', 'one from the abyss', { itemLv: 64, source: 1 }, false],
  ['transform', 'one that the abyss refuses', { itemLv: 64, isTransformSy: 0 }, false],
])('%s: %s', (mode, _what, made, isOffered) => {
  setOwnedPieces({ E_one: made });
  expect(offered(mode)).toEqual(isOffered ? ['E_one'] : []);
});

// biome-ignore format: a table, one case to a line
test.each([
  ['heritage', 60, ['E_bag', 'E_bag2', 'E_dungeon']],
  ['refine', 60, ['E_dungeon', 'E_bag', 'E_bag2']],
  ['rank', 60, ['E_adventure', 'E_bag', 'E_bag2']],
  ['worn', 30, ['E_adventure']],
  ['storage', 30, ['E_stored']],
  ['reforge', 60, ['E_dungeon', 'E_adventure', 'E_bag', 'E_bag2']],
  ['transform', 64, ['E_dungeon', 'E_bag', 'E_bag2', 'E_banked']],
] as const)('%s lists what lies in other places one after the other', (mode, itemLv, order) => {
  // `E_bag2` in slot 5 is declared before `E_bag` in slot 2, and the containers are mixed too, so
  // that the expected order can't come from this object. It comes from the container list of each
  // mode, then from `currIndexY` within a container. `E_left` lies in `tuoguan`, which no mode
  // here searches.
  setOwnedPieces({
    E_bag2: { itemLv, currIndexY: 5 },
    E_bag: { itemLv, currIndexY: 2 },
    E_left: { currIndexX: tuoguan },
    E_banked: { itemLv, currIndexX: bank },
    E_stored: { itemLv, currIndexX: storage },
    E_adventure: { itemLv, currIndexX: bodyEquip2 },
    E_dungeon: { itemLv, currIndexX: bodyEquip1 },
  });
  expect(offered(mode)).toEqual(order);
});
