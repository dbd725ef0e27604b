/*
 * Checks that mail keeps its items until they reach the bag. One test plays thousands of random
 * deeds and compares everything the character owns with a separate count. The others follow single
 * rules for claiming, deleting, expiry and status. They share makeReader, whose role has a fake
 * player, and several fill the bag with rings, since 60 of them leave no room.
 */
import { expect, test, vi } from 'vitest';
import { ItemIndex, MailType } from '../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { DAY } from '../../../src/core/time/time-display.ts';
import { MsgId } from '../../../src/net/message-proto.ts';
import { Random } from '../../art/draw/random.ts';
import '../../tables/gatherables.ts';
import '../../tables/gear.ts';
import { goods } from '../../tables/items.ts';
import '../../tables/potions-and-food.ts';
import { newRole } from '../characters/new-role.ts';
import { bagsOf } from '../items/bags.ts';
import { makeItem } from '../items/item.ts';
import { setSvrTime, svrTime } from '../server/clock.ts';
import type { Player } from '../server/player.ts';
import { Refusal } from '../server/refusals.ts';
import { mailboxOf, mailItems, mailsIn } from './mail.ts';
import { claimAllMails, claimMail, deleteMails, readMail, removeExpiredMails } from './mail-actions.ts';

const { pteEquipBag, pBag } = ItemIndex;
const { sys } = MailType;
const RING = 'E0010002';

/** A character with an empty mailbox. */
function makeReader() {
  const role = newRole({ serverId: 's1', name: 'Maud', race: 1, vocation: 1 });
  const bags = bagsOf(role);
  const push = vi.fn((number: number, body: object) => role.applyMessage(number, body));
  // Only push exists on this player. Its showsCharacter is undefined, so mailItems announces no
  // new mail, and the recorded calls come from other functions.
  role.player = { push } as unknown as Player;
  mailboxOf(role).letters = [];
  const send = (...items: readonly (readonly [string, number])[]) =>
    mailItems(role, {
      box: sys,
      sender: 'Corin',
      title: 'Yours',
      text: 'Take it.',
      items: items.map(([id, count]) => makeItem(id, count)),
    });
  const letters = () => mailsIn(role, sys);
  return { role, bags, push, send, letters };
}

test('claiming and deleting mail never loses or duplicates items, even with full bags', () => {
  const random = new Random('mail');
  const { role, bags, send, letters } = makeReader();
  const carried = () => [pteEquipBag, pBag].flatMap((bag) => bags.slotsOf(bag).filter((item) => item !== undefined));
  const holdings = () => {
    // Gold is carried as a number of the role and not in a slot, but in a mail it is an item. Both
    // add up under the same id.
    const sum = new Map<string, number>([[goods.gold, role.netData.getNumber(NET_ATT.net_money)]]);
    for (const { tempId, count } of [...carried(), ...letters().flatMap(({ items }) => items)])
      sum.set(tempId, (sum.get(tempId) ?? 0) + count);
    // Ids with a count of 0 are dropped here and in the expected sums, so that something sold
    // completely equals something never owned.
    return Object.fromEntries([...sum].filter(([, count]) => count).sort());
  };
  const expected = new Map(Object.entries(holdings()));
  const count = ([id, more]: readonly [string, number]) => expected.set(id, (expected.get(id) ?? 0) + more);
  // An empty mailbox gives '', so the deeds are also tried with an id that no mail has.
  const any = () => random.pick(letters())?.id ?? '';
  const deeds: (() => void)[] = [
    () => {
      const things = Array.from({ length: random.below(5) }, () => {
        const id = random.pick([RING, 'E0010003', 'I0010001', 'I0030001', goods.gold]);
        return [id, id.startsWith('E') ? 1 : 1 + random.below(999)] as const;
      });
      for (const thing of things) count(thing);
      send(...things);
    },
    () => {
      const [id, many] = random.chance(0.7) ? ([RING, 12] as const) : (['I0030001', 900] as const);
      // The whole amount is counted even if the bag is full: whatever finds no room has to turn up
      // in the mail, which holdings includes.
      count([id, many]);
      bags.give(id, many);
    },
    () => {
      const sold = carried().filter(() => random.chance(0.3));
      for (const item of sold) count([item.tempId, -item.count]);
      bags.change((draft) => {
        for (const item of sold) draft.remove(item);
      });
    },
    () => claimMail(role, sys, any()),
    () => claimAllMails(role, sys),
    () => deleteMails(role, sys, any()),
    () => deleteMails(role, sys, '-1'),
    () => {
      // Each step is 3 hours. One deed in eight is this one, so 5000 rounds pass about 78 days,
      // enough for many mails to expire.
      setSvrTime(svrTime() + DAY / 8);
      removeExpiredMails(role, svrTime());
    },
  ];
  const outcomes = { done: 0, refused: 0 };
  for (let i = 0; i < 5000; i++) {
    try {
      random.pick(deeds)();
      outcomes.done++;
    } catch (error) {
      // A refusal is a valid answer, but it must leave all items where they were. Other errors
      // fail the test.
      if (!(error instanceof Refusal)) throw error;
      outcomes.refused++;
    }
    if (i % 50 === 0) expect(holdings()).toEqual(Object.fromEntries([...expected].filter(([, held]) => held).sort()));
  }
  // Without enough refusals the run would hardly have tried full bags and mails that can't be
  // deleted.
  expect(outcomes.refused).toBeGreaterThan(100);
});

test('mails are claimed as a whole, the oldest first, and the player is told how many are left', () => {
  const { role, bags, push, send, letters } = makeReader();
  bags.give(RING, 57);
  // Three slots are free. The first mail takes two, the second needs three and is passed over, and
  // the third takes the last one. Gold from both claimed mails is merged into 1800.
  for (const rings of [2, 3, 1]) send([goods.gold, 900], ...Array.from({ length: rings }, () => [RING, 1] as const));
  const claimed = claimAllMails(role, sys).map(({ tempId, count }) => [tempId, count]);
  expect(claimed).toEqual([[goods.gold, 1800], ...Array.from({ length: 3 }, () => [RING, 1])]);
  expect(letters().map(({ items }) => items.length)).toEqual([0, 4, 0]);
  expect(push).toHaveBeenCalledWith(MsgId.S2C_20, { code: 11057, pars: ['1'] });
  const full = letters()[1]!;
  expect(() => claimMail(role, sys, full.id)).toThrow(Refusal);
  expect(() => deleteMails(role, sys, full.id)).toThrow(Refusal);
  deleteMails(role, sys, '-1');
  expect(letters()).toEqual([full]);
});

test('mail expires after a week, but not before its items have found room', () => {
  const { role, bags, send, letters } = makeReader();
  bags.give(RING, 60);
  send([RING, 1]);
  send();
  const end = svrTime() + 7 * DAY;
  // The time is passed in, so the clock needn't move. Both mails are due, but only the empty one
  // goes.
  removeExpiredMails(role, end);
  expect(letters()).toHaveLength(1);
  // Leaves 58 rings, and the expiring mail then delivers its own, which makes 59.
  bags.change((draft) => draft.take(RING, 2));
  removeExpiredMails(role, end);
  expect([letters().length, bags.count(RING)]).toEqual([0, 59]);
});

test('mail counts as done when no items are left in it', () => {
  const { role, send, letters } = makeReader();
  send([RING, 1]);
  const { id } = letters()[0]!;
  expect(readMail(role, sys, id).info).toMatchObject({ status: 2, isHaveAttach: 1 });
  // Claiming empties the mail but leaves it in the box, so the same id can be read again.
  claimMail(role, sys, id);
  expect(readMail(role, sys, id).info).toMatchObject({ status: 1, isHaveAttach: 0 });
});
