import type { CardRow } from '../../../../../src/commerce/events/returning/ring/tables.ts';
import type { Pair } from '../../../../../src/commerce/events/tables.ts';
import { DataFileName } from '../../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { cards, columns } from '../../../../tables/returning-ring.ts';
import { oneForEach } from '../../../characters/one-for-each.ts';
import type { Role } from '../../../characters/role.ts';
import { bagsOf } from '../../../items/bags.ts';
import { makeItem } from '../../../items/goods.ts';
import { on } from '../../../server/handlers.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { constantsIn, NOT_DUE } from '../feast-book.ts';
import { roll } from '../hunts/draws.ts';
import { checkHome, dues, type Homecoming, homeOf } from './homecoming.ts';

const WRONG = addReason(11791, 'You can draw once, or 10 times at once.');
const TIRED = addReason(11790, 'You have used all of today’s draws.');
const FEW = addReason(11789, 'You have fewer than 10 draws left today.');

const GRAND = 2;
const [OPEN, DUE, CLAIMED] = [0, 1, 2];
/** The outer ring, and those further in. The grand prize lies in none. */
const [COMMON, RARE] = [1, 2];

const read = constantsIn(DataFileName.HuiGuiActCLData);
const [LUCK, FULL] = [Number(read('luckyVal')), Number(read('luckyValCount'))];
const [SURE, MOST] = [Number(read('baodiCount')), Number(read('drawCount'))];
/** By what is asked for. */
const draws = [
  { count: 1, cost: read('xunBaoCost').split(',') },
  { count: 10, cost: read('xunBaoCost10').split(',') },
];

/** How an account stands with its doors, each time that it comes home. */
export class Ring {
  luck = 0;
  draws = 0;
  hasClaimed = false;

  get grand(): number {
    if (this.hasClaimed) return CLAIMED;
    return this.draws < SURE ? OPEN : DUE;
  }

  /** When the luck is full, it is used up for something rare. */
  draw(): CardRow {
    const isLucky = this.luck >= FULL;
    this.luck = (isLucky ? 0 : this.luck) + LUCK;
    this.draws++;
    return roll(cards.filter((card) => card.rewardType >= (isLucky ? RARE : COMMON)));
  }
}

export const ringOf = oneForEach((_home: Homecoming) => new Ring());
const todayOf = (home: Homecoming) => tallyOf('doors', home, 'day');

function describe(home: Homecoming) {
  const { luck, draws, grand } = ringOf(home);
  return { todayCountDraw: todayOf(home).count, curLuckly: luck, drawCount: draws, bigRecard: grand };
}

on(MsgId.C2S_1343, ({ role }) => {
  const home = homeOf(role);
  return home && describe(home);
});

on(MsgId.C2S_1339, (player, { it }) => {
  const { role } = player;
  const home = checkHome(role);
  const finds = it === GRAND ? [claim(role, home)] : knock(role, home, draws[it] ?? refuse(WRONG));
  player.push(MsgId.S2C_44, { items: finds.map(({ thing }) => makeItem(thing[0], Number(thing[1]))) });
  queueMicrotask(() => player.push(MsgId.S2C_1343, describe(home)));
  return { strs: finds.map(({ id }) => id) };
});

function knock(role: Role, home: Homecoming, { count, cost: [money = '', price] }: (typeof draws)[number]) {
  const today = todayOf(home);
  if (today.count + count > MOST) refuse(today.count < MOST ? FEW : TIRED);
  const { serRewardType: column } = columns.find(({ type }) => type === `${home.progress}`)!;
  let finds: { id: string; thing: Pair }[] = [];
  bagsOf(role).change((draft) => {
    draft.spend(role, money, Number(price));
    const drawn = Array.from({ length: count }, () => ringOf(home).draw());
    finds = drawn.map((card) => ({ id: card.id, thing: card[column][0]! }));
    for (const { thing } of finds) draft.earn(role, thing[0], Number(thing[1]));
  });
  today.count += count;
  return finds;
}

const { id: grandId, reward01 } = cards.find(({ bigReward }) => bigReward === 1)!;
const grand = { id: grandId, thing: reward01[0]! };

function claim(role: Role, home: Homecoming) {
  const ring = ringOf(home);
  if (ring.grand !== DUE) refuse(NOT_DUE);
  const [id, count] = grand.thing;
  bagsOf(role).change((draft) => draft.earn(role, id, Number(count)));
  ring.hasClaimed = true;
  return grand;
}

dues.add('ring', (home) => {
  const ring = ringOf(home);
  if (ring.grand !== DUE) return [];
  ring.hasClaimed = true;
  return [grand.thing];
});
