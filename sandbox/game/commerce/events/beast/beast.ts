import { TimelineType } from '../../../../../src/commerce/events/beast/timeline.ts';
import { type Feast, type TabOf, tabOf } from '../../../../../src/commerce/events/feast.ts';
import type { HuntPlaceRow } from '../../../../../src/commerce/events/tables.ts';
import { isDungeon } from '../../../../../src/core/constants/maps.ts';
import { MINUTE } from '../../../../../src/core/time/time-display.ts';
import type { Body, Given } from '../../../../../src/net/bodies.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { DUMPLING, MEALS, VISITS } from '../../../../tables/feasts/beast.ts';
import { plans } from '../../../../tables/feasts/feasts.ts';
import type { FeastPlan } from '../../../../tables/feasts/plan.ts';
import { goods } from '../../../../tables/items.ts';
import { tables } from '../../../../tables/tables.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { bagsOf } from '../../../items/bags.ts';
import { makeItem } from '../../../items/goods.ts';
import { describeFighter } from '../../../pvp/arena/describe.ts';
import { svrTime } from '../../../server/clock.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { post } from '../../../social/mail.ts';
import { ofAccounts, played, somebody } from '../../../social/people.ts';
import { wonderAtNoise } from '../../../social/talk/news.ts';
import { parties } from '../../../world/region.ts';
import { visitors } from '../../../world/visitors.ts';
import { clocks } from '../../../world/world.ts';
import { checkOn, isOn } from '../feast-book.ts';
import { fullHarm } from './crowd.ts';
import { nextRound, type Round, roundAt } from './hours.ts';
import { Hunt, STAY } from './hunt.ts';

const NOT_HUNGRY = addReason(11730, 'The New Year Beast isn’t hungry now. Try again later.');
const FULL = addReason(11731, 'The New Year Beast can’t eat any more.');
const ASLEEP = addReason(11732, 'The New Year Beast hasn’t come out yet.');
const TIRED = addReason(11733, 'No attempts left - try tomorrow');
const FALLEN = addReason(11734, 'You have to revive first.');
const ELSEWHERE = addReason(11735, 'Leave your dungeon first.');

const ENOUGH = 100;
/** Percent that people have brought when it should come out. Without anybody else it is a few minutes late. */
const PUNCTUAL = 97;
/** `timeType` counts on from the first round to the second. */
const PHASES = 3;
/** So many are listed, and these are seen as they stand there. */
const [LISTED, BEST] = [100, 3];

type Harms = readonly (readonly [id: string, harm: number])[];
/** What a visit brings in which somebody has done all that he can. */
const wages = { currency: 12, gold: 60 };

/** It is fed by all of the server, and hunted by all. */
export class Beast {
  private round: Round = roundAt(svrTime());
  /** Percent that players have brought. */
  private gifts = 0;
  private isResting = false;
  /** All have heard of it. */
  private isFull = false;
  private told = this.phase;
  private hunt?: Hunt;
  /** Of the last hunt, when none runs. */
  private ranking: Harms = [];

  constructor(
    private readonly plan: FeastPlan,
    private readonly tab: TabOf<'beast'>,
  ) {}

  has = (role: Role): boolean => !!this.hunt?.has(role);
  get region() {
    return this.hunt?.region;
  }

  get phase(): number {
    const first = PHASES * this.round.number;
    if (this.isResting) return first + TimelineType.NIAN_REST_PERIOD_1;
    return first + (this.isOut ? TimelineType.FIRST_KILL_NIAN : TimelineType.FIRST_DONATE);
  }

  /** Percent. */
  get fed(): number {
    if (this.isResting) return 0;
    const { begins, opens } = this.round;
    const now = svrTime();
    const ofPeople = now < opens ? (PUNCTUAL * (now - begins)) / (opens - begins) : PUNCTUAL + (now - opens) / MINUTE;
    return Math.min(ENOUGH, Math.max(0, Math.floor(this.gifts + ofPeople)));
  }

  set fed(percent: number) {
    this.gifts += percent - this.fed;
  }

  private get isOut(): boolean {
    return !this.isResting && svrTime() >= this.round.opens && this.fed >= ENOUGH;
  }

  live(now: number): void {
    const time = svrTime();
    if (!this.isResting && time >= this.round.closes) this.rest(now);
    const round = roundAt(time);
    if (round.begins !== this.round.begins) {
      this.endHunt();
      Object.assign(this, { round, gifts: 0, isResting: false, isFull: false });
    }
    if (!this.isFull && this.fed >= ENOUGH) {
      this.isFull = true;
      wonderAtNoise();
    }
    if (this.phase !== this.told) this.tell();
    if (this.isOut) this.hunt ??= new Hunt(now, (...end) => this.pay(...end));
    this.hunt?.live(now);
    if (this.hunt?.nian.isDead && !this.isResting) this.rest(now);
    if (this.isResting && this.hunt?.isEmpty) this.endHunt();
  }

  /** Whoever is elsewhere shall see that it has come out. */
  private tell(): void {
    this.told = this.phase;
    if (!isOn(this.plan)) return;
    for (const role of played()) role.player?.push(this.tab.state, this.stateFor(role));
  }

  private endHunt(): void {
    this.hunt?.close();
    this.hunt = undefined;
  }

  feed(role: Role, count: number): number {
    this.keepUp();
    if (this.isResting) refuse(NOT_HUNGRY);
    if (this.fed >= ENOUGH) refuse(FULL);
    const meals = Math.min(Math.max(1, Math.floor(count)), MEALS, ENOUGH - this.fed);
    bagsOf(role).change((draft) => draft.spend(role, DUMPLING, meals));
    this.gifts += meals;
    return this.fed;
  }

  enter(role: Role): void {
    this.keepUp();
    if (!this.isOut || !this.hunt) refuse(ASLEEP);
    const visits = this.visitsOf(role);
    if (visits.count >= VISITS) refuse(TIRED);
    if (visitors.get(role)?.isDead) refuse(FALLEN);
    if (isDungeon(role.place.mapId)) refuse(ELSEWHERE);
    visits.count++;
    this.hunt.admit(role, Date.now());
  }

  describe(role: Role): Given<Body<'NianShouInfo'>> {
    this.keepUp();
    return this.stateFor(role);
  }

  private stateFor(role: Role): Given<Body<'NianShouInfo'>> {
    const { phase: timeType, hunt } = this;
    // Behind an open gate it only has to be full.
    const { opens } = this.isResting ? nextRound(svrTime()) : this.round;
    return {
      timeType,
      enterCount: Math.max(0, VISITS - this.visitsOf(role).count),
      donate: this.fed,
      nianshouHp: this.isResting ? 0 : (hunt?.health ?? ENOUGH),
      time: Math.max(0, Math.ceil((opens - svrTime()) / 1000)),
    };
  }

  /** In its map. */
  describeHunt = (role: Role): Given<Body<'NianShouMapMsg'>> => this.hunt?.describe(role, Date.now()) ?? {};

  describeRanking({ id: own }: Role): Given<Body<'ArenaRankInfo'>> {
    const all = this.hunt && !this.isResting ? rank(this.hunt.harms) : this.ranking;
    // Some have only looked on so far.
    const ranking = all.filter(([, harm]) => harm > 0);
    const place = ranking.findIndex(([id]) => id === own);
    return {
      arenaRankPlayer: ranking.slice(0, LISTED).flatMap(([id, score], i) => {
        const role = somebody(id);
        return role ? { ...describeFighter(role, i < BEST), score, rank: i + 1 } : [];
      }),
      myRank: place < 0 ? -1 : place + 1,
      myScore: ranking[place]?.[1] ?? 0,
    };
  }

  /** The clock may have jumped since the world's last step. */
  private keepUp(): void {
    checkOn(this.plan);
    this.live(Date.now());
  }

  private visitsOf = (role: Role) => tallyOf(`${this.plan.feast.name} beast`, familyOf(role) ?? role, 'day');

  /** It has fallen, or time is up: what each has done is settled once. */
  private rest(now: number): void {
    this.isResting = true;
    const { hunt } = this;
    if (!hunt) return;
    hunt.finish(now);
    this.ranking = rank(hunt.harms);
    for (const [i, [id]] of this.ranking.entries()) this.reward(id, i + 1);
  }

  private reward(id: string, place: number): void {
    const role = ofAccounts().find((one) => one.id === id);
    const rows = tables.get(this.tab.places) as readonly HuntPlaceRow[];
    const row = rows.find(({ rank: [from, to] }) => place >= from && place <= to);
    if (!role || !row) return;
    post(role, {
      box: 1,
      sender: 'The Last Doors',
      title: 'NY Beast ranking',
      text: `It is quiet again beyond the doors, and they are open. Of all who have chased it, you were number ${place}.<br/><br/>This was under the snow. We don’t know whose it is, so it is yours.`,
      items: row.rewards.map(([tempId, count]) => makeItem(tempId, Number(count))),
    });
  }

  /** What a visit was worth, at once. */
  private pay(role: Role, harm: number, hasLeft: boolean): void {
    const part = Math.min(1, harm / fullHarm(role.record.lv));
    const { currency } = this.plan.feast;
    const items = harm
      ? [
          makeItem(currency, Math.ceil(part * wages.currency)),
          makeItem(goods.boundGold, Math.ceil(part * wages.gold * role.record.lv)),
        ]
      : [];
    bagsOf(role).change((draft) => {
      for (const { tempId, count } of items) draft.earn(role, tempId, count);
    });
    // Elsewhere nobody wants to read how it went.
    if (!hasLeft) role.player?.push(MsgId.S2C_751, { harm, items, left: STAY, isBeaten: this.hunt?.nian.isDead });
  }
}

const rank = (harms: ReadonlyMap<string, number>): Harms => [...harms].sort(([, one], [, other]) => other - one);

const beastOf = (plan: FeastPlan): readonly [Feast, Beast][] => {
  const tab = tabOf(plan.feast, 'beast');
  return tab ? [[plan.feast, new Beast(plan, tab)]] : [];
};
export const beasts: ReadonlyMap<Feast, Beast> = new Map(plans.flatMap(beastOf));

clocks.add('beasts', (now) => {
  for (const beast of beasts.values()) beast.live(now);
});
parties.push((role) => [...beasts.values()].find((beast) => beast.has(role))?.region);
