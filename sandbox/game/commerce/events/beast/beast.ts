import { TimelineType } from '../../../../../src/commerce/events/beast/timeline.ts';
import { type Feast, type TabOf, tabOf } from '../../../../../src/commerce/events/feast.ts';
import type { HuntPlaceRow } from '../../../../../src/commerce/events/tables.ts';
import { isDungeon } from '../../../../../src/core/constants/maps.ts';
import { MINUTE } from '../../../../../src/core/time/time-display.ts';
import type { Body, PartialBody } from '../../../../../src/net/bodies.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { DUMPLING, DUMPLINGS_PER_MEAL, VISITS_PER_DAY } from '../../../../tables/feasts/beast.ts';
import { eventPlans } from '../../../../tables/feasts/feasts.ts';
import type { EventPlan } from '../../../../tables/feasts/plan.ts';
import { goods } from '../../../../tables/items.ts';
import { tables } from '../../../../tables/tables.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf } from '../../../growth/account.ts';
import { bagsOf } from '../../../items/bags.ts';
import { makeItem } from '../../../items/item.ts';
import { describeFighter } from '../../../pvp/arena/describe.ts';
import { svrTime } from '../../../server/clock.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { mailItems } from '../../../social/mail.ts';
import { accountCharacters, charactersInPlay, findCharacter } from '../../../social/simulated-players.ts';
import { chatAboutFullBeast } from '../../../social/talk/news.ts';
import { playedCharacters } from '../../../world/played-characters.ts';
import { partyRegionFinders } from '../../../world/region.ts';
import { worldUpdates } from '../../../world/world.ts';
import { checkRunning, isRunning } from '../event-book.ts';
import { fullDamageAt } from './crowd.ts';
import { Hunt, STAY_MS } from './hunt.ts';
import { nextRound, type Round, roundAt } from './rounds.ts';

const NOT_HUNGRY = addReason(11730, 'The New Year Beast isn’t hungry now. Try again later.');
const IS_FULL = addReason(11731, 'The New Year Beast can’t eat any more.');
const NOT_OUT_YET = addReason(11732, 'The New Year Beast hasn’t come out yet.');
const NO_VISITS_LEFT = addReason(11733, 'No attempts left - try tomorrow');
const IS_DEAD = addReason(11734, 'You have to revive first.');
const IN_DUNGEON = addReason(11735, 'Leave your dungeon first.');

const FULL_PERCENT = 100;
/**
 * Percent of the food that simulated players bring before the beast should come out. Without real players the beast is
 * a few minutes late.
 */
const SIMULATED_PERCENT = 97;
/** Number of `timeType` values that a round has. The second round of a day uses the next values. */
const PHASES_PER_ROUND = 3;
/** Number of players in the ranking, and of the best ones, who are shown with their figures. */
const [LISTED_PLAYERS, SHOWN_PLAYERS] = [100, 3];

type DamageRanking = readonly (readonly [id: string, harm: number])[];
/** Rewards for a visit in which the player has done the full damage. */
const fullRewards = { currency: 12, gold: 60 };

/** New Year Beast, which all players of the server feed and then hunt together. */
export class Beast {
  private round: Round = roundAt(svrTime());
  /** Percent of the food that real players have brought. */
  private foodFromPlayers = 0;
  private isResting = false;
  /** Whether players have already been told that the beast is full. */
  private isFull = false;
  private told = this.phase;
  private hunt?: Hunt;
  /** Result of the last hunt, while no hunt is running. */
  private ranking: DamageRanking = [];

  constructor(
    private readonly plan: EventPlan,
    private readonly tab: TabOf<'beast'>,
  ) {}

  has = (role: Role): boolean => !!this.hunt?.has(role);
  get region() {
    return this.hunt?.region;
  }

  get phase(): number {
    const first = PHASES_PER_ROUND * this.round.number;
    if (this.isResting) return first + TimelineType.NIAN_REST_PERIOD_1;
    return first + (this.isOut ? TimelineType.FIRST_KILL_NIAN : TimelineType.FIRST_DONATE);
  }

  /** Percent of the food that the beast has eaten. */
  get fed(): number {
    if (this.isResting) return 0;
    const { begins, opens } = this.round;
    const now = svrTime();
    const ofPeople =
      now < opens
        ? (SIMULATED_PERCENT * (now - begins)) / (opens - begins)
        : SIMULATED_PERCENT + (now - opens) / MINUTE;
    return Math.min(FULL_PERCENT, Math.max(0, Math.floor(this.foodFromPlayers + ofPeople)));
  }

  set fed(percent: number) {
    this.foodFromPlayers += percent - this.fed;
  }

  private get isOut(): boolean {
    return !this.isResting && svrTime() >= this.round.opens && this.fed >= FULL_PERCENT;
  }

  live(now: number): void {
    const time = svrTime();
    if (!this.isResting && time >= this.round.closes) this.endRound(now);
    const round = roundAt(time);
    if (round.begins !== this.round.begins) {
      this.endHunt();
      Object.assign(this, { round, foodFromPlayers: 0, isResting: false, isFull: false });
    }
    if (!this.isFull && this.fed >= FULL_PERCENT) {
      this.isFull = true;
      chatAboutFullBeast();
    }
    if (this.phase !== this.told) this.sendStateToAll();
    if (this.isOut) this.hunt ??= new Hunt(now, (...end) => this.giveVisitRewards(...end));
    this.hunt?.live(now);
    if (this.hunt?.nian.isDead && !this.isResting) this.endRound(now);
    if (this.isResting && this.hunt?.isEmpty) this.endHunt();
  }

  /** Tells all players that the beast has come out or gone to rest, wherever the players are. */
  private sendStateToAll(): void {
    this.told = this.phase;
    if (!isRunning(this.plan)) return;
    for (const role of charactersInPlay()) role.player?.push(this.tab.state, this.stateFor(role));
  }

  private endHunt(): void {
    this.hunt?.close();
    this.hunt = undefined;
  }

  feed(role: Role, count: number): number {
    this.updateNow();
    if (this.isResting) refuse(NOT_HUNGRY);
    if (this.fed >= FULL_PERCENT) refuse(IS_FULL);
    const meals = Math.min(Math.max(1, Math.floor(count)), DUMPLINGS_PER_MEAL, FULL_PERCENT - this.fed);
    bagsOf(role).change((draft) => draft.spend(role, DUMPLING, meals));
    this.foodFromPlayers += meals;
    return this.fed;
  }

  enter(role: Role): void {
    this.updateNow();
    if (!this.isOut || !this.hunt) refuse(NOT_OUT_YET);
    const visits = this.visitsOf(role);
    if (visits.count >= VISITS_PER_DAY) refuse(NO_VISITS_LEFT);
    if (playedCharacters.get(role)?.isDead) refuse(IS_DEAD);
    if (isDungeon(role.place.mapId)) refuse(IN_DUNGEON);
    visits.count++;
    this.hunt.addPlayer(role, Date.now());
  }

  describe(role: Role): PartialBody<Body<'NianShouInfo'>> {
    this.updateNow();
    return this.stateFor(role);
  }

  private stateFor(role: Role): PartialBody<Body<'NianShouInfo'>> {
    const { phase: timeType, hunt } = this;
    // After the opening time the beast only waits for food, and `time` is 0.
    const { opens } = this.isResting ? nextRound(svrTime()) : this.round;
    return {
      timeType,
      enterCount: Math.max(0, VISITS_PER_DAY - this.visitsOf(role).count),
      donate: this.fed,
      nianshouHp: this.isResting ? 0 : (hunt?.health ?? FULL_PERCENT),
      time: Math.max(0, Math.ceil((opens - svrTime()) / 1000)),
    };
  }

  /** State of the hunt, for players on the beast's map. */
  describeHunt = (role: Role): PartialBody<Body<'NianShouMapMsg'>> => this.hunt?.describe(role, Date.now()) ?? {};

  describeRanking({ id: own }: Role): PartialBody<Body<'ArenaRankInfo'>> {
    const all = this.hunt && !this.isResting ? sortByDamage(this.hunt.damageById) : this.ranking;
    // Leaves out players who have only watched the hunt.
    const ranking = all.filter(([, harm]) => harm > 0);
    const place = ranking.findIndex(([id]) => id === own);
    return {
      arenaRankPlayer: ranking.slice(0, LISTED_PLAYERS).flatMap(([id, score], i) => {
        const role = findCharacter(id);
        return role ? { ...describeFighter(role, i < SHOWN_PLAYERS), score, rank: i + 1 } : [];
      }),
      myRank: place < 0 ? -1 : place + 1,
      myScore: ranking[place]?.[1] ?? 0,
    };
  }

  /** Updates the beast before a request: the clock may have jumped since the last step of the world. */
  private updateNow(): void {
    checkRunning(this.plan);
    this.live(Date.now());
  }

  private visitsOf = (role: Role) => tallyOf(`${this.plan.feast.name} beast`, familyOf(role) ?? role, 'day');

  /** Ends the hunt, as the beast is dead or the time is up, and rewards the ranking. */
  private endRound(now: number): void {
    this.isResting = true;
    const { hunt } = this;
    if (!hunt) return;
    hunt.finish(now);
    this.ranking = sortByDamage(hunt.damageById);
    for (const [i, [id]] of this.ranking.entries()) this.reward(id, i + 1);
  }

  private reward(id: string, place: number): void {
    const role = accountCharacters().find((one) => one.id === id);
    const rows = tables.get(this.tab.places) as readonly HuntPlaceRow[];
    const row = rows.find(({ rank: [from, to] }) => place >= from && place <= to);
    if (!role || !row) return;
    mailItems(role, {
      box: 1,
      sender: 'The Last Doors',
      title: 'NY Beast ranking',
      text: `It is quiet again beyond the doors, and they are open. Of all who have chased it, you were number ${place}.<br/><br/>This was under the snow. We don’t know whose it is, so it is yours.`,
      items: row.rewards.map(([tempId, count]) => makeItem(tempId, Number(count))),
    });
  }

  /** Gives a player the rewards for a visit, by the damage that the player has done. */
  private giveVisitRewards(role: Role, harm: number, hasLeft: boolean): void {
    const part = Math.min(1, harm / fullDamageAt(role.record.lv));
    const { currency } = this.plan.feast;
    const items = harm
      ? [
          makeItem(currency, Math.ceil(part * fullRewards.currency)),
          makeItem(goods.boundGold, Math.ceil(part * fullRewards.gold * role.record.lv)),
        ]
      : [];
    bagsOf(role).change((draft) => {
      for (const { tempId, count } of items) draft.earn(role, tempId, count);
    });
    // The result isn't shown to players who have already left the beast's map.
    if (!hasLeft) role.player?.push(MsgId.S2C_751, { harm, items, left: STAY_MS, isBeaten: this.hunt?.nian.isDead });
  }
}

const sortByDamage = (harms: ReadonlyMap<string, number>): DamageRanking =>
  [...harms].sort(([, one], [, other]) => other - one);

const beastOf = (plan: EventPlan): readonly [Feast, Beast][] => {
  const tab = tabOf(plan.feast, 'beast');
  return tab ? [[plan.feast, new Beast(plan, tab)]] : [];
};
export const beasts: ReadonlyMap<Feast, Beast> = new Map(eventPlans.flatMap(beastOf));

worldUpdates.add('beasts', (now) => {
  for (const beast of beasts.values()) beast.live(now);
});
partyRegionFinders.push((role) => [...beasts.values()].find((beast) => beast.has(role))?.region);
