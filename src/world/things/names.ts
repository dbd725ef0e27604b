import { ThingType } from '../../core/constants/codes';
import type { Point } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { type Head, Room } from './head';
import { isOwnPartner } from './relations';
import { Thing } from './thing';
import type { Area, ThingBase } from './thing-base';

/** In pixels of the map. */
const NEAR = 150;
/** By so much somebody else must be nearer to take the place of a name that shows: else they would take turns. */
const LEAD = 40;
/** And what comes back needs so much more room than what stays. */
const MARGIN = 8;
/** Seconds for which a name stays, or stays away. */
const STAY = 1;
/** Seconds for which the player minds whoever has struck at him. */
const GRUDGE = 4;

/** From the feet: what the player has to see of himself, and the bar of a cast. */
const BODY: Area = { x: -30, y: -90, width: 60, height: 90 };
const CAST: Area = { x: -96, y: 12, width: 170, height: 40 };

/** Whose name matters most. In a raid those of other teams are a crowd. */
const Rank = { own: 0, chosen: 1, fixed: 2, striker: 3, known: 4, other: 5, crowd: 6, pet: 7, thing: 8 } as const;
type Rank = (typeof Rank)[keyof typeof Rank];
/** Farther than anybody is seen. */
const FAR = 10_000;

interface Claim {
  thing: ThingBase;
  head: Head;
  rank: Rank;
  /** The least comes first. */
  weight: number;
  isFar: boolean;
}

/** What lies on the map already, and to whom it belongs. */
interface Place {
  area: Area;
  thing: ThingBase;
}

const cover = (a: Area, b: Area): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Nobody is in his own way. */
const isFree = (area: Area, thing: ThingBase, taken: readonly Place[]): boolean =>
  !taken.some((place) => place.thing !== thing && cover(area, place.area));

const at = ({ x, y }: Point, area: Area): Area => ({ ...area, x: x + area.x, y: y + area.y });

const grow = ({ x, y, width, height }: Area, by: number): Area => ({
  x: x - by,
  y: y - by,
  width: width + 2 * by,
  height: height + 2 * by,
});

/**
 * Names that lie on each other can't be read. So they give way to those that matter more to the player: first titles,
 * guilds and badges go, then names, and the bars of casts. Health always shows, but for the crowd of a raid.
 */
export class Names {
  /** Of whom it changed lately, and when. */
  private readonly changes = new WeakMap<ThingBase, number>();
  private readonly blows = new WeakMap<ThingBase, number>();
  private now = 0;

  /** Now and then. `now` counts in seconds. */
  share(things: readonly ThingBase[], own: Thing | undefined, now: number): void {
    this.now = now;
    const claims = this.claimsOf(things, own);
    const taken = claims.filter(({ rank }) => rank <= Rank.fixed).map(placeOf);
    if (own) taken.push({ thing: own, area: at(own.node, BODY) });
    const named = claims.filter((claim) => {
      const hasName = claim.rank <= Rank.fixed || this.hasRoom(claim, Room.name, taken);
      if (!hasName) this.give(claim, claim.rank === Rank.crowd ? Room.none : Room.bars);
      else if (claim.rank > Rank.fixed) taken.push(placeOf(claim));
      showCast(claim, hasName, taken);
      return hasName;
    });
    for (const claim of named) {
      const hasAll = this.hasRoom(claim, Room.all, taken);
      this.give(claim, hasAll ? Room.all : Room.name);
      if (hasAll) taken.push({ thing: claim.thing, area: claim.head.areaAt(Room.all) });
    }
  }

  private claimsOf(things: readonly ThingBase[], own?: Thing): Claim[] {
    const claims: Claim[] = [];
    // In a raid it goes on before the eyes of whoever has fallen.
    const isFight = !!own && (own.IsCombat || (own.isDead() && !!worldServices.ownRaidTeam()));
    for (const thing of things) {
      const head = thing.mHead;
      if (!head?.visible || head.node.culled) continue;
      const rank = this.rankOf(thing, head, own);
      const distance = own ? Math.hypot(thing.node.x - own.node.x, thing.node.y - own.node.y) : 0;
      const seen = distance - (head.room > Room.bars ? LEAD : 0);
      const isFar = distance > reachOf(thing, rank, isFight);
      claims.push({ thing, head, rank, isFar, weight: rank * FAR + seen });
    }
    return claims.sort((a, b) => a.weight - b.weight);
  }

  private rankOf(thing: ThingBase, head: Head, own?: Thing): Rank {
    const { id, type } = thing;
    if (thing.isOwn) return Rank.own;
    if (head.isSelected) return Rank.chosen;
    if (!head.givesWay || id === worldServices.flagBearer()) return Rank.fixed;
    if (type === ThingType.THING_ITEM) return Rank.thing;
    const team = worldServices.ownRaidTeam();
    if (team && type === ThingType.THING_USER && !team.has(id)) return Rank.crowd;
    if (own && thing instanceof Thing && thing.cast.isAimedAt(own.node)) this.blows.set(thing, this.now);
    if (this.now - (this.blows.get(thing) ?? -GRUDGE) < GRUDGE) return Rank.striker;
    if (type === ThingType.THING_FOLLOWER) return Rank.pet;
    const isKnown = type === ThingType.THING_NPC || team?.has(id);
    return isKnown || isOwnPartner(thing.getData()) ? Rank.known : Rank.other;
  }

  private hasRoom({ thing, head, isFar }: Claim, room: Room, taken: readonly Place[]): boolean {
    const isShown = head.room >= room;
    if (this.now - (this.changes.get(thing) ?? -STAY) < STAY) return isShown;
    return !isFar && isFree(grow(head.areaAt(room), isShown ? 0 : MARGIN), thing, taken);
  }

  private give({ thing, head }: Claim, room: Room): void {
    if (head.room === room) return;
    head.room = room;
    this.changes.set(thing, this.now);
  }
}

/** From how far a name can show: in a fight nobody reads what lies about, nor who stands at the edge. */
function reachOf({ type }: ThingBase, rank: Rank, isFight: boolean): number {
  if (rank < Rank.other) return FAR;
  if (rank === Rank.crowd) return isFight ? 0 : FAR;
  if (rank === Rank.thing) return isFight ? 0 : NEAR;
  return isFight || type === ThingType.THING_MONSTER ? NEAR : FAR;
}

const placeOf = ({ thing, head }: Claim): Place => ({ thing, area: head.areaAt(Room.name) });

/** Of those who have a name, where there is room. One that shows stays to its end. */
function showCast({ thing, rank }: Claim, hasName: boolean, taken: Place[]): void {
  const bar = thing instanceof Thing ? thing.skillChargBar : undefined;
  if (!bar) return;
  const area = at(thing.node, CAST);
  bar.isSeen ||= rank <= Rank.chosen || (hasName && isFree(area, thing, taken));
  if (bar.isSeen) taken.push({ thing, area });
}
