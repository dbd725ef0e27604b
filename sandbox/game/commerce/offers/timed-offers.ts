import { OfferType } from '../../../../src/commerce/offers/tables.ts';
import { isDungeon } from '../../../../src/core/constants/maps.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY, HOUR, MINUTE } from '../../../../src/core/time/time-display.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import { packs } from '../../../tables/packs.ts';
import {
  NEWBIE_DAYS,
  NEWBIE_GIFT,
  type OfferPlan,
  offerPlans,
  offersByLevel,
  offersByRaid,
} from '../../../tables/timed-offers.ts';
import { moments } from '../../characters/moments.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { runMoments } from '../../dungeon/runs/moments.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { addTryout } from '../../world/tryouts.ts';
import { sold } from '../purchase/orders.ts';
import { boughtOf, conditions } from '../purchase/sales.ts';

const NOTHING = addReason(10604, 'There is nothing to claim.');

/** How long each kind lasts. */
const lasting = { [OfferType.pack]: 2 * HOUR, [OfferType.bundle]: DAY, [OfferType.heirloom]: DAY };
/** Whoever is further hasn't been a newcomer for long. */
export const NEWCOMER = 20;
/** Milliseconds in which nobody who has just come is told of something to buy. */
const PEACE = MINUTE;
const NEWBIE = { length: NEWBIE_DAYS * DAY, timed: 0, bought: 1, over: 2 };

/** Claimed once for all characters of an account. */
const newbieGiftOf = oneForFamily(() => ({ isClaimed: false }));

class Offers {
  /** When each that was ever opened ends. */
  readonly ends = new Map<string, number>();
  readonly newbieEnd = svrTime() + NEWBIE.length;
  /** What he has earned, until he is told of it. */
  private readonly due = new Set<string>();
  /** The day on which he had won a dungeon for the first time: it belongs to what he has found there. */
  private victoryDay?: number;
  private peaceUntil = 0;
  private readonly isNewcomer: boolean;

  constructor(private readonly role: Role) {
    // What he had reached before offers began is no news.
    for (const [lv, id] of offersByLevel) if (lv <= this.level) this.ends.set(id, 0);
    this.isNewcomer = this.level < NEWCOMER;
    if (victoriesOf(role).size) this.victoryDay = 0;
  }

  get level(): number {
    return this.role.netData.getNumber(NET_ATT.net_lv);
  }

  isOpen(id: string): boolean {
    return (this.ends.get(id) ?? 0) > svrTime();
  }

  arrive(): void {
    this.peaceUntil = svrTime() + PEACE;
    this.role.player?.push(MsgId.S2C_601, this.describeAll());
  }

  win(place: string): void {
    this.victoryDay ??= dayOf(svrTime());
    this.earn(offersByRaid.get(place));
  }

  /** Tells him of one a day, when he has time for it and knows what it is good for. */
  live(now: number): void {
    for (const [lv, id] of offersByLevel) if (lv <= this.level) this.earn(id);
    const [next] = this.due;
    const hasTime = now >= this.peaceUntil && !isDungeon(this.role.place.mapId);
    const { victoryDay = Number.POSITIVE_INFINITY } = this;
    if (next && hasTime && victoryDay < dayOf(now) && !this.today.count) this.open(next);
  }

  private get today() {
    return tallyOf('timed offers', this.role, 'day');
  }

  /** Each comes once. */
  private earn(id?: string): void {
    if (id && !this.ends.has(id)) this.due.add(id);
  }

  /** Its time begins now. */
  open(id: string): void {
    this.due.delete(id);
    this.today.count++;
    this.ends.set(id, svrTime() + lasting[offerPlans.get(id)!.type]);
    this.role.player?.push(MsgId.S2C_602, { list: [this.describe(id)] });
  }

  describe(id: string) {
    const { type, packs: own, all } = offerPlans.get(id)!;
    const isBought = (pack: string) => boughtOf(this.role, packs.get(pack)!).count > 0;
    const bought = all && isBought(all) ? own : own.filter(isBought);
    return { id, type, endTime: this.ends.get(id)!, bought };
  }

  describeAll() {
    return { list: [...this.ends.keys()].filter((id) => this.isOpen(id)).map((id) => this.describe(id)) };
  }

  get newbie() {
    const isBought = boughtOf(this.role, packs.get(NEWBIE_GIFT)!).count > 0;
    if (isBought) return { intValue: newbieGiftOf(this.role).isClaimed ? NEWBIE.over : NEWBIE.bought };
    if (!this.isNewcomer || this.newbieEnd <= svrTime()) return { intValue: NEWBIE.over };
    return { intValue: NEWBIE.timed, strValue: `${this.newbieEnd}` };
  }
}

/** Then offers come only by order. */
export const isQuiet = () => process.env.OFFERS === 'none';

const offersOf = oneForEach((role: Role) => new Offers(role));

/** By their packs. */
const planOf = new Map<string, readonly [id: string, plan: OfferPlan]>();
for (const entry of offerPlans) for (const pack of [...entry[1].packs, entry[1].all ?? '']) planOf.set(pack, entry);

conditions.add('timed offers', (role, { pack }) => {
  if (!pack) return true;
  if (pack?.id === NEWBIE_GIFT) return offersOf(role).newbie.intValue === NEWBIE.timed;
  const [id = '', plan] = planOf.get(pack?.id ?? '') ?? [];
  if (!plan) return true;
  const { bought } = offersOf(role).describe(id);
  return offersOf(role).isOpen(id) && (pack?.id === plan.all ? !bought.length : !bought.includes(pack!.id));
});

sold.add('timed offers', (role, { pack }) => {
  if (planOf.has(pack?.id ?? '')) role.player?.push(MsgId.S2C_601, offersOf(role).describeAll());
});

moments.isReady.add('timed offers', (role) => offersOf(role).arrive());

moments.lives.add('timed offers', (role, now) => {
  if (role.player && !isQuiet()) offersOf(role).live(now);
});

runMoments.ends.add('timed offers', (run, isDone) => {
  if (isDone) for (const role of run.inside) offersOf(role).win(run.place.id);
});

on(MsgId.C2S_604, ({ role }) => offersOf(role).newbie);

on(MsgId.C2S_603, ({ role }) => {
  const offers = offersOf(role);
  if (offers.newbie.intValue !== NEWBIE.bought) refuse(NOTHING);
  newbieGiftOf(role).isClaimed = true;
  bagsOf(role).change((draft) => {
    for (const [id, count] of packs.get(NEWBIE_GIFT)!.itemId) draft.earn(role, id, Number(count));
  });
  return offers.newbie;
});

addTryout('deal', 'Limited offer', `For a short time: ${[...offerPlans.keys()].join(', ')}`, ({ role }, [id = '']) => {
  if (offerPlans.has(id)) offersOf(role).open(id);
});
