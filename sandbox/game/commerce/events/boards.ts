/*
 * Runs the card game for each event plan that has a board tab. An account chooses a grand prize,
 * pays tickets to turn cards, and may start the next round once the grand prize is found. All
 * handlers of a plan share one `Board` per account, and a choice has to come before the first turn
 * of a round.
 */
import { costOf, tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastPrizeRow, FeastTileRow } from '../../../../src/commerce/events/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { eventPlans } from '../../../tables/feasts/feasts.ts';
import { tables } from '../../../tables/tables.ts';
import { bagsOf } from '../../items/bags.ts';
import { makeItem } from '../../items/item.ts';
import { pickRandom } from '../../items/random.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { chatAboutGrandPrize } from '../../social/talk/news.ts';
import { nameOf } from '../../social/talk/play-scene.ts';
import { checkRunning, constantsIn, oneForEvent } from './event-book.ts';

const NO_TICKET = addReason(11710, 'You need a ticket to turn a card.');
const NOT_CHOSEN = addReason(11711, 'Choose a grand prize first.');
const ALREADY_TURNED = addReason(11712, 'That card has been turned already.');
const NOT_OPEN = addReason(11713, 'You can’t choose that prize in this round.');
const PRIZE_IS_FOUND = addReason(11714, 'You have found the grand prize. Start the next round to choose another.');
const PRIZE_IS_HIDDEN = addReason(11715, 'Find the grand prize before you start the next round.');

const GRAND_PRIZE = 1;

/** State of an account in the card game of an event. */
class Board {
  round = 1;
  chosen?: FeastPrizeRow;
  /** Cards that were turned in this round, by position. */
  readonly found = new Map<number, FeastTileRow>();
  /** Number of times that the account has won each grand prize. */
  readonly had = new Map<string, number>();

  get isGrandFound(): boolean {
    return [...this.found.values()].some(({ type }) => type === GRAND_PRIZE);
  }

  /**
   * Keeps `had`, so that the limits on grand prizes hold across rounds.
   */
  startNextRound(): void {
    this.round++;
    this.chosen = undefined;
    this.found.clear();
  }
}

/** Draws the card for a position at random from the cards that haven't been found yet. */
export const drawCard = (tiles: readonly FeastTileRow[], found: ReadonlyMap<number, FeastTileRow>): FeastTileRow => {
  // Compares rows by identity, so `found` must hold the same row objects as `tiles`, and not
  // copies.
  const gone = new Set(found.values());
  return pickRandom(tiles.filter((tile) => !gone.has(tile)));
};

for (const plan of eventPlans) {
  const { feast } = plan;
  const tab = tabOf(feast, 'board');
  if (!tab) continue;
  const [ticket, price] = costOf(feast, constantsIn(feast.constants));
  const tiles = tables.get(tab.tiles) as readonly FeastTileRow[];
  const prizes = tables.get(tab.prizes) as readonly FeastPrizeRow[];
  const boardOf = oneForEvent(plan, () => new Board());

  on(tab.state, ({ role }) => {
    const { round, chosen, found } = boardOf(role);
    const list = [...found].map(([intValue, { id }]) => ({ intValue, strValue: id }));
    return { curLun: round, bigRewardId: chosen?.id, prize: { list } };
  });

  on(tab.had, ({ role }) => {
    const { had } = boardOf(role);
    return { list: prizes.map(({ id }) => ({ strValue: id, intValue: had.get(id) ?? 0 })) };
  });

  on(tab.choose, ({ role }, { str }) => {
    checkRunning(plan, role);
    const board = boardOf(role);
    // Until the grand prize is found, the choice can still be changed, even after some cards are
    // turned.
    if (board.isGrandFound) refuse(PRIZE_IS_FOUND);
    const prize = prizes.find(({ id }) => id === str) ?? refuse(NOT_OPEN);
    const { round, max } = prize;
    // A negative `max` means no limit. With `max` 1 and one win, `1 >= 1` refuses the prize; with
    // `round` 3 it is refused in rounds 1 and 2.
    if (board.round < round || (max >= 0 && (board.had.get(str) ?? 0) >= max)) refuse(NOT_OPEN);
    board.chosen = prize;
    return { str };
  });

  on(tab.turn, ({ role }, { it: pos }) => {
    checkRunning(plan, role);
    const board = boardOf(role);
    const { chosen, found, had } = board;
    if (!chosen) refuse(NOT_CHOSEN);
    // A position that doesn't exist gets the same refusal as one that is turned.
    if (found.has(pos) || !tiles.some((tile) => tile.pos === pos)) refuse(ALREADY_TURNED);
    if (bagsOf(role).count(ticket) < price) refuse(NO_TICKET);
    // The position doesn't decide the card: `pos` is only the key under which the drawn card is
    // stored, and may differ from `tile.pos`.
    const tile = drawCard(tiles, found);
    // The grand prize card stands for whatever the account has chosen, so its own `award` isn't
    // used.
    const goods = tile.type === GRAND_PRIZE ? chosen.award : tile.award;
    // Payment and prize go into one change of the bags. The board is updated only afterwards, so
    // if this throws, the card remains unturned and no win is counted.
    bagsOf(role).change((draft) => {
      draft.spend(role, ticket, price);
      for (const [tempId, count] of goods) draft.earn(role, tempId, Number(count));
    });
    found.set(pos, tile);
    if (tile.type === GRAND_PRIZE) {
      // Counts by the prize's id and not the card's, as `tab.choose` checks its limit with that
      // id.
      had.set(chosen.id, (had.get(chosen.id) ?? 0) + 1);
      chatAboutGrandPrize({ name: nameOf(role) });
    }
    const items = goods.map(([tempId, count]) => makeItem(tempId, Number(count)));
    // Sends the items after the answer, as the answer makes the client turn the card.
    queueMicrotask(() => role.player?.push(MsgId.S2C_44, { items }));
    return { str: tile.id };
  });

  on(tab.reset, ({ role }) => {
    checkRunning(plan, role);
    const board = boardOf(role);
    // Refuses only while the grand prize is hidden and cards are left to turn.
    if (!board.isGrandFound && board.found.size < tiles.length) refuse(PRIZE_IS_HIDDEN);
    board.startNextRound();
    return { it: board.round };
  });
}
