import { ItemIndex } from '../../../../src/core/constants/codes.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { BID_STEPS } from '../../../../src/dungeon/loot/loot.ts';
import { type Piece, scoreOf } from '../../../../src/items/model/piece.ts';
import { betterSlot } from '../../../../src/items/model/wearing.ts';
import type { Requests } from '../../../../src/net/message-proto.ts';
import { attributes } from '../../characters/attributes.ts';
import type { Role } from '../../characters/role.ts';
import { bagsOf } from '../../items/bags.ts';
import { type Item, pieceOf } from '../../items/item.ts';
import { randomBelow } from '../../items/random.ts';
import type { DelayRange } from '../rooms/delayed-actions.ts';
import { GREED, type Group, NEED } from './group.ts';
import { DIAMONDS, type Mode } from './modes.ts';

/** Milliseconds until a simulated member has looked at the pieces, and between two bids, at least and at most. */
const FIRST_CHOICE_DELAY: DelayRange = [1500, 6000];
const BID_DELAY: DelayRange = [1000, 3000];
/** Milliseconds after which a simulated member bids in large steps up to the limit, as the others want to go on. */
const HURRY_AFTER_MS = 10_000;
/** Share of a simulated member's money that is bid for a piece which the member would only sell. */
const SALE_VALUE = 0.03;
/** Percentage at which a simulated member rates a piece's value, at least and at most. */
const VALUE_PERCENT: DelayRange = [60, 160];
/**
 * Money that a simulated member has at least: gold for each level, and diamonds. No more than players of the same level
 * have.
 */
const MIN_MONEY = { gold: 16, diamonds: 200 };

const randomBetween = ([from, to]: DelayRange): number => from + randomBelow(to - from);

/** Gives a simulated member some money, as if the member had earned it since the last dungeon. */
export function ensureMoney(role: Role): void {
  const { netData, record } = role;
  const net_money = Math.max(netData.getNumber(NET_ATT.net_money), MIN_MONEY.gold * record.lv);
  const net_gold = Math.max(netData.getNumber(NET_ATT.net_gold), MIN_MONEY.diamonds);
  role.setAttributes(attributes({ net_money, net_gold }));
}

/** Decides what a simulated member wants of a group: the piece that improves the member's gear most. */
export class Wish {
  private readonly row: number;
  private readonly gain: number;
  /** Highest bid that the member makes. */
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
    const gains = group.items.map((item, row) => (canPay(row) && !isModest ? improvementBy(role, item) : 0));
    this.gain = Math.max(...gains);
    this.row = gains.indexOf(this.gain);
    const left = currency ? purse(currency) - (currency === DIAMONDS ? prices[this.row]! : 0) : 0;
    this.limit = left * Math.min(1, (Math.max(SALE_VALUE, this.gain) * randomBetween(VALUE_PERCENT)) / 100);
    this.due = this.lookedAt = now + randomBetween(FIRST_CHOICE_DELAY);
    this.boldFrom = now + HURRY_AFTER_MS;
  }

  /** Returns what the member chooses or bids now; undefined if nothing. */
  nextChoice(now: number): Pick<Requests[203], 'itemIndex' | 'num'> | undefined {
    const { group, role, mode, row } = this;
    if (now < this.due) return undefined;
    this.due = now + randomBetween(BID_DELAY);
    if (!mode.currency)
      return group.choices.has(role) ? undefined : { itemIndex: row, num: this.gain > 0 ? NEED : GREED };
    const num = this.nextBid(now);
    return num ? { itemIndex: row, num } : undefined;
  }

  /** Whether the member has looked at the pieces and won't bid any more. */
  hasFinished(now: number): boolean {
    return now >= this.lookedAt && !this.nextBid(now);
  }

  /**
   * Returns what the member adds to the last bid. Up to half of the limit the steps are large, then small as long as
   * there is time.
   */
  private nextBid(now: number): number | undefined {
    const { best, choices } = this.group;
    if (best?.role === this.role) return undefined;
    const highest = best?.num ?? 0;
    const upTo = (sum: number) => BID_STEPS.filter((step) => highest + step <= sum);
    const step = upTo(now >= this.boldFrom ? this.limit : this.limit / 2).at(-1) ?? upTo(this.limit)[0];
    return step && highest + step - (choices.get(this.role)?.num ?? 0);
  }
}

/**
 * Share of a piece's value by which the piece is better than the character's gear. 0 if the character already has the
 * same piece.
 */
function improvementBy(role: Role, item: Item): number {
  const bags = bagsOf(role);
  if (bags.count(item.tempId)) return 0;
  const { vocation, lv: level } = role.record;
  const worn = Array.from(bags.slotsOf(ItemIndex.bodyEquip1), pieceOf);
  const placeOf = (piece: Piece): number | undefined => {
    const better = betterSlot(piece, { vocation, level, ease: 0, worn });
    return better?.isHighEnough ? better.place : undefined;
  };
  // Pieces in the bag count as worn: the character has won them, and hasn't had time to put them on.
  for (const own of Array.from(bags.slotsOf(ItemIndex.pteEquipBag), pieceOf)) {
    const place = own?.row.pType === ItemIndex.bodyEquip1 ? placeOf(own) : undefined;
    if (place !== undefined) worn[place] = own;
  }
  const piece = pieceOf(item)!;
  const place = placeOf(piece);
  if (place === undefined) return 0;
  const before = worn[place];
  return Math.max(SALE_VALUE, 1 - (before ? scoreOf(before) : 0) / scoreOf(piece));
}
