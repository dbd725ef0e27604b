import { DAY } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { goods } from '../../../tables/items.ts';
import { premium } from '../../../tables/privileges.ts';
import { award } from '../../characters/awards.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import { hasPrivilege, PRIVILEGE, privilegesOf } from '../../characters/privileges.ts';
import type { Role } from '../../characters/role.ts';
import { familyOf, oneForFamily } from '../../growth/account.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { atEndOf } from '../../server/periods.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { readers, sendLeftovers } from '../../social/leftovers.ts';
import { addTryout } from '../../world/tryouts.ts';
import { freeAttempts, tellAttempts } from '../exchange/alchemy.ts';
import { sold } from '../purchase/orders.ts';
import { conditions } from '../purchase/sales.ts';
import { Welfare, waiting } from './waiting.ts';

const NOTHING_DUE = addReason(11610, 'Nothing waits for you there today.');

const NONE = -1;
const [ACTIVE, DUE] = [0, 1];
const MORE_ALCHEMY = 2;
/** Milliseconds between two looks at what has ended. */
const PAUSE = 1000;

interface Privilege {
  /** In milliseconds; 0: never. */
  end: number;
  /** The first day whose diamonds nobody has claimed. */
  next: number;
}

/** What an account has on a server. */
const ownedBy = oneForFamily(() => new Map<number, Privilege>());

const rowOf = (id: number) => premium.find((row) => row.id === `${id}`);

/** The diamonds of all days on which he had it and hasn't claimed them. */
function dueOf(id: number, { end, next }: Privilege): number {
  const last = dayOf(end ? Math.min(end - 1, svrTime()) : svrTime());
  return (rowOf(id)?.daily ?? 0) * Math.max(0, last + 1 - next);
}

function describe(role: Role) {
  const owned = [...ownedBy(role)].filter(([, { end }]) => !end || end > svrTime());
  return owned.map(([intValue, privilege]) => {
    return { intValue, intValue2: dueOf(intValue, privilege) ? DUE : ACTIVE, endTime: privilege.end };
  });
}

/** All characters of the account have them. Whoever plays hears of what has changed. */
function refresh(role: Role): void {
  const list = describe(role);
  for (const one of familyOf(role) ?? [role]) {
    const before = new Map(privilegesOf(one).map(({ intValue, intValue2 }) => [intValue, intValue2]));
    one.extension = { ...one.extension, zunxiangInfo: { list } };
    for (const { intValue: it1, intValue2: it2 } of list) {
      if (before.get(it1) !== it2) one.player?.push(MsgId.S2C_499, { it1, it2 });
      before.delete(it1);
    }
    for (const it1 of before.keys()) one.player?.push(MsgId.S2C_499, { it1, it2: NONE });
    if (before.size) tellAttempts(one);
  }
}

export function grant(role: Role, id: number): void {
  const days = rowOf(id)?.days ?? 0;
  const { end, next } = ownedBy(role).get(id) ?? { end: 0, next: dayOf(svrTime()) };
  ownedBy(role).set(id, { end: days && Math.max(svrTime(), end) + days * DAY, next });
  refresh(role);
  // The pushes don't say how long it lasts.
  for (const one of familyOf(role) ?? [role]) one.player?.push(MsgId.S2C_494, { list: describe(role) });
  tellAttempts(role);
}

on(MsgId.C2S_494, ({ role }) => ({ list: describe(role) }));

on(MsgId.C2S_498, (player, { it: id }) => {
  const { role } = player;
  if (!describe(role).some(({ intValue, intValue2 }) => intValue === id && intValue2 === DUE)) refuse(NOTHING_DUE);
  const privilege = ownedBy(role).get(id)!;
  const diamonds = dueOf(id, privilege);
  award(player, [[goods.boundDiamonds, diamonds]]);
  privilege.next = dayOf(svrTime()) + 1;
  refresh(role);
  return { it: diamonds };
});

const letter = {
  sender: 'Fernhollow Post',
  title: 'The rest of your diamonds',
  text: 'Your privilege has ended. It had brought some every day, and they had piled up at our door.',
};

atEndOf('day', 'privileges', (midnight) => {
  for (const role of readers())
    for (const [id, privilege] of ownedBy(role)) {
      if (!privilege.end || privilege.end > midnight) continue;
      const diamonds = dueOf(id, privilege);
      ownedBy(role).delete(id);
      refresh(role);
      if (diamonds) sendLeftovers(role, letter, [[goods.boundDiamonds, diamonds]]);
    }
});

moments.enters.add('privileges', (role) => {
  if (ownedBy(role).size) role.extension = { ...role.extension, zunxiangInfo: { list: describe(role) } };
});

/** One may end, and with each day new diamonds wait. */
const looks = oneForEach((_role: Role) => ({ next: 0 }));
moments.lives.add('privileges', (role) => {
  const look = looks(role);
  if (Date.now() < look.next || !role.player) return;
  look.next = Date.now() + PAUSE;
  if (ownedBy(role).size) refresh(role);
});

freeAttempts.push((role) => (hasPrivilege(role, PRIVILEGE.ELVES) ? MORE_ALCHEMY : 0));

const boughtWith = (rechargeId: string) => Number(premium.find((row) => row.rechargeId === rechargeId)?.id ?? 0);
conditions.add(
  'privileges',
  (role, { row }) => !describe(role).some(({ intValue }) => intValue === boughtWith(row.id)),
);
sold.add('privileges', (role, { row }) => {
  const id = boughtWith(row.id);
  if (id) grant(role, id);
});

waiting.add(Welfare.PREMIUM, {
  system: 'so_zunxiang',
  waits: (role) => describe(role).some(({ intValue2 }) => intValue2 === DUE),
});

const desc = '1: free alchemy; 2: alone among partners; 3: free flights; 4: more of the realm, and of raids';
addTryout('privilege', 'Privilege', desc, ({ role }, [id]) => grant(role, Number(id)));
