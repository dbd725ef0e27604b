import { hostGifts } from '../../tables/host-gifts.ts';
import { award } from '../characters/awards.ts';
import type { Account } from '../login/accounts.ts';
import type { Player } from '../server/player.ts';
import { addReason, refuse } from '../server/refusals.ts';
import { tallyOf } from '../server/tallies.ts';

const NOT_REACHED = 1;
const CLAIMABLE = 2;
const CLAIMED = 3;
const NOT_READY = addReason(10771, 'There is nothing to claim.');

interface Gift {
  /** Number of times that the task has to be done. */
  need: number;
  item: readonly (readonly string[])[];
}

const { wechatTasks, alipayTasks, invitations, levels, places, visits, joinReward } = hostGifts;

/** Gifts by the ids of their rows. */
const gifts = new Map<string, Gift>([
  ...[...wechatTasks, ...alipayTasks, ...invitations, ...levels].map(
    ({ id, taskNeed: need, item }) => [id, { need, item }] as const,
  ),
  ...visits.map(({ id, reTimes: need, item }) => [id, { need, item }] as const),
  ...places.map(({ id, item }) => [id, { need: 0, item }] as const),
  ['joinReward', { need: 1, item: joinReward }],
]);

/**
 * Gifts that can be claimed once a day: those for club tasks and for playing on a computer. All others can be claimed
 * once.
 */
const dailyGifts: ReadonlySet<string> = new Set([...wechatTasks, ...alipayTasks].map(({ id }) => id)).add(
  'DianNaoJiangLi',
);

/** An account's progress towards the gifts of its host app, and which ones it has claimed. */
class GiftProgress {
  /** Invitation code of the friend who has invited the player; empty: nobody has. */
  boundCode = '';

  private tallyOf(what: 'done' | 'taken', id: string) {
    return tallyOf(`${what} ${id}`, this, dailyGifts.has(id) ? 'day' : 'ever');
  }

  countOf(id: string): number {
    return this.tallyOf('done', id).count;
  }

  setCount(id: string, times: number): void {
    if (gifts.has(id)) this.tallyOf('done', id).count = times;
  }

  statusOf(id: string): number {
    if (this.tallyOf('taken', id).count) return CLAIMED;
    return this.countOf(id) >= (gifts.get(id)?.need ?? Number.POSITIVE_INFINITY) ? CLAIMABLE : NOT_REACHED;
  }

  claimGift(id: string): Gift {
    if (this.statusOf(id) !== CLAIMABLE) refuse(NOT_READY);
    this.tallyOf('taken', id).count++;
    return gifts.get(id)!;
  }
}

const progressByAccount = new Map<string, GiftProgress>();

export function giftProgressOf({ id }: Account): GiftProgress {
  const earned = progressByAccount.get(id) ?? new GiftProgress();
  progressByAccount.set(id, earned);
  return earned;
}

export const claim = (player: Player, id: string): void =>
  award(player, giftProgressOf(player.account!).claimGift(id).item);
