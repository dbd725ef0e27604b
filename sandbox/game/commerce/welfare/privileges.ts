/*
 * Keeps the privileges of an account, pays the diamonds they bring per day, and ends them when
 * their time is up. A purchase or the world command leads to grantPrivilege, which changes a map
 * shared by the account's characters. describe turns that map into the list for the client, and
 * updatePrivileges copies the list to the characters and reports what differs. An ended privilege
 * leaves the list at once, but stays in the map until the day closes, when its unclaimed diamonds
 * are mailed.
 */
import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { premium } from '../../../tables/privileges.ts';
import { award } from '../../characters/awards.ts';
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { hasPrivilege, PRIVILEGE_IDS, privilegesOf } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { mailReceivers, sendLeftovers } from '../../social/leftovers.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { freeAttempts, sendAttempts } from '../exchange/alchemy.ts';
import { sold } from '../purchase/orders.ts';
import { saleConditions } from '../purchase/sales.ts';
import { rewardPages, Welfare } from './reward-pages.ts';

const NOTHING_DUE = addReason(11610, 'Nothing waits for you there today.');

/**
 * States sent to the client: -1 for a privilege that is gone, 0 for one with nothing to claim, 1
 * for one with unclaimed diamonds.
 */
const NOT_OWNED = -1;
const [ACTIVE, DUE] = [0, 1];
const EXTRA_ALCHEMY_ATTEMPTS = 2;
/** Milliseconds between two checks for privileges that have ended. */
const CHECK_INTERVAL_MS = 1000;

interface Privilege {
  /** End of the privilege in milliseconds; 0 for a privilege without end. */
  end: number;
  /** First day whose diamonds the account hasn't claimed. */
  next: number;
}

/** Privileges of an account on a server, by id. */
const ownedBy = oneForFamily(() => new Map<number, Privilege>());

const rowOf = (id: number) => premium.find((row) => row.id === `${id}`);

/** Diamonds for all days of the privilege that weren't claimed yet. */
function diamondsDue(id: number, { end, next }: Privilege): number {
  // A privilege that ends at midnight brings nothing for the day that begins then, hence the
  // millisecond less. If next is day 100 and the last day is 102, three days are due; after a
  // claim on day 102 next is 103, which gives 0.
  const last = dayOf(end ? Math.min(end - 1, svrTime()) : svrTime());
  return (rowOf(id)?.daily ?? 0) * Math.max(0, last + 1 - next);
}

function describe(role: Role) {
  const owned = [...ownedBy(role)].filter(([, { end }]) => !end || end > svrTime());
  return owned.map(([intValue, privilege]) => {
    return { intValue, intValue2: diamondsDue(intValue, privilege) ? DUE : ACTIVE, endTime: privilege.end };
  });
}

/** Updates the privileges of all characters in the account, and sends connected players what has changed. */
function updatePrivileges(role: Role): void {
  const list = describe(role);
  for (const one of familyOf(role) ?? [role]) {
    // Read before the extension is replaced, to have something to compare with. Ids found in the
    // new list are removed below, so those that remain have ended.
    const before = new Map(privilegesOf(one).map(({ intValue, intValue2 }) => [intValue, intValue2]));
    one.extension = { ...one.extension, zunxiangInfo: { list } };
    for (const { intValue: it1, intValue2: it2 } of list) {
      if (before.get(it1) !== it2) one.player?.push(MsgId.S2C_499, { it1, it2 });
      before.delete(it1);
    }
    for (const it1 of before.keys()) one.player?.push(MsgId.S2C_499, { it1, it2: NOT_OWNED });
    if (before.size) sendAttempts(one);
  }
}

export function grantPrivilege(role: Role, id: number): void {
  const days = rowOf(id)?.days ?? 0;
  const { end, next } = ownedBy(role).get(id) ?? { end: 0, next: dayOf(svrTime()) };
  // A row without days gives 0, which means no end. A renewal adds to the time that is left: with
  // 10 days to go, 30 more make 40. The old next is kept, so unclaimed diamonds survive a renewal.
  ownedBy(role).set(id, { end: days && Math.max(svrTime(), end) + days * DAY, next });
  updatePrivileges(role);
  // Also sends the end of each privilege, which the messages before don't contain.
  for (const one of familyOf(role) ?? [role]) one.player?.push(MsgId.S2C_494, { list: describe(role) });
  sendAttempts(role);
}

on(MsgId.C2S_494, ({ role }) => ({ list: describe(role) }));

on(MsgId.C2S_498, (player, { it: id }) => {
  const { role } = player;
  if (!describe(role).some(({ intValue, intValue2 }) => intValue === id && intValue2 === DUE)) refuse(NOTHING_DUE);
  const privilege = ownedBy(role).get(id)!;
  const diamonds = diamondsDue(id, privilege);
  award(player, [[goods.boundDiamonds, diamonds]]);
  // Moved after the amount was computed, since diamondsDue counts from next. A second claim on the
  // same day is refused.
  privilege.next = dayOf(svrTime()) + 1;
  updatePrivileges(role);
  return { it: diamonds };
});

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'The rest of your diamonds',
  text: 'Your privilege has ended. It had brought some every day, and they had piled up at our door.',
};

atEndOf('day', 'privileges', (midnight) => {
  for (const role of mailReceivers())
    for (const [id, privilege] of ownedBy(role)) {
      if (!privilege.end || privilege.end > midnight) continue;
      const diamonds = diamondsDue(id, privilege);
      // The account's characters share this map, so another one of them in this loop doesn't get
      // the same mail. The update has to follow here, because the check in ticks skips an account
      // whose map is empty.
      ownedBy(role).delete(id);
      updatePrivileges(role);
      if (diamonds) sendLeftovers(role, leftoversMail, [[goods.boundDiamonds, diamonds]]);
    }
});

characterEvents.enters.add('privileges', (role) => {
  if (ownedBy(role).size) role.extension = { ...role.extension, zunxiangInfo: { list: describe(role) } };
});

/** Time of the next check for each character: privileges may end, and each day brings new diamonds. */
const nextCheckOf = oneForEach((_role: Role) => ({ next: 0 }));
characterEvents.ticks.add('privileges', (role) => {
  const look = nextCheckOf(role);
  if (Date.now() < look.next || !role.player) return;
  look.next = Date.now() + CHECK_INTERVAL_MS;
  if (ownedBy(role).size) updatePrivileges(role);
});

freeAttempts.push((role) => (hasPrivilege(role, PRIVILEGE_IDS.ELVES) ? EXTRA_ALCHEMY_ATTEMPTS : 0));

/**
 * Gives 0 for goods that aren't a privilege, and the sale then grants nothing. The condition below
 * stops a second purchase while the privilege runs, though grantPrivilege itself could extend it.
 */
const boughtWith = (rechargeId: string) => Number(premium.find((row) => row.rechargeId === rechargeId)?.id ?? 0);
saleConditions.add(
  'privileges',
  (role, { row }) => !describe(role).some(({ intValue }) => intValue === boughtWith(row.id)),
);
sold.add('privileges', (role, { row }) => {
  const id = boughtWith(row.id);
  if (id) grantPrivilege(role, id);
});

rewardPages.add(Welfare.PREMIUM, {
  system: 'so_zunxiang',
  waits: (role) => describe(role).some(({ intValue2 }) => intValue2 === DUE),
});

const desc = '1: free alchemy; 2: alone among partners; 3: free flights; 4: more of the realm, and of raids';
addWorldCommand('privilege', 'Privilege', desc, ({ role }, [id]) => grantPrivilege(role, Number(id)));
