/*
 * Runs the fishing game on the server: a cast gets a seed, the seed determines the fish, and each
 * throw is checked against the server's clock before its catch is worked out. Points and items
 * gather in the `Cast` and are paid out only when it ends, either at a request or by the world
 * update. Points and free casts are shared by the characters of a family, while the items go to
 * the character who began the cast.
 */
import {
  canThrow,
  catchesOf,
  type Fish,
  fishIn,
  fishKinds,
  isOver,
  MAX_THROWS,
  ROUND_MS,
} from '../../../../../src/commerce/events/pond/rules.ts';
import type { Body, PartialBody } from '../../../../../src/net/bodies.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { SCALE } from '../../../../tables/cycle.ts';
import { pools, RARE_FISH } from '../../../../tables/pond.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf, oneForFamily } from '../../../growth/account.ts';
import { bagsOf } from '../../../items/bags.ts';
import { makeItem } from '../../../items/item.ts';
import { randomBelow } from '../../../items/random.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { chatAboutFirstAngler, chatAboutGreatFish } from '../../../social/talk/news.ts';
import { nameOf } from '../../../social/talk/play-scene.ts';
import { worldUpdates } from '../../../world/world.ts';
import { Game, hasFreeTry, runningGame } from '../cycle/cycle.ts';
import { ranking } from './ranking.ts';
import { purchases } from './shop.ts';
import { stomachContents } from './stomachs.ts';

const POOL_IS_LOCKED = addReason(11840, 'Earn more points to unlock this pool.');
const ALREADY_FISHING = addReason(11841, 'Your net is still in the water.');
const NOT_FISHING = addReason(11842, 'Your net isn’t in the water.');
const TOO_LATE = addReason(11843, 'That throw came too late.');
const OTHER_GAME = addReason(11844, 'Fishing Master isn’t on this week.');

/** Free casts each day. */
const FREE_PER_DAY = 1;
/** Milliseconds by which the time of a throw may differ from the server's clock, as the message was on its way. */
const MAX_LAG_MS = 1000;
const MAX_SEED = 2 ** 31 - 2;

/**
 * `throws` holds milliseconds since `begunAt`, in the order in which they were accepted. `points`
 * and `won` are not yet the player's; `endCastIfOver` hands them over.
 */
interface Cast {
  role: Role;
  pool: (typeof pools)[number];
  seed: number;
  fish: readonly Fish[];
  begunAt: number;
  throws: number[];
  points: number;
  won: Map<string, number>;
}

/**
 * Holds the anglers with a cast in progress, so that the world update needn't look at the others.
 * `startCast` adds to it and `endCastIfOver` removes.
 */
const activeAnglers = new Set<Angler>();

/** Fishing game of an account. */
class Angler {
  /**
   * Points of all days together, which unlock the pools; the daily points are in a tally.
   */
  total = 0;
  private cast?: Cast;

  startCast(role: Role, poolId: string): void {
    // With no lag allowed, a cast whose time has just run out is paid now and doesn't block the
    // new one.
    this.endCastIfOver(0);
    if (this.cast) refuse(ALREADY_FISHING);
    if (runningGame() !== Game.FISHING) refuse(OTHER_GAME);
    const pool = pools.find(({ id }) => id === poolId);
    // An unknown pool gets the same refusal as a locked one.
    if (!pool || pool.need > this.total) refuse(POOL_IS_LOCKED);
    const tries = triesOf(role);
    const [bait, count] = pool.price;
    // Only free casts are counted; later ones cost bait. If the bait is missing, the refusal comes
    // before a cast exists.
    if (tries.count >= FREE_PER_DAY) bagsOf(role).change((draft) => draft.spend(role, bait, Number(count)));
    else tries.count++;
    const seed = 1 + randomBelow(MAX_SEED);
    const fish = fishIn(seed, pool.rates);
    this.cast = { role, pool, seed, fish, begunAt: Date.now(), throws: [], points: 0, won: new Map() };
    activeAnglers.add(this);
  }

  /** Throws the net. Returns the fish and the points for the fish; an empty name if nothing was caught. */
  throw(role: Role, time: number): readonly [fish: string, points: number] {
    const { cast } = this;
    if (!cast) refuse(NOT_FISHING);
    const { pool, fish, throws } = cast;
    // If the server began the cast 10,000 ms ago, a throw at 9,400 is near enough, but one at
    // 8,900 is 1,100 ms off and is refused.
    if (Math.abs(Date.now() - cast.begunAt - time) > MAX_LAG_MS || !canThrow(throws, time)) refuse(TOO_LATE);
    throws.push(time);
    // The catch depends on the earlier throws too, so the whole list is passed and the last entry
    // belongs to this throw. It must be pushed before this.
    const caught = catchesOf(fish, throws).at(-1);
    // The throw stays in the list and uses up one of the cast's throws.
    if (!caught) return ['', 0];
    const { kind } = fish[caught.fish]!;
    const points = fishKinds[kind]!.points * pool.times;
    cast.points += points;
    // Half the points, rounded up: 5 points bring 3 scales.
    const scales = Math.ceil(points / 2);
    for (const [thing, count] of [[SCALE, scales] as const, ...stomachContents(kind)])
      cast.won.set(thing, (cast.won.get(thing) ?? 0) + count);
    const name = pool.fish[kind]!;
    if (name === RARE_FISH) chatAboutGreatFish({ name: nameOf(role) });
    return [name, points];
  }

  /**
   * Ends the cast when the time is up, even if nobody looks on. The points count for the day on which the cast ends.
   */
  endCastIfOver(lag = MAX_LAG_MS): void {
    const { cast } = this;
    // The lag leaves time for a throw that is still on its way. After the last permitted throw
    // none can follow, so the cast needn't wait.
    if (!cast || !isOver(cast.throws, Date.now() - cast.begunAt - (cast.throws.length < MAX_THROWS ? lag : 0))) return;
    // Cleared before the payout, so that a further call finds no cast and can't pay it twice.
    this.cast = undefined;
    activeAnglers.delete(this);
    const { role, points, won } = cast;
    this.addPoints(role, points);
    bagsOf(role).change((draft) => {
      for (const [thing, count] of won) draft.earn(role, thing, count);
    });
    this.sendState(role);
    // The items are in the bags by now; this only shows them, and is left out if the player has
    // gone.
    role.player?.push(MsgId.S2C_44, { items: [...won].map(([thing, count]) => makeItem(thing, count)) });
  }

  addPoints(role: Role, points: number): void {
    if (!points) return;
    const today = pointsOf(role);
    today.count += points;
    this.total += points;
    // Must be read before the new result is added, or the news about a new leader would never be
    // sent.
    const wasFirst = ranking.placeOf(role) === 1;
    // The ranking gets the sum of the day, not just the points of this cast.
    ranking.addResult(role, today.count);
    if (!wasFirst && ranking.placeOf(role) === 1) chatAboutFirstAngler({ name: nameOf(role) });
  }

  sendState(role: Role): void {
    role.player?.push(MsgId.S2C_668, this.describe(role));
  }

  private describe(role: Role): PartialBody<Body<'FishCountInfo'>> {
    const { total } = this;
    // A cast that is over but still waits for late throws is already hidden from the player.
    const cast = this.cast && !isOver(this.cast.throws, Date.now() - this.cast.begunAt) ? this.cast : undefined;
    return {
      free: freeCasts(role),
      points: pointsOf(role).count,
      total,
      bought: purchases(role),
      ...(cast && {
        pool: cast.pool.id,
        seed: cast.seed,
        throws: cast.throws,
        left: Math.max(1, ROUND_MS - (Date.now() - cast.begunAt)),
      }),
    };
  }
}

export const anglerOf = oneForFamily(() => new Angler());

const triesOf = (role: Role) => tallyOf('fishing', familyOf(role) ?? role, 'day');
const pointsOf = (role: Role) => tallyOf('fish points', familyOf(role) ?? role, 'day');
/** Free casts that are left today. */
const freeCasts = (role: Role): number => Math.max(0, FREE_PER_DAY - triesOf(role).count);
hasFreeTry.set(Game.FISHING, (role) => freeCasts(role) > 0);

worldUpdates.add('pond', () => {
  // Ending a cast removes its angler from the set during this loop, which iteration over a Set
  // permits.
  for (const angler of activeAnglers) angler.endCastIfOver();
});
