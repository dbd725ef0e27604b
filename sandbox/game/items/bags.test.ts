/*
 * Runs a character's bags without a network connection and compares the results with records kept
 * apart from them. A fake player receives what the bags push: item changes are applied to a copy
 * that stands for the client, and other messages are recorded. The tests change items through
 * `bags.change` or its shortcuts, then read the slots, that copy and the system mail. The long
 * random test also keeps totals for each item, so that a wrong slot and a wrong amount both show
 * up. Each test makes its own role.
 */
import { expect, test, vi } from 'vitest';
import { ItemIndex, MailType, VOCATION } from '../../../src/core/constants/codes.ts';
import { ChangeBatch, type Containers } from '../../../src/items/model/change-batch.ts';
import type { Body } from '../../../src/net/bodies.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { Random } from '../../art/draw/random.ts';
import '../../tables/gear.ts';
import '../../tables/items.ts';
import { award } from '../characters/awards.ts';
import { newRole } from '../characters/new-role.ts';
import { svrTime } from '../server/clock.ts';
import type { Player } from '../server/player.ts';
import { Refusal, refuse } from '../server/refusals.ts';
import { mailsIn } from '../social/mail.ts';
import { bagsOf } from './bags.ts';
import type { InventoryDraft } from './draft.ts';
import { sortContainer } from './sorting.ts';
import { takeOff, wear } from './wearing.ts';

const { pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank } = ItemIndex;
const CONTAINERS = [pteEquipBag, pBag, bodyEquip1, bodyEquip2, storage, bank];

/** A character whose client keeps its own copy of the bags, updated only by the server's messages. */
function makeObservedRole(vocation: number = VOCATION.WARRIOR) {
  const role = newRole({ serverId: 's1', name: 'Hero', race: 1, vocation, lv: 20 });
  const bags = bagsOf(role);
  // The arrays are copied, so that a change of the bags can't reach `seen` except through a
  // message.
  const seen: Containers = CONTAINERS.reduce<Containers>((all, one) => {
    all[one] = [...bags.slotsOf(one)];
    return all;
  }, []);
  const told = vi.fn();
  // This player has no `account`, so the bank belongs to the role itself and no other characters
  // are told about it.
  role.player = {
    role,
    push(id: number, body: Body<'ItemsChangeResp'>) {
      // The batch is created only for its effect on `seen`. Messages with other ids go to `told`,
      // which the mail test examines.
      if (id === MsgId.S2C_10) new ChangeBatch(seen, body);
      else told(id, body);
    },
  } as unknown as Player;
  return { role, bags, seen, told };
}

/** One line of text for each item, because long lists are compared faster this way. */
const describeSlots = (slots: Containers[number] = []) =>
  slots.map((item, slot) => (item ? `${[slot, item.uuid, item.count, item.isLock, item.isBind]}\n` : '')).join('');

test('the client always knows the slot of each item, and no item is lost or duplicated', () => {
  const random = new Random('bags');
  const { role, bags, seen } = makeObservedRole();
  const goods = ['I0010001', 'I0030001', 'I0030002'];
  const gear = ['E0010002', 'E0010003', 'E0010005', 'E0030001', 'E0030002', 'F0010002', 'E2103002', 'E2103000'];
  // Expected total of each item. It starts with the weapons and potions of a new character, which
  // the final count finds as well.
  const sum = new Map<string, number>();
  const add = (id: string, count: number) => sum.set(id, (sum.get(id) ?? 0) + count);
  for (const container of CONTAINERS)
    for (const item of bags.slotsOf(container)) if (item) add(item.tempId, item.count);
  // If there is nothing to pick, the deed ends in a refusal, which the loop below handles like a
  // refusal from the bags.
  const anyIn = (draft: InventoryDraft, ...containers: number[]) =>
    random.pick(containers.flatMap((one) => draft.slotsIn(one).filter((item) => item !== undefined))) ?? refuse(1);
  // Each deed returns the item and the amount by which its total should change, or undefined if it
  // only moves, locks or sorts items.
  const deeds: ((draft: InventoryDraft) => readonly [id: string, count: number] | undefined)[] = [
    (draft) => {
      const [id, count] = random.chance(0.5) ? [random.pick(gear), 1] : [random.pick(goods), 1 + random.below(700)];
      draft.give(id, count);
      return [id, count];
    },
    (draft) => {
      const [id, count] = [random.pick(goods), 1 + random.below(600)];
      // If the unlocked stacks hold too few, this throws after it has already emptied them in the
      // draft. The bags stay as they were because the draft is dropped.
      draft.take(id, count);
      return [id, -count];
    },
    (draft) => void wear(draft, role, anyIn(draft, pteEquipBag)),
    (draft) => void takeOff(draft, anyIn(draft, bodyEquip1)),
    (draft) => void draft.move(anyIn(draft, pteEquipBag), random.pick([storage, bank])),
    (draft) => void draft.move(anyIn(draft, storage, bank), pteEquipBag, random.below(60)),
    (draft) => {
      const item = anyIn(draft, pteEquipBag, pBag);
      // Turns 0 into 1 and 1 into 0. `draft.take` skips locked items, so locks also make later
      // deeds fail.
      draft.change(item, { isLock: 1 - item.isLock });
      return undefined;
    },
    (draft) => {
      const item = anyIn(draft, pBag);
      draft.use(item);
      return [item.tempId, -1];
    },
    (draft) => void sortContainer(draft, random.pick([pteEquipBag, pBag])),
  ];
  let refused = 0;
  for (let i = 0; i < 4000; i++) {
    try {
      let change: readonly [id: string, count: number] | undefined;
      bags.change((draft) => {
        change = random.pick(deeds)(draft);
      });
      // Reached only if `bags.change` didn't throw, so a refused deed leaves the expected totals
      // alone.
      if (change) add(...change);
    } catch (error) {
      // Only refusals are normal here. Another kind of error must fail the test.
      if (!(error instanceof Refusal)) throw error;
      refused++;
    }
    // Comparing all containers is slow, so it happens in 200 of the 4000 rounds.
    if (i % 20 === 0)
      for (const one of CONTAINERS) expect(describeSlots(seen[one])).toBe(describeSlots([...bags.slotsOf(one)]));
  }
  const held = new Map<string, number>();
  const uuids = new Set<string>();
  // Items without room went to the mail. They still count as held, or the totals would seem to
  // have shrunk.
  const posted = mailsIn(role, MailType.sys).flatMap(({ items }) => items);
  for (const item of [...CONTAINERS.flatMap((one) => bags.slotsOf(one)), ...posted]) {
    if (!item) continue;
    held.set(item.tempId, (held.get(item.tempId) ?? 0) + item.count);
    // A uuid that turns up twice means that one item lies in two places.
    expect(uuids.has(item.uuid)).toBe(false);
    uuids.add(item.uuid);
  }
  // Makes sure that the random deeds have tested refusals often enough, and not just successful
  // changes.
  expect(refused).toBeGreaterThan(100);
  // `sum` keeps an entry at 0 when an item is used up, as after +5 and -5, while `held` has no
  // entry for it. Such zeros are dropped before the comparison.
  expect(Object.fromEntries(held)).toEqual(Object.fromEntries([...sum].filter(([, count]) => count)));
});

test('a reward that does not exist throws an error and gives nothing', () => {
  const { role, bags } = makeObservedRole();
  // The valid reward comes first, so the count of 0 below shows that it isn't kept when a later
  // one fails.
  const awards = [
    ['E0010002', 1],
    ['gold', 500],
  ];
  expect(() => award(role.player!, awards)).toThrow('gold');
  expect(bags.count('E0010002')).toBe(0);
});

test('items without room are sent by mail, and items with a time limit expire', () => {
  const { role, bags, told } = makeObservedRole();
  const parcels = () => mailsIn(role, MailType.sys).map(({ items }) => items.length);
  bags.give('E0010002', 62);
  // Of 62 pieces, 60 fill the bag and the other 2 arrive together in one mail.
  expect([bags.slotsOf(pteEquipBag).filter(Boolean).length, parcels()]).toEqual([60, [2]]);
  expect(told.mock.calls).toEqual([[MsgId.S2C_20, { code: 10853, pars: [expect.any(String)] }]]);
  // The item is split into stacks until the bag is full.
  bags.give('E0010002', 4);
  // The 2 + 4 = 6 pieces in the mail now lie there as five and one, and not as separate mails of
  // two and four.
  expect(parcels()).toEqual([5, 1]);

  // The time is passed in, so the test needn't wait. An item is removed once its `overTime` is no
  // later than that time, so this one must end between the two moments.
  bags.give('I0020036');
  bags.removeExpired(svrTime() + 3_500_000);
  expect(bags.count('I0020036')).toBe(1);
  bags.removeExpired(svrTime() + 3_700_000);
  expect(bags.count('I0020036')).toBe(0);
});

// Each row has a title, the items to wear in this order, and what slots 0 and 1, the main hand and
// the other hand, hold afterwards.
test.each([
  ['a blade takes the main hand from a greatsword', ['E2010000', 'E2010001'], ['E2010001', undefined]],
  ['a shield sends it away too', ['E2010000', 'E2010012'], [undefined, 'E2010012']],
  ['a greatsword needs both hands', ['E2010001', 'E2010012', 'E2010000'], ['E2010000', undefined]],
  ['a second blade goes into the free hand', ['E2010001', 'E2010001'], ['E2010001', 'E2010001']],
])('%s', (_what, wanted, hands) => {
  const { role, bags } = makeObservedRole();
  const worn = () => [0, 1].map((place) => bags.slotsOf(bodyEquip1)[place]);
  bags.change((draft) => {
    // Empties both hands first, so that the starting weapons can't affect the result.
    for (const item of worn()) takeOff(draft, item!);
  });
  // Each item is worn before the next one is given, so the second meets the hands as the first has
  // left them.
  for (const tempId of wanted) {
    bags.give(tempId);
    bags.change((draft) => wear(draft, role, draft.slotsIn(pteEquipBag).findLast((item) => item?.tempId === tempId)!));
  }
  expect(worn().map((item) => item?.tempId)).toEqual(hands);
});
