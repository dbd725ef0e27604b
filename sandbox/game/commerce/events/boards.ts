import { costOf, tabOf } from '../../../../src/commerce/events/feast.ts';
import type { FeastPrizeRow, FeastTileRow } from '../../../../src/commerce/events/tables.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { plans } from '../../../tables/feasts/feasts.ts';
import { tables } from '../../../tables/tables.ts';
import { bagsOf } from '../../items/bags.ts';
import { makeItem } from '../../items/goods.ts';
import { pick } from '../../items/luck.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tellOfGrandPrize } from '../../social/talk/news.ts';
import { nameOf } from '../../social/talk/stage.ts';
import { checkOn, constantsIn, oneAtFeast } from './feast-book.ts';

const NO_TICKET = addReason(11710, 'You need a ticket to turn a card.');
const NOT_CHOSEN = addReason(11711, 'Choose a grand prize first.');
const TURNED = addReason(11712, 'That card has been turned already.');
const NOT_OPEN = addReason(11713, 'You can’t choose that prize in this round.');
const FOUND = addReason(11714, 'You have found the grand prize. Start the next round to choose another.');
const HIDDEN = addReason(11715, 'Find the grand prize before you start the next round.');

const GRAND = 1;

/** How an account stands in its round. */
class Board {
  round = 1;
  chosen?: FeastPrizeRow;
  /** What lay there, by places. */
  readonly found = new Map<number, FeastTileRow>();
  /** How often it has had each grand prize. */
  readonly had = new Map<string, number>();

  get isGrandFound(): boolean {
    return [...this.found.values()].some(({ type }) => type === GRAND);
  }

  beginAnew(): void {
    this.round++;
    this.chosen = undefined;
    this.found.clear();
  }
}

/** Whatever hasn't been found yet lies under each closed tile with the same chance. */
export const lieUnder = (tiles: readonly FeastTileRow[], found: ReadonlyMap<number, FeastTileRow>): FeastTileRow => {
  const gone = new Set(found.values());
  return pick(tiles.filter((tile) => !gone.has(tile)));
};

for (const plan of plans) {
  const { feast } = plan;
  const tab = tabOf(feast, 'board');
  if (!tab) continue;
  const [ticket, price] = costOf(feast, constantsIn(feast.constants));
  const tiles = tables.get(tab.tiles) as readonly FeastTileRow[];
  const prizes = tables.get(tab.prizes) as readonly FeastPrizeRow[];
  const boardOf = oneAtFeast(plan, () => new Board());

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
    checkOn(plan, role);
    const board = boardOf(role);
    if (board.isGrandFound) refuse(FOUND);
    const prize = prizes.find(({ id }) => id === str) ?? refuse(NOT_OPEN);
    const { round, max } = prize;
    if (board.round < round || (max >= 0 && (board.had.get(str) ?? 0) >= max)) refuse(NOT_OPEN);
    board.chosen = prize;
    return { str };
  });

  on(tab.turn, ({ role }, { it: pos }) => {
    checkOn(plan, role);
    const board = boardOf(role);
    const { chosen, found, had } = board;
    if (!chosen) refuse(NOT_CHOSEN);
    if (found.has(pos) || !tiles.some((tile) => tile.pos === pos)) refuse(TURNED);
    if (bagsOf(role).count(ticket) < price) refuse(NO_TICKET);
    const tile = lieUnder(tiles, found);
    const goods = tile.type === GRAND ? chosen.award : tile.award;
    bagsOf(role).change((draft) => {
      draft.spend(role, ticket, price);
      for (const [tempId, count] of goods) draft.earn(role, tempId, Number(count));
    });
    found.set(pos, tile);
    if (tile.type === GRAND) {
      had.set(chosen.id, (had.get(chosen.id) ?? 0) + 1);
      tellOfGrandPrize({ name: nameOf(role) });
    }
    const items = goods.map(([tempId, count]) => makeItem(tempId, Number(count)));
    // After the answer, which turns the card.
    queueMicrotask(() => role.player?.push(MsgId.S2C_44, { items }));
    return { str: tile.id };
  });

  on(tab.reset, ({ role }) => {
    checkOn(plan, role);
    const board = boardOf(role);
    if (!board.isGrandFound && board.found.size < tiles.length) refuse(HIDDEN);
    board.beginAnew();
    return { it: board.round };
  });
}
