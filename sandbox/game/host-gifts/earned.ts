import { hostGifts } from '../../tables/host-gifts.ts';
import { award } from '../characters/awards.ts';
import type { Account } from '../login/accounts.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';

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

/** What is done in a club and the gift for playing at a computer begin anew each day. All others come once. */
const daily: ReadonlySet<string> = new Set([...wechatTasks, ...alipayTasks].map(({ id }) => id)).add('DianNaoJiangLi');

/** What an account has done for the gifts of its host, and what it has taken. */
class Earned {
  /** Who has invited the player. */
  boundCode = '';

  private tallyOf(what: 'done' | 'taken', id: string) {
    return tallyOf(`${what} ${id}`, this, daily.has(id) ? 'day' : 'ever');
  }

  countOf(id: string): number {
    return this.tallyOf('done', id).count;
  }

  count(id: string, times: number): void {
    if (gifts.has(id)) this.tallyOf('done', id).count = times;
  }

  statusOf(id: string): number {
    if (this.tallyOf('taken', id).count) return TAKEN;
    return this.countOf(id) >= (gifts.get(id)?.need ?? Number.POSITIVE_INFINITY) ? READY : OPEN;
  }

  take(id: string): Gift {
    if (this.statusOf(id) !== READY) refuse(NOT_READY);
    this.tallyOf('taken', id).count++;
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
