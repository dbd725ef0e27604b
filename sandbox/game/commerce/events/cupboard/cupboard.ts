import {
  canMove,
  isTidy,
  type Move,
  moved,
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
import { wonderAtHands } from '../../../social/talk/news.ts';
import { nameOf } from '../../../social/talk/stage.ts';
import { Game, runningGame } from '../cycle/cycle.ts';
import { deal } from './deal.ts';
import { ranking } from './ranking.ts';

const NOT_NOW = addReason(11760, 'Tidy Master isn’t on this week.');
const NOTHING = addReason(11761, 'Start a new cupboard first.');
const UNTIDY = addReason(11762, 'This cupboard isn’t tidy yet.');
const TOO_FAST = addReason(11763, 'Nobody is that fast.');

/** Tries that cost nothing, each day. */
const FREE = 1;
/** Milliseconds that each move takes at least. */
const MOVE = 100;
/** Milliseconds: whoever is faster is talked about. */
const FAST = 20_000;

/** A cupboard that the characters of an account tidy, one at a time. */
class Cupboard {
  private shelves?: Shelves;
  /** By the clock on the wall, which no order moves. */
  private begunAt = 0;

  /** One that is begun stays as it is. */
  begin(role: Role): void {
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

  /** Also when the tavern plays something else by now. */
  finish(role: Role, moves: readonly Move[]): void {
    let shelves = this.shelves ?? refuse(NOTHING);
    for (const move of moves) shelves = canMove(shelves, move) ? moved(shelves, move) : refuse(UNTIDY);
    if (!isTidy(shelves)) refuse(UNTIDY);
    if (Date.now() - this.begunAt < moves.length * MOVE) refuse(TOO_FAST);
    this.shelves = undefined;
    bagsOf(role).change((draft) => {
      for (const [id, count] of constantOf('guinaReward')) draft.earn(role, id, Number(count));
    });
    this.score(role, Date.now() - this.begunAt);
  }

  score(role: Role, ms: number): void {
    ranking.enter(role, ms);
    if (ms < FAST) wonderAtHands({ name: nameOf(role) });
  }

  tell(role: Role): void {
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
/** That are left today. */
export const freeTries = (role: Role): number => Math.max(0, FREE - triesOf(role).count);
