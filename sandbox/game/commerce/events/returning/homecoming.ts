import { Registry } from '../../../../../src/core/registry.ts';
import { DAY } from '../../../../../src/core/time/time-display.ts';
import { progressOf } from '../../../../tables/returning.ts';
import type { Awards } from '../../../characters/awards.ts';
import { Listeners } from '../../../characters/listeners.ts';
import { moments } from '../../../characters/moments.ts';
import type { Role } from '../../../characters/role.ts';
import { accountOf, familyOf, readerOf } from '../../../growth/account.ts';
import { type Account, rolesOf } from '../../../login/accounts.ts';
import { newestServer } from '../../../login/servers.ts';
import { svrTime } from '../../../server/clock.ts';
import { dayOf } from '../../../server/days.ts';
import { endAt } from '../../../server/periods.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';

const OVER = addReason(11740, 'The Homecoming event is over. It was good to have you back.');

/** Whoever was away for so long has come home. */
const AWAY = 30 * DAY;
const LASTS = 14 * DAY;
/** So much longer the exchange is open. */
const REST = 3 * DAY;

/** As the client calls what somebody has chosen. */
export const Choice = { NOTHING: 0, HERITAGE: 1, HOMECOMING: 2 } as const;
type Choice = (typeof Choice)[keyof typeof Choice];

/** What an account has chosen on a server, from then on. */
export class Homecoming {
  private readonly begin = svrTime();
  readonly end = this.begin + LASTS;
  readonly closing = this.end + REST;
  /** What was paid here since then, and how much of it has come back. */
  paid = 0;
  claimed = 0;

  constructor(
    readonly choice: Choice,
    /** How far the server is. */
    public progress: number,
    /** What he has paid on the server that he has chosen: so much comes back at most. */
    readonly inherited = 0,
  ) {}

  get isOn(): boolean {
    return svrTime() < this.end;
  }

  get isOpen(): boolean {
    return svrTime() < this.closing;
  }

  /** The first one is 1. */
  get day(): number {
    return dayOf(svrTime()) - dayOf(this.begin) + 1;
  }

  get claimable(): number {
    return Math.min(this.paid, this.inherited) - this.claimed;
  }
}

interface Visits {
  /** When somebody of the account was here last. */
  last: number;
  /** What it has paid, by servers. */
  readonly paid: Map<string, number>;
  /** By servers, since it has come back; without them it was never away. */
  homes?: Map<string, Homecoming>;
  /** By order: what there is to choose, wherever he is. */
  choice?: number;
}

const visits = new WeakMap<Account, Visits>();
/** Who was away for long when the server starts, and what he had paid before. */
const longAway: Readonly<Record<string, Readonly<Record<string, number>>>> = {
  homecomer: { s3: 328, s17: 64, s30: 0 },
};

export function visitsOf(account: Account): Visits {
  const before = longAway[account.id];
  const own = visits.get(account) ?? {
    last: svrTime() - (before ? AWAY : 0),
    paid: new Map(Object.entries(before ?? {})),
  };
  visits.set(account, own);
  return own;
}

moments.enters.add('homecoming', (role) => {
  const account = accountOf(role);
  if (!account) return;
  const own = visitsOf(account);
  if (svrTime() - own.last >= AWAY) own.homes = new Map();
  own.last = svrTime();
});
moments.leaves.add('homecoming', (role) => {
  const account = accountOf(role);
  if (account) visitsOf(account).last = svrTime();
});

/** What his account has chosen on his server. */
export function homeOf(role: Role): Homecoming | undefined {
  const account = accountOf(role);
  return account && visitsOf(account).homes?.get(role.serverId);
}

/** The same of somebody who has gone on where he was: the five pages are for him. */
export function stayOf(role: Role): Homecoming | undefined {
  const home = homeOf(role);
  return home?.choice === Choice.HOMECOMING ? home : undefined;
}

/** Where else his account has characters. */
export function otherHomes(account: Account, role: Role): { serverId: string; roles: readonly Role[]; paid: number }[] {
  const { paid } = visitsOf(account);
  return [...new Set([...paid.keys(), ...account.roles.keys()])]
    .filter((serverId) => serverId !== role.serverId)
    .map((serverId) => ({ serverId, roles: rolesOf({ ...account, serverId }), paid: paid.get(serverId) ?? 0 }))
    .filter(({ roles }) => roles.length > 0);
}

/** What he can choose: 1 on a new server, if he has lived elsewhere, else 2; 0 when there is nothing to choose. */
export function choiceOf(role: Role): number {
  const account = accountOf(role);
  const { homes, choice } = account ? visitsOf(account) : {};
  if (!homes || homes.has(role.serverId)) return 0;
  const isNew = role.serverId === `s${newestServer.index}` && otherHomes(account!, role).length > 0;
  return choice ?? (isNew ? 1 : 2);
}

/** What whoever has come back has earned there and not fetched: it is claimed then. */
export const dues = new Registry<string, (home: Homecoming, role: Role) => Awards>();

/** The exchange takes nothing more from somebody. */
export const closes = new Listeners<[role: Role]>();

const letter = {
  sender: 'Fernhollow Post',
  title: 'Homecoming rewards',
  text: 'Nobody counts your days here any more. This still lay behind the door, with your name on it.',
};

export const sendDues = (role: Role, awards: Awards): void => sendLeftovers(role, letter, awards);

/** On each server he chooses once. */
export function settle(role: Role, choice: Choice, inherited = 0): Homecoming {
  const account = accountOf(role);
  const isOffered = choiceOf(role) === (choice === Choice.HOMECOMING ? 2 : 1);
  if (!account || !isOffered) refuse(OVER);
  // He may be deleted before it ends.
  const family = familyOf(role)!;
  const home = new Homecoming(choice, progressOf(Number(role.serverId.slice(1))), inherited);
  visitsOf(account).homes!.set(role.serverId, home);
  endAt(home.end, `homecoming of ${account.id} on ${role.serverId}`, () => {
    const reader = readerOf(family) ?? role;
    const awards = dues.entries().flatMap(([, dueFor]) => [...dueFor(home, reader)]);
    sendDues(reader, awards);
  });
  endAt(home.closing, `exchange of ${account.id} on ${role.serverId}`, () => {
    for (const one of family) closes.tell(one);
  });
  return home;
}

/** For all that is there only for whoever has come back. */
export function checkHome(role: Role, choice: Choice = Choice.HOMECOMING): Homecoming {
  const home = homeOf(role);
  return home?.choice === choice && home.isOn ? home : refuse(OVER);
}

/** For what stays open for some days more. */
export function checkOpen(role: Role, choice: Choice = Choice.HOMECOMING): Homecoming {
  const home = homeOf(role);
  return home?.choice === choice && home.isOpen ? home : refuse(OVER);
}
