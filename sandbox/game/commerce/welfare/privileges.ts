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
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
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

/** When each one ends that an account has on a server; 0: never. */
const ownedBy = oneForFamily(() => new Map<number, number>());

const rowOf = (id: number) => premium.find((row) => row.id === `${id}`);
const claimsOf = (role: Role, id: number) => tallyOf(`diamonds of privilege ${id}`, familyOf(role) ?? role, 'day');

function describe(role: Role) {
  const owned = [...ownedBy(role)].filter(([, end]) => !end || end > svrTime());
  return owned.map(([intValue, endTime]) => {
    const isDue = !!rowOf(intValue)?.daily && !claimsOf(role, intValue).count;
    return { intValue, intValue2: isDue ? DUE : ACTIVE, endTime };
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
  }
}

export function grant(role: Role, id: number): void {
  const days = rowOf(id)?.days ?? 0;
  const owned = ownedBy(role);
  owned.set(id, days && Math.max(svrTime(), owned.get(id) ?? 0) + days * DAY);
  refresh(role);
  // The pushes don't say how long it lasts.
  for (const one of familyOf(role) ?? [role]) one.player?.push(MsgId.S2C_494, { list: describe(role) });
  tellAttempts(role);
}

on(MsgId.C2S_494, ({ role }) => ({ list: describe(role) }));

on(MsgId.C2S_498, (player, { it: id }) => {
  const { role } = player;
  if (!describe(role).some(({ intValue, intValue2 }) => intValue === id && intValue2 === DUE)) refuse(NOTHING_DUE);
  award(player, [[goods.boundDiamonds, rowOf(id)!.daily]]);
  claimsOf(role, id).count++;
  refresh(role);
  return { it: ACTIVE };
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

waiting.add(Welfare.PREMIUM, (role) => describe(role).some(({ intValue2 }) => intValue2 === DUE));

const desc = '1: free alchemy; 2: alone among partners; 3: free flights; 4: more of the realm, and of raids';
addTryout('privilege', 'Privilege', desc, ({ role }, [id]) => grant(role, Number(id)));
