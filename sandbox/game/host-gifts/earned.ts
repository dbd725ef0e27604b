import { hostGifts } from '../../tables/host-gifts.ts';
import { award } from '../characters/awards.ts';
import type { Account } from '../login/accounts.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';

const OPEN = 1;
const READY = 2;
const TAKEN = 3;
const NOT_READY = addReason(10771, 'There is nothing to claim.');

interface Gift {
  /** How often something has to be done for it. */
  need: number;
  item: readonly (readonly string[])[];
}

const { wechatTasks, alipayTasks, invitations, levels, places, visits, joinReward } = hostGifts;

/** By the ids of their rows. */
const gifts = new Map<string, Gift>([
  ...[...wechatTasks, ...alipayTasks, ...invitations, ...levels].map(
    ({ id, taskNeed: need, item }) => [id, { need, item }] as const,
  ),
  ...visits.map(({ id, reTimes: need, item }) => [id, { need, item }] as const),
  ...places.map(({ id, item }) => [id, { need: 0, item }] as const),
  ['joinReward', { need: 1, item: joinReward }],
]);

/** What an account has done for the gifts of its host, and what it has taken. */
class Earned {
  private readonly counts = new Map<string, number>();
  private readonly taken = new Set<string>();
  /** Who has invited the player. */
  boundCode = '';

  countOf(id: string): number {
    return this.counts.get(id) ?? 0;
  }

  count(id: string, times: number): void {
    if (gifts.has(id)) this.counts.set(id, times);
  }

  statusOf(id: string): number {
    if (this.taken.has(id)) return TAKEN;
    return this.countOf(id) >= (gifts.get(id)?.need ?? Number.POSITIVE_INFINITY) ? READY : OPEN;
  }

  take(id: string): Gift {
    if (this.statusOf(id) !== READY) refuse(NOT_READY);
    this.taken.add(id);
    return gifts.get(id)!;
  }
}

const accounts = new Map<string, Earned>();

export function earnedBy({ id }: Account): Earned {
  const earned = accounts.get(id) ?? new Earned();
  accounts.set(id, earned);
  return earned;
}

export const claim = (player: Player, id: string): void => award(player, earnedBy(player.account!).take(id).item);
