import { OfferType } from '../../../../src/commerce/offers/tables.ts';
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DAY, HOUR } from '../../../../src/core/time/time-display.ts';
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
import { bagsOf } from '../../items/bags.ts';
import { svrTime } from '../../server/clock.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { addTryout } from '../../world/tryouts.ts';
import { sold } from '../purchase/orders.ts';
import { boughtOf, conditions } from '../purchase/sales.ts';

const NOTHING = addReason(10604, 'There is nothing to claim.');

/** How long each kind lasts. */
const lasting = { [OfferType.pack]: 2 * HOUR, [OfferType.bundle]: DAY, [OfferType.heirloom]: DAY };
/** Whoever is further hasn't been a newcomer for long. */
export const NEWCOMER = 20;
const NEWBIE = { length: NEWBIE_DAYS * DAY, timed: 0, bought: 1, over: 2 };

class Offers {
  /** When each that was ever opened ends. */
  readonly ends = new Map<string, number>();
  readonly newbieEnd = svrTime() + NEWBIE.length;
  hasClaimed = false;

  constructor(private readonly role: Role) {
    // What he had reached before offers began is no news.
    for (const [lv, id] of offersByLevel) if (lv <= this.level) this.ends.set(id, 0);
    this.isNewcomer = this.level < NEWCOMER;
  }

  private readonly isNewcomer: boolean;

  get level(): number {
    return this.role.netData.getNumber(NET_ATT.net_lv);
  }

  isOpen(id: string): boolean {
    return (this.ends.get(id) ?? 0) > svrTime();
  }

  /** Each opens once. */
  open(id: string): void {
    if (this.ends.has(id)) return;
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
    if (isBought) return { intValue: this.hasClaimed ? NEWBIE.over : NEWBIE.bought };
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

moments.isReady.add('timed offers', (role) => role.player?.push(MsgId.S2C_601, offersOf(role).describeAll()));

moments.lives.add('timed offers', (role) => {
  if (!role.player || isQuiet()) return;
  const offers = offersOf(role);
  for (const [lv, id] of offersByLevel) if (lv <= offers.level && !offers.ends.has(id)) offers.open(id);
});

runMoments.ends.add('timed offers', (run, isDone) => {
  const id = offersByRaid.get(run.place.id);
  if (isDone && id && !isQuiet()) for (const role of run.inside) offersOf(role).open(id);
});

on(MsgId.C2S_604, ({ role }) => offersOf(role).newbie);

on(MsgId.C2S_603, ({ role }) => {
  const offers = offersOf(role);
  if (offers.newbie.intValue !== NEWBIE.bought) refuse(NOTHING);
  offers.hasClaimed = true;
  bagsOf(role).change((draft) => {
    for (const [id, count] of packs.get(NEWBIE_GIFT)!.itemId) draft.earn(role, id, Number(count));
  });
  return offers.newbie;
});

addTryout('deal', 'Limited offer', `For a short time: ${[...offerPlans.keys()].join(', ')}`, ({ role }, [id = '']) => {
  if (!offerPlans.has(id)) return;
  offersOf(role).ends.delete(id);
  offersOf(role).open(id);
});
