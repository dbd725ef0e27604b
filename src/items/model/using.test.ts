/*
 * Checks through `ItemManager` when an item may be used, how a cooldown spreads over its group,
 * and when a teleport closes the dialogs. Messages and network requests are replaced by spies, so
 * each test reads the outcome from `said` and `sent`. The bag and item table are rebuilt before
 * every test, but `code` is not, so a test that changes it has to set it back to 0.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ITEM_ID, ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { NetClient } from '../../net/net-client';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ItemManager } from './item-manager';
import type { ItemInfo } from './piece';
import { closeBagAfterTeleport } from './using';

const { pBag } = ItemIndex;
const POTION = { packageType: pBag, canUse: 1, canBatch: 0, needLv: 1, useCD: 'potion', useCDPars: 15_000 };
/**
 * `none` has a row but is never put in the bag, which leads to "Not enough items".
 */
const rows = {
  small: POTION,
  large: POTION,
  late: { ...POTION, needLv: 30, useCD: 'food' },
  scroll: { ...POTION, canBatch: 1, useCDPars: 0 },
  stone: { ...POTION, canUse: 0 },
  none: POTION,
  [ITEM_ID.WAY_HOME]: { ...POTION, useCD: '', useCDPars: 0 },
};

const said = vi.spyOn(MsgManager, 'showText').mockReturnValue();
/** Code with which the server answers; 0: accepted. */
let code = 0;
/**
 * Answers within the call itself, so that a cooldown started by the answer already holds on the
 * next line of a test.
 */
const sent = vi
  .spyOn(NetClient, 'sendMsgCallBack')
  .mockImplementation((_id, _body, done) => (done as (body: object, code: number) => void)({}, code));

beforeEach(() => {
  SingletonManager.destroyAllInstances();
  setTable(
    DataFileName.Item,
    Object.entries(rows).map(([tempId, row]) => ({ tempId, ...row })),
  );
  // Lies between the required levels 1 and 30, so that only `late` is refused for its level.
  GlobalData.playerData.level = 10;
  const items = ['small', 'large', 'late', 'scroll', 'stone', ITEM_ID.WAY_HOME].map(
    (tempId, currIndexY) => ({ tempId, uuid: tempId, count: 20, currIndexX: pBag, currIndexY }) as ItemInfo,
  );
  ItemManager.initItemInfo({ weidu: pBag, items });
  // Forgets recorded calls but keeps the fake implementations.
  vi.clearAllMocks();
});

test.each([
  ['small', 1, undefined],
  ['scroll', 10, undefined],
  ['small', 2, 'Cannot use in bulk'],
  ['late', 1, 'Req Lv 30'],
  ['stone', 1, 'Unavailable'],
  ['none', 1, 'Not enough items'],
])('%s, %i at once: %s', (tempId, count, refusal) => {
  ItemManager.useItem({ tempId, uuid: tempId } as ItemInfo, count);
  expect(said.mock.calls).toEqual(refusal ? [[refusal]] : []);
  expect(sent).toHaveBeenCalledTimes(refusal ? 0 : 1);
});

test('using a potion starts the cooldown of all potions, unless it was refused', () => {
  const use = () => ItemManager.useItem(ItemManager.getItemInfoById('small', pBag)!);
  // With a code other than 0 the success callback doesn't run, so no cooldown starts and `large`
  // stays usable.
  code = 10864;
  use();
  expect(ItemManager.checkCanUseItem('large')).toBeUndefined();
  code = 0;
  use();
  expect([ItemManager.checkCanUseItem('large'), ItemManager.checkCanUseItem('scroll')]).toEqual([
    'CD not ready',
    'CD not ready',
  ]);
});

// The scroll has to come second: its journey timer is a module variable that `beforeEach` doesn't
// reset, and it would make the potion's case count 1 instead of 0.
test.each([
  ['small', 0],
  [ITEM_ID.WAY_HOME, 1],
])('using %s and arriving on another map closes the dialogs: %i', (tempId, times) => {
  const closed = vi.fn();
  EventCenter.instance.on(EventType.SWITCH_MAIN_VIEW, closed);
  ItemManager.useItem({ tempId, uuid: tempId } as ItemInfo);
  closeBagAfterTeleport();
  EventCenter.instance.off(EventType.SWITCH_MAIN_VIEW, closed);
  expect(closed).toHaveBeenCalledTimes(times);
});
