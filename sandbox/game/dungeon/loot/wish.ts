import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { STEPS } from '../../../../src/dungeon/loot/loot.ts';
import { type Piece, scoreOf } from '../../../../src/items/model/piece.ts';
import { betterPlace } from '../../../../src/items/model/wearing.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, pieceOf } from '../../items/goods.ts';
import { below } from '../../items/luck.ts';
import type { Span } from '../rooms/intentions.ts';
import { GREED, type Group, NEED } from './group.ts';
import { DIAMONDS, type Mode } from './modes.ts';

/** Milliseconds until he has looked at it all, and then between two bids. */
const LOOKING: Span = [1500, 6000];
const THINKING: Span = [1000, 3000];
/** Milliseconds after which he bids boldly all the way: the others want to go on. */
const PATIENCE = 10_000;
/** The part of his purse that he bids for what he would only sell. */
const TO_SELL = 0.03;
/** Percent of a piece's worth that somebody sees in it. */
const TASTE: Span = [60, 160];
/** So much gold for each of his levels, and so many diamonds, he has at least: no more than players of that level. */
const PURSE = { gold: 16, diamonds: 200 };

const within = ([from, to]: Span): number => from + below(to - from);

/** Strangers have been elsewhere since they were last seen, and have earned something there. */
export function fillPurse(role: Role): void {
  const { netData, record } = role;
  const net_money = Math.max(netData.getNumber(NET_ATT.net_money), PURSE.gold * record.lv);
  const net_gold = Math.max(netData.getNumber(NET_ATT.net_gold), PURSE.diamonds);
  role.become(attributes({ net_money, net_gold }));
}

/** What a stranger wants of a group: the piece that makes him stronger by the greatest part. */
export class Wish {
  private readonly row: number;
  private readonly gain: number;
  /** The most that he bids. */
  private readonly limit: number;
  private readonly lookedAt: number;
  private due: number;
  private readonly boldFrom: number;

  constructor(
    readonly role: Role,
    private readonly group: Group,
    private readonly mode: Mode,
    now: number,
    isModest = false,
  ) {
    const { prices, privileged, currency } = mode;
    const purse = (key: string) => role.netData.getNumber(Number(key));
    const canPay = (row: number) => row !== privileged && prices[row]! <= purse(DIAMONDS);
    const gains = group.items.map((item, row) => (canPay(row) && !isModest ? gainFrom(role, item) : 0));
    this.gain = Math.max(...gains);
    this.row = gains.indexOf(this.gain);
    const left = currency ? purse(currency) - (currency === DIAMONDS ? prices[this.row]! : 0) : 0;
    this.limit = left * Math.min(1, (Math.max(TO_SELL, this.gain) * within(TASTE)) / 100);
    this.due = this.lookedAt = now + within(LOOKING);
    this.boldFrom = now + PATIENCE;
  }

  /** What he chooses now, if anything. */
  speak(now: number): Pick<Requests[203], 'itemIndex' | 'num'> | undefined {
    const { group, role, mode, row } = this;
    if (now < this.due) return undefined;
    this.due = now + within(THINKING);
    if (!mode.currency)
      return group.choices.has(role) ? undefined : { itemIndex: row, num: this.gain > 0 ? NEED : GREED };
    const num = this.nextBid(now);
    return num ? { itemIndex: row, num } : undefined;
  }

  /** Whether he has looked at it, and leaves it to whoever has bid most. */
  isContent(now: number): boolean {
    return now >= this.lookedAt && !this.nextBid(now);
  }

  /** Half of what it is worth to him he bids boldly, the rest in small steps while there is time for them. */
  private nextBid(now: number): number | undefined {
    const { best, choices } = this.group;
    if (best?.role === this.role) return undefined;
    const highest = best?.num ?? 0;
    const upTo = (sum: number) => STEPS.filter((step) => highest + step <= sum);
    const step = upTo(now >= this.boldFrom ? this.limit : this.limit / 2).at(-1) ?? upTo(this.limit)[0];
    return step && highest + step - (choices.get(this.role)?.num ?? 0);
  }
}

/** The part of a piece's worth by which it is better than what he has. He needs no second one. */
function gainFrom(role: Role, item: Item): number {
  const bags = bagsOf(role);
  if (bags.count(item.tempId)) return 0;
  const { vocation, lv: level } = role.record;
  const worn = Array.from(bags.slotsOf(ItemIndex.bodyEquip1), pieceOf);
  const placeOf = (piece: Piece): number | undefined => {
    const better = betterPlace(piece, { vocation, level, ease: 0, worn });
    return better?.isHighEnough ? better.place : undefined;
  };
  // What he has won lies in his bag until he has time to put it on.
  for (const own of Array.from(bags.slotsOf(ItemIndex.pteEquipBag), pieceOf)) {
    const place = own?.row.pType === ItemIndex.bodyEquip1 ? placeOf(own) : undefined;
    if (place !== undefined) worn[place] = own;
  }
  const piece = pieceOf(item)!;
  const place = placeOf(piece);
  if (place === undefined) return 0;
  const before = worn[place];
  return Math.max(TO_SELL, 1 - (before ? scoreOf(before) : 0) / scoreOf(piece));
}
