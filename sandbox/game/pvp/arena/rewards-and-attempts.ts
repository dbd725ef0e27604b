/*
 * Answers the requests with which players open victory boxes, buy attempts and claim career
 * rewards. Each path checks its conditions first and refuses by throwing, so a refused request
 * changes nothing. After that it updates the entry or career, hands over or charges the goods, and
 * sends the new status.
 */
import { MsgId } from '../../../../src/net/message-proto.ts';
import { arenaRules, boxes } from '../../../tables/arenas.ts';
import { award } from '../../characters/awards.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type Arena, arenas, cross, local } from './arena.ts';
import { careerOf, sendStatus } from './status.ts';

const NOT_YET = addReason(11910, 'You have not earned that yet.');
const CLAIMED = addReason(11911, 'You have this reward already.');
const FULL = addReason(11914, 'You have all the attempts that you can have today.');

function openBox(arena: Arena, player: Player, count: number): void {
  const { wins, opened } = arena.entryOf(player.role);
  const box = boxes.find((one) => one.count === count);
  // `count` must match a box exactly: with 5 wins, a request for 4 is refused unless there is a
  // box for 4.
  if (!box || wins < count) refuse(NOT_YET);
  if (opened.has(count)) refuse(CLAIMED);
  // The end of the day mails the boxes that are missing from this set, so an opened box must be
  // entered here or its content would be given twice.
  opened.add(count);
  award(player, box.rewards);
  sendStatus(player.role);
}
on(MsgId.C2S_639, (player, { it }) => openBox(local, player, it));
on(MsgId.C2S_969, (player, { it }) => openBox(cross, player, it));

/** Buys attempts: at most as many as were used, and no more than the daily limit allows. */
function buyAttempts(arena: Arena, role: Role, count: number): void {
  const entry = arena.entryOf(role);
  // The first limit equals `spent - bought`. With a maximum of 10, 4 used and 1 bought, 7 attempts
  // are left and at most 3 can be bought, which refills them to 10.
  const most = Math.min(arenaRules.tiaoZhanMax - entry.attempts, arenaRules.buyMax - entry.bought);
  // Written as a negation so that `NaN` is refused too.
  if (!(count >= 1 && count <= most)) refuse(FULL);
  const [money, price] = arenaRules.buyCost.split(',');
  bagsOf(role).change((draft) => draft.spend(role, money!, Number(price) * count));
  // Stands after the payment, so an exception while paying leaves the number of attempts as it
  // was.
  entry.bought += count;
  sendStatus(role);
}
on(MsgId.C2S_641, ({ role }, { it }) => buyAttempts(local, role, it));
on(MsgId.C2S_971, ({ role }, { it }) => buyAttempts(cross, role, it));

on(MsgId.C2S_644, (player, { str }) => {
  const arena = arenas.find(({ career }) => career.some(({ id }) => id === str)) ?? refuse(NOT_YET);
  const goal = arena.career.find(({ id }) => id === str)!;
  const { best, claimed } = careerOf(player.role);
  // Compares the best points on record, not the current ones, so a goal stays within reach after
  // points are lost. An arena without a record counts as 0.
  if ((best.get(arena) ?? 0) < goal.score) refuse(NOT_YET);
  // One set of claimed ids serves both arenas.
  if (claimed.has(str)) refuse(CLAIMED);
  claimed.add(str);
  award(player, goal.rewards);
  sendStatus(player.role);
});
