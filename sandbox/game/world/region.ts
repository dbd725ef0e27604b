import { NET_ATT } from '../../../src/core/record/net-att.ts';
import { type AnswerId, MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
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
import { updateBuffs } from '../combat/update-buffs.ts';
import { type Being, runGuarded } from './beings/being.ts';
import type { Character } from './beings/characters.ts';
import type { Monster } from './beings/monsters.ts';
import { type Clock, liveClock } from './clock.ts';
import type { PlayerView } from './player-view.ts';

/** Smallest distance in cells between two characters who stand still, so that no figure covers the other one's name. */
const MIN_DISTANCE = { x: 3, y: 3 };

/** Rules for a region that belongs to one team, such as a dungeon: the members, and who gets which loot. */
export interface PartyRules {
  /** Members of the team, including members who are offline. */
  readonly members: readonly Character[];
  /** Members in groups: each player, followed by the player's partners. */
  readonly groups: readonly (readonly Character[])[];
  /** Whether the character gets more than money for this monster. */
  givesRewards(monster: Monster, role: Role): boolean;
  /** Returns the id of the gear that a monster drops for a character; mostly none. */
  rollGear(monster: Monster, role: Role): string | undefined;
  /** Takes the character's loot from a monster, which isn't dropped on the ground then. */
  takeLoot(monster: Monster, owner: Character, tempId: string, count: number): void;
}

/** Number of team regions so far, used for their ids. */
let partyRegionCount = 0;

/** Map with everything on it. A dungeon has a separate region for each team. */
export class Region {
  readonly beings = new Set<Being>();
  /** Views of the players in this region. */
  readonly views = new Set<PlayerView>();
  /** Attacks on an area that players are warned of, and that haven't hit yet. */
  readonly dangers = new Set<Danger>();

  /** Special rules that make a dungeon harder. */
  affixes: ReadonlySet<Affix> = new Set();

  /** Factor for the health and damage of all monsters in the region. */
  difficultyFactor = 1;

  /** Cell where players arrive; undefined if the map isn't in the table of zones. */
  readonly entry?: Point;

  /** Cell where characters revive, and the milliseconds until then. By default they revive where players arrive. */
  revivePlace?: { wait: number; of(character: Character): Point };

  /** Id of the chat channel that everybody in the region shares. */
  readonly id: string;

  constructor(
    readonly mapId: string,
    readonly keeper?: PartyRules,
    readonly clock: Clock = liveClock,
  ) {
    this.id = keeper ? `${mapId} ${++partyRegionCount}` : mapId;
    this.entry = zones.find(({ id }) => id === mapId)?.entry;
  }

  /** Time on the region's clock in milliseconds. */
  get now(): number {
    return this.clock.now;
  }

  get grid(): MapGrid {
    return grids.get(this.mapId) ?? MapGrid.unknown;
  }

  /**
   * Whether a cell is in the camp round the point where players arrive. Outside battlefields, players in a camp are
   * safe from other players, and from monsters that they haven't damaged. Dungeons have no camp.
   */
  isCamp({ x, y }: Point): boolean {
    const { entry } = this;
    return !!entry && this.mapId.startsWith('m') && Math.hypot(x - entry.x, y - entry.y) < CAMP_RADIUS;
  }

  add(being: Being): void {
    being.region = this;
    being.bornAt ??= this.now;
    this.beings.add(being);
  }

  /** Replaces a being by another one, without telling the players. */
  replace(one: Being, other: Being): void {
    this.beings.delete(one);
    this.add(other);
    for (const { known } of this.views) if (known.delete(one)) known.add(other);
  }

  /** Removes a being without telling the players. */
  forget(being: Being): void {
    this.beings.delete(being);
    for (const { known } of this.views) known.delete(being);
  }

  find(id: string): Being | undefined {
    for (const being of this.beings) if (being.id === id) return being;
    return undefined;
  }

  /**
   * Whether a character can stop on this cell: nobody stands near it or is on the way there, and it isn't where players
   * arrive.
   */
  isFree({ x, y }: Point, self?: Being): boolean {
    const others = [...this.beings].filter((being) => being !== self && (being.kind === 'player' || being.isLandmark));
    return [this.entry, ...others.map(({ goal }) => goal)].every(
      (place) => !place || Math.abs(place.x - x) >= MIN_DISTANCE.x || Math.abs(place.y - y) >= MIN_DISTANCE.y,
    );
  }

  /** Sends a message to all players who see the being `about`. */
  sendToViewers<N extends AnswerId>(about: Being, id: N, body: PartialAnswerBody<N>): void {
    for (const sight of this.views) if (sight.known.has(about)) sight.push(id, body);
  }

  step(now: number): void {
    for (const danger of this.dangers) {
      if (danger.from.isDead || !this.beings.has(danger.from)) this.dangers.delete(danger);
    }
    for (const being of this.beings) {
      runGuarded(being, () => {
        this.sendChanges(being);
        if (isFighter(being)) updateBuffs(being, now);
        being.update(now);
      });
    }
  }

  /** Tells all players who see a being which of its attributes have changed. */
  sendChanges(being: Being): void {
    const news = being.takeChanges();
    if (!news.length) return;
    const looks = news.filter(isAppearance);
    const others = news.filter((change) => !looks.includes(change));
    if (others.length) this.sendToViewers(being, MsgId.S2C_11, { id: being.id, attrs: others });
    if (looks.length) this.sendToViewers(being, MsgId.S2C_24, { id: being.id, attrs: looks });
  }
}

/**
 * Whether an attribute only concerns the appearance. The name counts as another attribute, as the client also uses it
 * elsewhere.
 */
const isAppearance = ({ key }: Attribute): boolean =>
  Number(key) >= NET_ATT.net_type && Number(key) < NET_ATT.net_serverid && Number(key) !== NET_ATT.net_name;

const regions = new Map<string, Region>();

/**
 * Functions that return the region of a character's team, if the character is in one. Each feature with such regions
 * adds a function.
 */
export const partyRegionFinders: ((role: Role, mapId: string) => Region | undefined)[] = [];

/**
 * Returns the region of a map for a character: the region of the character's team, or else the one that all players
 * share.
 */
export function regionOf(mapId: string, role?: Role): Region {
  const own = role && partyRegionFinders.map((regionOf) => regionOf(role, mapId)).find((region) => region);
  if (own?.mapId === mapId) return own;
  const region = regions.get(mapId) ?? new Region(mapId);
  regions.set(mapId, region);
  return region;
}
