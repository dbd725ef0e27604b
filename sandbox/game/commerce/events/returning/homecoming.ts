import { Registry } from '../../../../../src/core/registry.ts';
import { DAY } from '../../../../../src/core/time/time-display.ts';
import { serverProgress } from '../../../../tables/returning.ts';
import type { Awards } from '../../../characters/awards.ts';
import { characterEvents } from '../../../characters/events.ts';
import { Listeners } from '../../../characters/listeners.ts';
import type { Role } from '../../../characters/role.ts';
import { accountOf, familyOf, mailReaderOf } from '../../../growth/account.ts';
import { type Account, rolesOf } from '../../../login/accounts.ts';
import { newestServer } from '../../../login/servers.ts';
import { svrTime } from '../../../server/clock.ts';
import { dayOf } from '../../../server/days.ts';
import { endAt } from '../../../server/periods.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { sendLeftovers } from '../../../social/leftovers.ts';

const EVENT_IS_OVER = addReason(11740, 'The Homecoming event is over. It was good to have you back.');

/** Absence after which a player counts as returning, and the duration of the event for this player. */
const ABSENCE_MS = 30 * DAY;
const EVENT_MS = 14 * DAY;
/** Time for which the exchange stays open after the end of the event. */
const EXCHANGE_EXTRA_MS = 3 * DAY;

/** Choices of a returning player, by their numbers in the messages. */
export const Choice = { NOTHING: 0, HERITAGE: 1, HOMECOMING: 2 } as const;
type Choice = (typeof Choice)[keyof typeof Choice];

/** Event for a returning account on one server. Begins with the player's choice. */
export class Homecoming {
  private readonly begin = svrTime();
  readonly end = this.begin + EVENT_MS;
  readonly closing = this.end + EXCHANGE_EXTRA_MS;
  /** Payments on this server since the choice, and how much of them was given back in crystals. */
  paid = 0;
  claimed = 0;

  constructor(
    readonly choice: Choice,
    /** Progress of the server, which decides which tasks and rewards there are. */
    public progress: number,
    /** Payments on the old server that the player has chosen, which can be given back in crystals. */
    readonly inherited = 0,
  ) {}

  get isOn(): boolean {
    return svrTime() < this.end;
  }

  get isOpen(): boolean {
    return svrTime() < this.closing;
  }

  /** Number of the event's current day, beginning with 1. */
  get day(): number {
    return dayOf(svrTime()) - dayOf(this.begin) + 1;
  }

  get claimable(): number {
    return Math.min(this.paid, this.inherited) - this.claimed;
  }
}

interface Visits {
  /** Time when a character of the account was last in the game. */
  last: number;
  /** Payments of the account, by server. */
  readonly paid: Map<string, number>;
  /** Events by server since the account's return; undefined if the account wasn't away for long. */
  homes?: Map<string, Homecoming>;
  /** Choice that a GM command makes the servers offer to this account; undefined: the usual choice (see `choiceOf`). */
  choice?: number;
}

const visits = new WeakMap<Account, Visits>();
/** Test accounts that were away for long when the server starts, with their payments by server. */
const returningTestAccounts: Readonly<Record<string, Readonly<Record<string, number>>>> = {
  homecomer: { s3: 328, s17: 64, s30: 0 },
};

export function visitsOf(account: Account): Visits {
  const before = returningTestAccounts[account.id];
  const own = visits.get(account) ?? {
    last: svrTime() - (before ? ABSENCE_MS : 0),
    paid: new Map(Object.entries(before ?? {})),
  };
  visits.set(account, own);
  return own;
}

characterEvents.enters.add('homecoming', (role) => {
  const account = accountOf(role);
  if (!account) return;
  const own = visitsOf(account);
  if (svrTime() - own.last >= ABSENCE_MS) own.homes = new Map();
  own.last = svrTime();
});
characterEvents.leaves.add('homecoming', (role) => {
  const account = accountOf(role);
  if (account) visitsOf(account).last = svrTime();
});

/** Returns the event that the character's account has chosen on this server; undefined if none. */
export function homecomingOf(role: Role): Homecoming | undefined {
  const account = accountOf(role);
  return account && visitsOf(account).homes?.get(role.serverId);
}

/** Same as `homecomingOf`, but only for players who go on with their old characters. The event's five pages are for them. */
export function returnEventOf(role: Role): Homecoming | undefined {
  const home = homecomingOf(role);
  return home?.choice === Choice.HOMECOMING ? home : undefined;
}

/** Other servers on which the account has characters. */
export function otherServersOf(
  account: Account,
  role: Role,
): { serverId: string; roles: readonly Role[]; paid: number }[] {
  const { paid } = visitsOf(account);
  return [...new Set([...paid.keys(), ...account.roles.keys()])]
    .filter((serverId) => serverId !== role.serverId)
    .map((serverId) => ({ serverId, roles: rolesOf({ ...account, serverId }), paid: paid.get(serverId) ?? 0 }))
    .filter(({ roles }) => roles.length > 0);
}

/**
 * Choice that is offered to the player: 1 on a new server for an account with characters elsewhere, else 2; 0 if there
 * is nothing to choose.
 */
export function choiceOf(role: Role): number {
  const account = accountOf(role);
  const { homes, choice } = account ? visitsOf(account) : {};
  if (!homes || homes.has(role.serverId)) return 0;
  const isNew = role.serverId === `s${newestServer.index}` && otherServersOf(account!, role).length > 0;
  return choice ?? (isNew ? 1 : 2);
}

/** Functions that return a returning player's unclaimed rewards, and mark the rewards as claimed. */
export const unclaimedReturnRewards = new Registry<string, (home: Homecoming, role: Role) => Awards>();

/** Listeners that are called for each character when the exchange has closed. */
export const exchangeCloses = new Listeners<[role: Role]>();

const leftoversMail = {
  sender: 'Fernhollow Post',
  title: 'Homecoming rewards',
  text: 'Nobody counts your days here any more. This still lay behind the door, with your name on it.',
};

export const sendUnclaimedRewards = (role: Role, awards: Awards): void => sendLeftovers(role, leftoversMail, awards);

/** Records the player's choice, which is made once on each server, and starts the event. */
export function startHomecoming(role: Role, choice: Choice, inherited = 0): Homecoming {
  const account = accountOf(role);
  const isOffered = choiceOf(role) === (choice === Choice.HOMECOMING ? 2 : 1);
  if (!account || !isOffered) refuse(EVENT_IS_OVER);
  // The character may be deleted before the event ends.
  const family = familyOf(role)!;
  const home = new Homecoming(choice, serverProgress(Number(role.serverId.slice(1))), inherited);
  visitsOf(account).homes!.set(role.serverId, home);
  endAt(home.end, `homecoming of ${account.id} on ${role.serverId}`, () => {
    const reader = mailReaderOf(family) ?? role;
    const awards = unclaimedReturnRewards.entries().flatMap(([, dueFor]) => [...dueFor(home, reader)]);
    sendUnclaimedRewards(reader, awards);
  });
  endAt(home.closing, `exchange of ${account.id} on ${role.serverId}`, () => {
    for (const one of family) exchangeCloses.tell(one);
  });
  return home;
}

/** Returns the player's event, or throws a refusal if none is running. */
export function checkHomecoming(role: Role, choice: Choice = Choice.HOMECOMING): Homecoming {
  const home = homecomingOf(role);
  return home?.choice === choice && home.isOn ? home : refuse(EVENT_IS_OVER);
}

/** Returns the player's event, or throws a refusal if the exchange has closed. */
export function checkReturnExchange(role: Role, choice: Choice = Choice.HOMECOMING): Homecoming {
  const home = homecomingOf(role);
  return home?.choice === choice && home.isOpen ? home : refuse(EVENT_IS_OVER);
}
