/*
 * Sends item messages through ItemManager and checks where the items lie afterwards, what the
 * ITEM_CHANGE event reports, and what reaches the message log. Each test starts from fresh
 * singletons with the gear a, b and c, a stack of three in the second bag, and a worn sword. The
 * table cases share one runner, while the separate tests cover finds made while AFK, reconnects,
 * and positions out of range.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ItemIndex } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { SingletonManager } from '../../core/start/singleton';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ItemAction } from './changes';
import { ItemManager } from './item-manager';
import type { ItemInfo } from './piece';

const { pteEquipBag: GEAR, pBag: BAG, bodyEquip1: WORN, storage: STORE, tuoguan: HOSTED } = ItemIndex;
const { item_change_add: ADD, item_change_del: DEL, item_change_index: LEFT } = ItemAction;
const { item_change_count: COUNT, item_change_lock: LOCK, item_change_attr: ATTR } = ItemAction;
const SORTED = 5;

/**
 * Creates an item. The uuids of gear are letters, so that a bag can be written as "abc-". Items in the second bag are
 * stacks.
 */
const at = (uuid: string, currIndexX: number, currIndexY: number, more: Partial<ItemInfo> = {}) =>
  ({ uuid, tempId: `I${uuid}`, count: 1, isLock: 0, currIndexX, currIndexY, ...more }) as ItemInfo;
/**
 * An update carries both positions: the current one says where the item comes from, the target
 * where it goes.
 */
const to = (item: ItemInfo, tarIndexX: number, tarIndexY: number): ItemInfo => ({ ...item, tarIndexX, tarIndexY });
/**
 * Target and current position are equal, which makes the message a change in place.
 */
const kept = (item: ItemInfo): ItemInfo => to(item, item.currIndexX, item.currIndexY);

/**
 * The bag has four slots and the last stays empty, which is why it reads "abc-" at the start.
 */
const [a, b, c] = [at('a', GEAR, 0), at('b', GEAR, 1), at('c', GEAR, 2)];
const stack = at('s', BAG, 0, { count: 3 });
const sword = at('w', WORN, 0);

const heard = vi.fn();
const log: string[] = [];
/**
 * Empty slots are written as "-", so one string shows both the order and the gaps.
 */
const seen = (container: number) =>
  ItemManager.getItemsInfo(container)
    .map((item) => item?.uuid ?? '-')
    .join('');

beforeEach(() => {
  // This comes first, so that items and counters of the previous test don't carry over into the
  // new setup.
  SingletonManager.destroyAllInstances();
  // Markup is stripped, so that the cases can list plain text.
  vi.spyOn(MsgManager, 'addMsgLog').mockImplementation((text) => void log.push(text.replace(/<[^>]+>/g, '')));
  setTable(
    DataFileName.ConstantData,
    ['bagMax', 'pBag', 'storageMax'].map((key) => ({ key, value: '4' })),
  );
  setTable(
    DataFileName.Item,
    [...'abcsnw'].map((id) => ({ tempId: `I${id}`, name: id, quality: 0, packageType: id === 's' ? BAG : GEAR })),
  );
  // The array is emptied in place, because the spy keeps pushing into this same one.
  log.length = 0;
  for (const [weidu, items] of [
    [GEAR, [a, b, c]],
    [BAG, [stack]],
    [WORN, [sword]],
    [STORE, []],
  ] as const)
    ItemManager.initItemInfo({ weidu, items: [...items] });
  // Calls from the previous test are dropped. The listener is added after the containers are
  // filled, so that the setup doesn't count as a change.
  heard.mockClear();
  EventCenter.instance.on(EventType.ITEM_CHANGE, heard);
  // Vitest runs the returned function after each test, which keeps listeners from piling up.
  return () => EventCenter.instance.off(EventType.ITEM_CHANGE, heard);
});

type Batch = Partial<Parameters<typeof ItemManager.itemChange>[0]>;

/**
 * Test cases: the event, the bag and the worn set after it, the action that is reported for each piece, and the lines
 * of the log.
 */
// biome-ignore format: a table, one case to a line
const cases: readonly (readonly [what: string, batch: Batch, gear: string, worn: string, actions: Record<string, number>, lines: readonly string[]])[] = [
  ['two change places', { uptList: [to(a, GEAR, 1), to(b, GEAR, 0)] }, 'bac-', 'w', {}, []],
  ['three go round', { uptList: [to(a, GEAR, 1), to(b, GEAR, 2), to(c, GEAR, 0)] }, 'cab-', 'w', {}, []],
  ['one takes the place of one that is worn', { uptList: [to(b, WORN, 0), to(sword, GEAR, 1)] }, 'awc-', 'b', { b: LEFT, w: ADD }, []],
  ['one goes, and another comes to where one was that moves', { delList: [c], addList: [at('n', GEAR, 0)], uptList: [to(a, GEAR, 3)] }, 'nb-a', 'w', { c: DEL, n: ADD }, ['Obtain:  n']],
  ['one leaves for the storage', { uptList: [to(a, STORE, 2)] }, '-bc-', 'w', { a: LEFT }, []],
  ['one is locked', { uptList: [kept({ ...a, isLock: 1 })] }, 'abc-', 'w', { a: LOCK }, []],
  ['one is refined', { uptList: [kept({ ...a, stone: 3 })] }, 'abc-', 'w', { a: ATTR }, []],
  ['a stack grows', { uptList: [kept({ ...stack, count: 5 })] }, 'abc-', 'w', { s: COUNT }, ['Obtain:  s X2']],
  ['a stack is full, and another begins', { addList: [at('n', BAG, 1, { tempId: 'Is', count: 2 })], uptList: [kept({ ...stack, count: 5 })] }, 'abc-', 'w', { n: ADD, s: COUNT }, ['Obtain:  s X4']],
  ['a stack shrinks', { uptList: [kept({ ...stack, count: 1 })] }, 'abc-', 'w', { s: COUNT }, []],
  ['a stack grows while the bag is sorted', { operate: SORTED, uptList: [kept({ ...stack, count: 5 })] }, 'abc-', 'w', { s: COUNT }, []],
  ['something is gone already', { delList: [at('x', GEAR, 3)] }, 'abc-', 'w', {}, []],
];

// Moves within one bag report no action. Trading b for the worn sword reports b as having left and
// w as added. When a full stack overflows, 2 pieces fill it from 3 to 5 and 2 begin another, which
// makes one log line of X4.
test.each(cases)('%s', (_what, batch, gear, worn, actions, lines) => {
  // A case states just the parts of the message that matter to it; the rest is empty.
  ItemManager.itemChange({ operate: 0, delList: [], addList: [], uptList: [], ...batch });
  // For the worn set the first slot is enough, since the cases change no other.
  expect([seen(GEAR), seen(WORN)[0]]).toEqual([gear, worn]);
  // The third argument of the event maps each uuid to its change.
  const [, , uuids] = heard.mock.calls[0] as [unknown, number, ReadonlyMap<string, { action: number }>];
  expect(Object.fromEntries([...uuids].map(([uuid, { action }]) => [uuid, action]))).toEqual(actions);
  expect(log).toEqual(lines);
  // The counters must always match the occupied slots.
  const count = (container: number) => ItemManager.getRealItems(container).length;
  expect([ItemManager.getPteBagCount(), ItemManager.getPBagCount()]).toEqual([count(GEAR), count(BAG)]);
});

test('items that were found while the character was AFK are reported separately', () => {
  ItemManager.itemChange({ operate: 0, delList: [], addList: [at('n', HOSTED, 0)], uptList: [] });
  const [ids, bodySet, , isHosting] = heard.mock.calls[0]!;
  // Such finds stay out of the id map, and -1 means that no worn set was touched. The flag alone
  // tells listeners about them.
  expect([ids.size, bodySet, isHosting]).toEqual([0, -1, true]);
});

test('after a reconnect one event reports all changes, and none is sent without changes', () => {
  // The same content arrives again, so there is nothing to report.
  ItemManager.initItemInfo({ weidu: GEAR, items: [a, b, c] });
  ItemManager.emitMissedChanges();
  expect(heard).not.toHaveBeenCalled();
  ItemManager.initItemInfo({ weidu: GEAR, items: [a, at('n', GEAR, 1)] });
  // Compared with the start, b has moved from the bag to the worn set in place of w, c is gone and
  // n is new. The stone-still a must not appear among the ids.
  ItemManager.initItemInfo({ weidu: WORN, items: [b] });
  ItemManager.emitMissedChanges();
  expect(heard).toHaveBeenCalledOnce();
  expect([...heard.mock.calls[0]![0].keys()].sort()).toEqual(['Ib', 'Ic', 'In', 'Iw']);
});

test("containers and slots that don't exist are ignored", () => {
  // One item names a container that doesn't exist, the other a slot far beyond the storage. Both
  // are sent as initial content and as a change, because either way could store them.
  const nowhere = at('n', 100_000_000, 0);
  const tooFar = at('n', STORE, 100_000_000);
  ItemManager.initItemInfo({ weidu: 100_000_000, items: [nowhere] });
  ItemManager.initItemInfo({ weidu: STORE, items: [tooFar] });
  ItemManager.itemChange({ operate: 0, delList: [], addList: [nowhere, tooFar], uptList: [] });
  // Writing to such an index would stretch the array, so the unchanged lengths show that nothing
  // was stored.
  expect(ItemManager.getInstance().itemsInfo).toHaveLength(ItemIndex.Max);
  expect([ItemManager.getItemsInfo(STORE).length, ItemManager.findPiece('n')]).toEqual([4, undefined]);
});
