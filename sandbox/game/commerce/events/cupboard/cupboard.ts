import {
  applyMove,
  canMove,
  isTidy,
  type Move,
  type Shelves,
  writeShelves,
} from '../../../../../src/commerce/events/cupboard/rules.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { constantOf } from '../../../../tables/cycle.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf, oneForFamily } from '../../../growth/account.ts';
import { bagsOf } from '../../../items/bags.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { chatAboutFastHands } from '../../../social/talk/news.ts';
import { nameOf } from '../../../social/talk/play-scene.ts';
import { Game, runningGame } from '../cycle/cycle.ts';
import { deal } from './deal.ts';
import { ranking } from './ranking.ts';

const NOT_NOW = addReason(11760, 'Tidy Master isn’t on this week.');
const NOT_STARTED = addReason(11761, 'Start a new cupboard first.');
const NOT_TIDY = addReason(11762, 'This cupboard isn’t tidy yet.');
const TOO_FAST = addReason(11763, 'Nobody is that fast.');

/** Free games each day. */
const FREE_PER_DAY = 1;
/** Milliseconds that a move takes at least. */
const MIN_MOVE_MS = 100;
/** Milliseconds below which other players talk about the result in the chat. */
const FAST_MS = 20_000;

/** Game in which the characters of an account tidy a cupboard, one cupboard at a time. */
class Cupboard {
  private shelves?: Shelves;
  /** Start of the game by the real clock, which GM commands don't change. */
  private begunAt = 0;

  /** Starts a game, unless one is running. */
  startGame(role: Role): void {
    if (this.shelves) return;
    if (runningGame() !== Game.TIDYING) refuse(NOT_NOW);
    if (!freeTries(role))
      bagsOf(role).change((draft) => {
        for (const [id, count] of constantOf('guinaCost')) draft.spend(role, id, Number(count));
      });
    triesOf(role).count++;
    this.shelves = deal();
    this.begunAt = Date.now();
  }

  giveUp(): void {
    this.shelves = undefined;
  }

  /**
   * Checks the moves and gives the reward. A game can still be finished after the tavern has changed to another game.
   */
  finish(role: Role, moves: readonly Move[]): void {
    let shelves = this.shelves ?? refuse(NOT_STARTED);
    for (const move of moves) shelves = canMove(shelves, move) ? applyMove(shelves, move) : refuse(NOT_TIDY);
    if (!isTidy(shelves)) refuse(NOT_TIDY);
    if (Date.now() - this.begunAt < moves.length * MIN_MOVE_MS) refuse(TOO_FAST);
    this.shelves = undefined;
    bagsOf(role).change((draft) => {
      for (const [id, count] of constantOf('guinaReward')) draft.earn(role, id, Number(count));
    });
    this.addTime(role, Date.now() - this.begunAt);
  }

  addTime(role: Role, ms: number): void {
    ranking.addResult(role, ms);
    if (ms < FAST_MS) chatAboutFastHands({ name: nameOf(role) });
  }

  sendState(role: Role): void {
    role.player?.push(MsgId.S2C_661, {
      intValue: freeTries(role),
      intValue2: this.shelves ? Date.now() - this.begunAt : -1,
      intValue3: ranking.best(role) ?? 0,
      strValue: writeShelves(this.shelves ?? []),
    });
  }
}

export const cupboardOf = oneForFamily(() => new Cupboard());

const triesOf = (role: Role) => tallyOf('tidying', familyOf(role) ?? role, 'day');
/** Number of free games that are left today. */
export const freeTries = (role: Role): number => Math.max(0, FREE_PER_DAY - triesOf(role).count);
