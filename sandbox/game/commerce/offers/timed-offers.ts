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
import { characterEvents } from '../../characters/events.ts';
import { oneForEach } from '../../characters/one-for-each.ts';
import type { Role } from '../../characters/role.ts';
import { runEvents } from '../../dungeon/runs/events.ts';
import { victoriesOf } from '../../dungeon/runs/victories.ts';
import { oneForFamily } from '../../growth/account.ts';
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { dayOf } from '../../server/days.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { tallyOf } from '../../server/tallies.ts';
import { addWorldCommand } from '../../world/gm-commands.ts';
import { sold } from '../purchase/orders.ts';
import { boughtOf, saleConditions } from '../purchase/sales.ts';

const NOTHING_TO_CLAIM = addReason(10604, 'There is nothing to claim.');

/** Duration of each kind of offer, in milliseconds. */
const offerDurations = { [OfferType.pack]: 2 * HOUR, [OfferType.bundle]: DAY, [OfferType.heirloom]: DAY };
/** Players below this level count as newcomers. */
export const NEWCOMERS_BELOW_LEVEL = 20;
/** Milliseconds after a login in which no offer is shown. */
const QUIET_AFTER_LOGIN_MS = MINUTE;
const NEWBIE = { length: NEWBIE_DAYS * DAY, timed: 0, bought: 1, over: 2 };

/** Gift for newcomers, which an account can claim once. */
const newbieGiftOf = oneForFamily(() => ({ isClaimed: false }));

class TimedOffers {
  /** End of each offer that was ever shown, by id. */
  readonly ends = new Map<string, number>();
  readonly newbieEnd = svrTime() + NEWBIE.length;
  /** Offers that the player has unlocked, but that weren't shown yet. */
  private readonly unlockedOffers = new Set<string>();
  /**
   * Day of the character's first victory in a dungeon. Offers begin a day later, when the player knows what they are
   * good for.
   */
  private victoryDay?: number;
  private quietUntil = 0;
  private readonly isNewcomer: boolean;

  constructor(private readonly role: Role) {
    // Offers for levels that the character had before aren't shown.
    for (const [lv, id] of offersByLevel) if (lv <= this.level) this.ends.set(id, 0);
    this.isNewcomer = this.level < NEWCOMERS_BELOW_LEVEL;
    if (victoriesOf(role).size) this.victoryDay = 0;
  }

  get level(): number {
    return this.role.netData.getNumber(NET_ATT.net_lv);
  }

  isOpen(id: string): boolean {
    return (this.ends.get(id) ?? 0) > svrTime();
  }

  startSession(): void {
    this.quietUntil = svrTime() + QUIET_AFTER_LOGIN_MS;
    this.role.player?.push(MsgId.S2C_601, this.describeAll());
  }

  countVictory(place: string): void {
    this.victoryDay ??= dayOf(svrTime());
    this.unlockOffer(offersByRaid.get(place));
  }

  /** Shows one offer a day, when the player is outside of dungeons and has won a dungeon on an earlier day. */
  live(now: number): void {
    for (const [lv, id] of offersByLevel) if (lv <= this.level) this.unlockOffer(id);
    const [next] = this.unlockedOffers;
    const hasTime = now >= this.quietUntil && !isDungeon(this.role.place.mapId);
    const { victoryDay = Number.POSITIVE_INFINITY } = this;
    if (next && hasTime && victoryDay < dayOf(now) && !this.offersToday.count) this.showOffer(next);
  }

  private get offersToday() {
    return tallyOf('timed offers', this.role, 'day');
  }

  /** Unlocks an offer. Each offer comes only once. */
  private unlockOffer(id?: string): void {
    if (id && !this.ends.has(id)) this.unlockedOffers.add(id);
  }

  /** Shows an offer to the player. The time of the offer begins now. */
  showOffer(id: string): void {
    this.unlockedOffers.delete(id);
    this.offersToday.count++;
    this.ends.set(id, svrTime() + offerDurations[offerPlans.get(id)!.type]);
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

/** Whether offers are only shown by GM command. */
export const areOffersOff = () => process.env.OFFERS === 'none';

const offersOf = oneForEach((role: Role) => new TimedOffers(role));

const offerByPack = new Map<string, readonly [id: string, plan: OfferPlan]>();
for (const entry of offerPlans)
  for (const pack of [...entry[1].packs, entry[1].all ?? '']) offerByPack.set(pack, entry);

saleConditions.add('timed offers', (role, { pack }) => {
  if (!pack) return true;
  if (pack?.id === NEWBIE_GIFT) return offersOf(role).newbie.intValue === NEWBIE.timed;
  const [id = '', plan] = offerByPack.get(pack?.id ?? '') ?? [];
  if (!plan) return true;
  const { bought } = offersOf(role).describe(id);
  return offersOf(role).isOpen(id) && (pack?.id === plan.all ? !bought.length : !bought.includes(pack!.id));
});

sold.add('timed offers', (role, { pack }) => {
  if (offerByPack.has(pack?.id ?? '')) role.player?.push(MsgId.S2C_601, offersOf(role).describeAll());
});

characterEvents.becomesReady.add('timed offers', (role) => offersOf(role).startSession());

characterEvents.ticks.add('timed offers', (role, now) => {
  if (role.player && !areOffersOff()) offersOf(role).live(now);
});

runEvents.ends.add('timed offers', (run, isDone) => {
  if (isDone) for (const role of run.inside) offersOf(role).countVictory(run.place.id);
});

on(MsgId.C2S_604, ({ role }) => offersOf(role).newbie);

on(MsgId.C2S_603, ({ role }) => {
  const offers = offersOf(role);
  if (offers.newbie.intValue !== NEWBIE.bought) refuse(NOTHING_TO_CLAIM);
  newbieGiftOf(role).isClaimed = true;
  bagsOf(role).change((draft) => {
    for (const [id, count] of packs.get(NEWBIE_GIFT)!.itemId) draft.earn(role, id, Number(count));
  });
  return offers.newbie;
});

addWorldCommand(
  'deal',
  'Limited offer',
  `For a short time: ${[...offerPlans.keys()].join(', ')}`,
  ({ role }, [id = '']) => {
    if (offerPlans.has(id)) offersOf(role).showOffer(id);
  },
);
