import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type AnswerGiven, type AnswerId, MsgId } from '../../../src/net/message-proto.ts';
import type { Point } from '../../../src/world/geometry/thing-utils.ts';
import { MapGrid } from '../../../src/world/grid/map-grid.ts';
import { CAMP_RADIUS } from '../../art/maps/camps.ts';
import { grids } from '../../content/maps.ts';
import type { Affix } from '../../tables/dungeons/seasons.ts';
import { zones } from '../../tables/zones.ts';
import type { Attribute } from '../characters/attributes.ts';
import type { Role } from '../characters/role.ts';
import type { Danger } from '../combat/danger.ts';
import { isFighter } from '../combat/fighter.ts';
import { liveWithBuffs } from '../combat/lasting.ts';
import { type Being, byItself } from './beings/being.ts';
import type { Character } from './beings/characters.ts';
import type { Monster } from './beings/monsters.ts';
import { type Clock, liveClock } from './clock.ts';
import type { Sight } from './sight.ts';

/** Cells between two who both show their names: else one would stand before the other, or under his name. */
const APART = { x: 3, y: 3 };

/** Decides what is different where a party is by itself: there all have a part in whatever falls. */
export interface Keeper {
  /** Those who are away included. */
  readonly members: readonly Character[];
  /** The same in groups: each player with his partners behind him. */
  readonly sides: readonly (readonly Character[])[];
  /** Whether it still brings him more than money. */
  isWorth(monster: Monster, role: Role): boolean;
  /** The piece of gear that it leaves to him; mostly none. */
  gearFrom(monster: Monster, role: Role): string | undefined;
  /** What it leaves to him doesn't fall to the ground. */
  take(monster: Monster, owner: Character, tempId: string, count: number): void;
}

/** How many regions parties have had. */
let parted = 0;

/** A map with all that is on it. */
export class Region {
  readonly beings = new Set<Being>();
  /** What the players there see. */
  readonly sights = new Set<Sight>();
  /** What is about to fall on a place there, from its warning to its blow. */
  readonly dangers = new Set<Danger>();

  /** Rules that make it harder there. */
  affixes: ReadonlySet<Affix> = new Set();

  /** Its monsters have so many times the health, and do so many times the harm. */
  hardness = 1;

  /** Where players arrive. */
  readonly entry?: Point;

  /** Where somebody gets up again who has fallen, and after how many milliseconds: else where players arrive. */
  refuge?: { wait: number; of(character: Character): Point };

  /** Of all who hear each other there. */
  readonly id: string;

  constructor(
    readonly mapId: string,
    readonly keeper?: Keeper,
    readonly clock: Clock = liveClock,
  ) {
    this.id = keeper ? `${mapId} ${++parted}` : mapId;
    this.entry = zones.find(({ id }) => id === mapId)?.entry;
  }

  /** On its clock, in milliseconds. */
  get now(): number {
    return this.clock.now;
  }

  get grid(): MapGrid {
    return grids.get(this.mapId) ?? MapGrid.unknown;
  }

  /** Round the place where players arrive. In a dungeon nobody can rest there. */
  isCamp({ x, y }: Point): boolean {
    const { entry } = this;
    return !!entry && this.mapId.startsWith('m') && Math.hypot(x - entry.x, y - entry.y) < CAMP_RADIUS;
  }

  add(being: Being): void {
    being.region = this;
    being.bornAt ??= this.now;
    this.beings.add(being);
  }

  /** Another one is there in its place, and nobody notices. */
  replace(one: Being, other: Being): void {
    this.beings.delete(one);
    this.add(other);
    for (const { known } of this.sights) if (known.delete(one)) known.add(other);
  }

  /** It goes without a word to those who see it. */
  forget(being: Being): void {
    this.beings.delete(being);
    for (const { known } of this.sights) known.delete(being);
  }

  find(id: string): Being | undefined {
    for (const being of this.beings) if (being.id === id) return being;
    return undefined;
  }

  /** Whether no player or NPC stands there or comes there, and nobody arrives there. */
  hasRoom({ x, y }: Point, self?: Being): boolean {
    const others = [...this.beings].filter((being) => being !== self && (being.kind === 'player' || being.isLandmark));
    return [this.entry, ...others.map(({ goal }) => goal)].every(
      (place) => !place || Math.abs(place.x - x) >= APART.x || Math.abs(place.y - y) >= APART.y,
    );
  }

  /** To all who see it. */
  tell<N extends AnswerId>(about: Being, id: N, body: AnswerGiven<N>): void {
    for (const sight of this.sights) if (sight.known.has(about)) sight.push(id, body);
  }

  step(now: number): void {
    for (const danger of this.dangers) {
      if (danger.from.isDead || !this.beings.has(danger.from)) this.dangers.delete(danger);
    }
    for (const being of this.beings) {
      byItself(being, () => {
        this.spreadNews(being);
        if (isFighter(being)) liveWithBuffs(being, now);
        being.live(now);
      });
    }
  }

  /** What has changed of it, to all who see it. */
  spreadNews(being: Being): void {
    const news = being.takeNews();
    if (!news.length) return;
    const looks = news.filter(isLook);
    const others = news.filter((change) => !looks.includes(change));
    if (others.length) this.tell(being, MsgId.S2C_11, { id: being.id, attrs: others });
    if (looks.length) this.tell(being, MsgId.S2C_24, { id: being.id, attrs: looks });
  }
}

/** Only the view needs it. Names matter to more than that. */
const isLook = ({ key }: Attribute): boolean =>
  Number(key) >= NET_ATT.net_type && Number(key) < NET_ATT.net_serverid && Number(key) !== NET_ATT.net_name;

const regions = new Map<string, Region>();

/** Parties have regions of their own. Whoever knows of such places adds where somebody is there. */
export const parties: ((role: Role, mapId: string) => Region | undefined)[] = [];

/** What is on a map, for somebody who stands there: with his party he is by himself. */
export function regionOf(mapId: string, role?: Role): Region {
  const own = role && parties.map((regionOf) => regionOf(role, mapId)).find((region) => region);
  if (own?.mapId === mapId) return own;
  const region = regions.get(mapId) ?? new Region(mapId);
  regions.set(mapId, region);
  return region;
}
