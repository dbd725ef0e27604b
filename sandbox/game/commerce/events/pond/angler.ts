import {
  canThrow,
  type Fish,
  fishIn,
  haul,
  isOver,
  kinds,
  LASTS,
  THROWS,
} from '../../../../../src/commerce/events/pond/waters.ts';
import type { Body, Given } from '../../../../../src/net/bodies.ts';
import { MsgId } from '../../../../../src/net/message-proto.ts';
import { SCALE } from '../../../../tables/cycle.ts';
import { GREAT, pools } from '../../../../tables/pond.ts';
import type { Role } from '../../../characters/role.ts';
import { familyOf, oneForFamily } from '../../../growth/account.ts';
import { bagsOf } from '../../../items/bags.ts';
import { makeItem } from '../../../items/goods.ts';
import { below } from '../../../items/luck.ts';
import { addReason, refuse } from '../../../server/refusals.ts';
import { tallyOf } from '../../../server/tallies.ts';
import { tellOfGreatFish, wonderAtAngler } from '../../../social/talk/news.ts';
import { nameOf } from '../../../social/talk/stage.ts';
import { clocks } from '../../../world/world.ts';
import { freeTries, Game, runningGame } from '../cycle/cycle.ts';
import { ranking } from './ranking.ts';
import { purchases } from './shop.ts';
import { stomachs } from './stomachs.ts';

const CLOSED = addReason(11840, 'Earn more points to unlock this pool.');
const BUSY = addReason(11841, 'Your net is still in the water.');
const DRY = addReason(11842, 'Your net isn’t in the water.');
const TOO_LATE = addReason(11843, 'That throw came too late.');
const OTHER_GAME = addReason(11844, 'Fishing Master isn’t on this week.');

/** Free tries a day. */
const FREE = 1;
/** So far a throw may be from the server's clock: it was on its way. */
const LAG = 1000;
const MOST_SEEDS = 2 ** 31 - 2;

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

const fishing = new Set<Angler>();

/** How an account stands at the pond. */
class Angler {
  total = 0;
  private cast?: Cast;

  begin(role: Role, poolId: string): void {
    this.keepUp(0);
    if (this.cast) refuse(BUSY);
    if (runningGame() !== Game.FISHING) refuse(OTHER_GAME);
    const pool = pools.find(({ id }) => id === poolId);
    if (!pool || pool.need > this.total) refuse(CLOSED);
    const tries = triesOf(role);
    const [bait, count] = pool.price;
    if (tries.count >= FREE) bagsOf(role).change((draft) => draft.spend(role, bait, Number(count)));
    else tries.count++;
    const seed = 1 + below(MOST_SEEDS);
    const fish = fishIn(seed, pool.rates);
    this.cast = { role, pool, seed, fish, begunAt: Date.now(), throws: [], points: 0, won: new Map() };
    fishing.add(this);
  }

  /** What it has brought, and its points. */
  throw(role: Role, time: number): readonly [fish: string, points: number] {
    const { cast } = this;
    if (!cast) refuse(DRY);
    const { pool, fish, throws } = cast;
    if (Math.abs(Date.now() - cast.begunAt - time) > LAG || !canThrow(throws, time)) refuse(TOO_LATE);
    throws.push(time);
    const caught = haul(fish, throws).at(-1);
    if (!caught) return ['', 0];
    const { kind } = fish[caught.fish]!;
    const points = kinds[kind]!.points * pool.times;
    cast.points += points;
    const scales = Math.ceil(points / 2);
    for (const [thing, count] of [[SCALE, scales] as const, ...stomachs(kind)])
      cast.won.set(thing, (cast.won.get(thing) ?? 0) + count);
    const name = pool.fish[kind]!;
    if (name === GREAT) tellOfGreatFish({ name: nameOf(role) });
    return [name, points];
  }

  /** A cast ends by itself, whoever looks on. It counts for the day on which it does. */
  keepUp(lag = LAG): void {
    const { cast } = this;
    if (!cast || !isOver(cast.throws, Date.now() - cast.begunAt - (cast.throws.length < THROWS ? lag : 0))) return;
    this.cast = undefined;
    fishing.delete(this);
    const { role, points, won } = cast;
    this.score(role, points);
    bagsOf(role).change((draft) => {
      for (const [thing, count] of won) draft.earn(role, thing, count);
    });
    this.tell(role);
    role.player?.push(MsgId.S2C_44, { items: [...won].map(([thing, count]) => makeItem(thing, count)) });
  }

  score(role: Role, points: number): void {
    if (!points) return;
    const today = pointsOf(role);
    today.count += points;
    this.total += points;
    const wasFirst = ranking.placeOf(role) === 1;
    ranking.enter(role, today.count);
    if (!wasFirst && ranking.placeOf(role) === 1) wonderAtAngler({ name: nameOf(role) });
  }

  tell(role: Role): void {
    role.player?.push(MsgId.S2C_668, this.describe(role));
  }

  private describe(role: Role): Given<Body<'FishCountInfo'>> {
    const { total } = this;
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
        left: Math.max(1, LASTS - (Date.now() - cast.begunAt)),
      }),
    };
  }
}

export const anglerOf = oneForFamily(() => new Angler());

const triesOf = (role: Role) => tallyOf('fishing', familyOf(role) ?? role, 'day');
const pointsOf = (role: Role) => tallyOf('fish points', familyOf(role) ?? role, 'day');
/** That are left today. */
const freeCasts = (role: Role): number => Math.max(0, FREE - triesOf(role).count);
freeTries.set(Game.FISHING, (role) => freeCasts(role) > 0);

clocks.add('pond', () => {
  for (const angler of fishing) angler.keepUp();
});
