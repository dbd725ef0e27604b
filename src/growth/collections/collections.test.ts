/*
 * Checks the order of cards and rewards, the red dots, the grouping of sets and the counts of
 * active cards. The helpers make table rows and player records with plain defaults, which a test
 * overrides where it needs to. Records are cleared and tables filled anew before a test; managers
 * and mocks are removed after it.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import '../../core/feature';
import { CANGPIN_SOURCE } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import * as holdings from '../../items/model/owned-items';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import './register';
import { CangManager } from './cang-manager';
import { GEAR_CARD_TYPE, MONSTER_CARD_TYPE } from './card-tables';
import { sortCardItem } from './cards';
import { commonStars } from './set-row';

const { ALL, FIELD, FUBEN } = CANGPIN_SOURCE;
const row = (id: number, more: object = {}) => ({
  id: `${id}`,
  type: MONSTER_CARD_TYPE,
  source: [FIELD, 1],
  quality: 1,
  name: `Card ${id}`,
  Equipid: `I${id}`,
  playerLv: 1,
  effectDesc: '',
  magicAttrs1: ['hpVal'],
  seniorAttr_0: [],
  seniorAttr_0Pars: [],
  namebuluo: '',
  index: id,
  ignore: 0,
  ...more,
});
const record = (id: number, status: number, lv = 0, star = 0) =>
  GlobalData.playerData.Cards.set(`${id}`, { uuid: `${id}`, status, lv, star });
/**
 * Gives rows for steps 0 to `most`: card 1 with 12 has the keys 1000 to 10012. They hold the
 * columns of both the level and the star table.
 */
const steps = (id: number, most: number, more: object = {}) =>
  Array.from({ length: most + 1 }, (_, step) => ({
    key: `${100 * id}${step}`,
    mainMagicVal: [10],
    playerLv: 1,
    costItem: ['Ink', '1'],
    costCurrency: [],
    seniorMagicVal: 0,
    costEquip: [[`I${id}`, '1']],
    ...more,
  }));
const reward = (id: number, type = 0) => ({ id: `${id}`, type, name: '', items: [], count: 10 });

let bag: Record<string, number> = {};
beforeEach(() => {
  bag = {};
  // Reads `bag` when it is called, so a test can replace the whole object afterwards.
  vi.spyOn(holdings, 'getAllItemCountById').mockImplementation((id) => bag[id] ?? 0);
  GlobalData.playerData.Cards.clear();
  GlobalData.playerData.Cardsj.clear();
  vi.spyOn(GlobalData.playerData, 'level', 'get').mockReturnValue(20);
  setTable(DataFileName.Item, []);
  setTable(DataFileName.CangPinLvData, steps(1, 12));
  setTable(DataFileName.CangPinXingData, steps(1, 2));
  setTable(DataFileName.CangPinTaoZhuangData, []);
  setTable(DataFileName.CangPinShouJiData, [reward(3), reward(1), reward(2), reward(10), reward(9, 1)]);
  setTable(DataFileName.CangPinData, []);
});
afterEach(() => {
  SingletonManager.destroyAllInstances();
  vi.restoreAllMocks();
});

test('cards are sorted, and a card without a record counts as missing', () => {
  record(1, 2, 3);
  record(2, 2, 1, 1);
  record(3, 1);
  record(4, 0);
  record(6, 2, 1);
  record(7, 2, 0);
  bag = { Ink: 1 };
  // Only card 1 has step rows, and one Ink pays its next level, so it precedes card 7 in spite of
  // its quality of 4. Card 6 comes before card 2 with 0 stars against 1.
  const cards = [row(8), row(5), row(4), row(2), row(7, { quality: 0 }), row(6), row(3), row(1, { quality: 4 })];
  // First what can be activated, then what can be raised, then by quality, stars and level. Missing cards come last.
  expect(sortCardItem(cards).map(({ id }) => id)).toEqual(['3', '1', '7', '6', '2', '4', '5', '8']);
});

// The rows of card 1 end at level 12 and star 2. At level 12 only a star is left to buy, which
// costs I1 and not Ink. Card 5 has no rows at all.
test.each([
  ['its next level can be paid', 1, 11, { Ink: 1 }, true],
  ['nothing can be paid', 1, 11, {}, false],
  ['it has its last level, and a star can be paid', 1, 12, { Ink: 1, I1: 1 }, true],
  ['it has its last level', 1, 12, { Ink: 1 }, false],
  ['there are no steps for it', 5, 0, { Ink: 9 }, false],
])('an active card has a red dot: %s', (_, id, lv, held, isLit) => {
  bag = held;
  record(id, 2, lv);
  expect(CangManager.checkCangRed([row(id)])).toBe(isLit);
});

test('a card that needs a higher player level has a red dot in its set, but not in its list', () => {
  setTable(DataFileName.CangPinData, [
    row(1, { playerLv: 30 }),
    row(2, { ignore: 1 }),
    row(3, { type: GEAR_CARD_TYPE }),
  ]);
  setTable(DataFileName.CangPinTaoZhuangData, [
    {
      id: 'a',
      type2: MONSTER_CARD_TYPE,
      type: '2',
      name: '',
      cpIds: ['1'],
      star: 1,
      suitAttr: ['hpVal'],
      suitAttr_Pars: [5],
    },
    { id: 'b', type2: MONSTER_CARD_TYPE, type: '10', name: '', cpIds: ['1'], star: 1, suitAttr: [], suitAttr_Pars: [] },
    {
      id: 'c',
      type2: MONSTER_CARD_TYPE,
      type: '2',
      name: '',
      cpIds: [],
      star: 3,
      suitAttr: ['hpVal'],
      suitAttr_Pars: [9],
    },
  ]);
  // Card 1 is ready, but needs level 30 while the player has 20.
  record(1, 1);
  const manager = CangManager.getInstance();
  expect(CangManager.checkCangRed(manager.getCangDataByType(MONSTER_CARD_TYPE, ALL))).toBe(false);
  // Card 1 comes from `FIELD`, so its set has a dot there and under `ALL`, but not under `FUBEN`.
  expect([FIELD, FUBEN, ALL].map((source) => CangManager.checkCangSuitRed(MONSTER_CARD_TYPE, source))).toEqual([
    true,
    false,
    true,
  ]);
  // Rows a and c have the same `type` and become one set with two attributes. Set 2 stands before
  // set 10, so the order is by number and not by text.
  expect(
    manager.getSuitDataByType(MONSTER_CARD_TYPE, true).map(({ config, atts }) => [config.type, atts.length]),
  ).toEqual([
    ['2', 2],
    ['10', 0],
  ]);
  record(1, 2);
  expect(manager.getCangActiveNumAndTotalNumByType(MONSTER_CARD_TYPE)).toEqual([1, 1]);
  expect(manager.getSuitActiveNumAndTotalNumByType(MONSTER_CARD_TYPE)).toEqual([2, 2]);
});

test('a set has as many stars as the lowest of its cards', () => {
  record(1, 2, 0, 5);
  record(2, 2, 0, 3);
  // Card 3 has no record and counts with 0 stars. A set without cards gives 0 too, where a plain
  // `Math.min()` would give Infinity.
  expect([[1, 2], [1, 2, 3], []].map((ids) => commonStars({ items: ids.map((id) => row(id)) }))).toEqual([3, 0, 0]);
});

test('a claimed reward is reported once, and moves behind the others', () => {
  const manager = CangManager.getInstance();
  const list = manager.getSjDataByIndex(0);
  const told = vi.fn();
  EventCenter.instance.on(EventType.CANGPIN_SHOUJI_UPDATE, told);
  messages.deliver(MsgId.S2C_85, { id: '3', num: 10, status: 1 });
  // `list` isn't fetched again, as the manager sorts the same array in place. Rewards 1, 2 and 10
  // have equal status and follow by number; reward 9 is of another type.
  expect([list.map(({ id }) => id), told.mock.calls.length]).toEqual([['3', '1', '2', '10'], 1]);
  const answer = { id: '3', num: 10, status: 2 };
  messages.deliver(MsgId.S2C_85, answer);
  // The claimed status alone is not reported; that waits for the event which the rewards page
  // emits with the answer.
  expect(told).toHaveBeenCalledTimes(1);
  EventCenter.instance.emit(EventType.CANGPIN_SHOUJI_CHANGE, answer);
  expect([list.map(({ id }) => id), told.mock.calls.length]).toEqual([['1', '2', '10', '3'], 2]);
  expect(manager.getShoujiNumAndTotalByType(0)).toEqual([1, 4]);
});
