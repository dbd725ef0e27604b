import { ThingType } from '../../core/constants/codes';
import type { Point } from '../geometry/thing-utils';
import { worldServices } from '../services';
import { type Head, PlateDetail } from './head';
import { isOwnPartner } from './relations';
import { Thing } from './thing';
import type { Area, ThingBase } from './thing-base';

/**
 * Distance in pixels up to which the names of monsters and items are shown. In a fight it applies to most other names
 * too, and items have none.
 */
const MAX_NAME_DISTANCE = 150;
/**
 * Pixels by which another entity must be nearer to take the place of a name that is shown. Otherwise both would
 * alternate.
 */
const MIN_LEAD_DISTANCE = 40;
/** Additional room in pixels that a hidden part needs to appear again. */
const REAPPEAR_MARGIN = 8;
/** Minimum seconds for which a part stays shown or hidden. */
const MIN_SECONDS_BETWEEN_CHANGES = 1;
/** Seconds for which an attacker of the player is more important than others. */
const ATTACKER_PRIORITY_SECONDS = 4;

/** Areas that are kept free, relative to the feet: the player's own body, and the bar of a cast. */
const BODY_AREA: Area = { x: -30, y: -90, width: 60, height: 90 };
const CAST_BAR_AREA: Area = { x: -96, y: 12, width: 170, height: 40 };

/** Importance of names, the highest first. In a raid, members of other teams are only a crowd. */
const NamePriority = {
  own: 0,
  chosen: 1,
  fixed: 2,
  striker: 3,
  known: 4,
  other: 5,
  crowd: 6,
  pet: 7,
  thing: 8,
} as const;
type NamePriority = (typeof NamePriority)[keyof typeof NamePriority];
/** A distance in pixels greater than any on the screen. */
const UNLIMITED_DISTANCE = 10_000;

interface PlateCandidate {
  thing: ThingBase;
  head: Head;
  rank: NamePriority;
  /** Names with a lower weight get room first. */
  weight: number;
  isFar: boolean;
}

/** An area of the map that is covered already, and the entity that covers it. */
interface CoveredArea {
  area: Area;
  thing: ThingBase;
}

const overlaps = (a: Area, b: Area): boolean =>
  a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Whether an area is free. What the same entity covers doesn't count. */
const isFree = (area: Area, thing: ThingBase, taken: readonly CoveredArea[]): boolean =>
  !taken.some((place) => place.thing !== thing && overlaps(area, place.area));

const moveArea = ({ x, y }: Point, area: Area): Area => ({ ...area, x: x + area.x, y: y + area.y });

const growArea = ({ x, y, width, height }: Area, by: number): Area => ({
  x: x - by,
  y: y - by,
  width: width + 2 * by,
  height: height + 2 * by,
});

/**
 * Decides what each name plate shows, so that names don't overlap. Less important ones are hidden: first titles, guilds
 * and badges, then names and the bars of casts. Health bars stay, except for the crowd in a raid.
 */
export class NamePlateUpdater {
  /** Time of the latest change of each plate. */
  private readonly changeTimes = new WeakMap<ThingBase, number>();
  /** Time of the latest attack on the player by each entity. */
  private readonly attackTimes = new WeakMap<ThingBase, number>();
  private now = 0;

  /** Updates all plates. Called several times a second. `now`: time in seconds. */
  updatePlates(things: readonly ThingBase[], own: Thing | undefined, now: number): void {
    this.now = now;
    const claims = this.findCandidates(things, own);
    const taken = claims.filter(({ rank }) => rank <= NamePriority.fixed).map(nameArea);
    if (own) taken.push({ thing: own, area: moveArea(own.node, BODY_AREA) });
    const named = claims.filter((claim) => {
      const hasName = claim.rank <= NamePriority.fixed || this.hasRoom(claim, PlateDetail.name, taken);
      if (!hasName) this.setDetail(claim, claim.rank === NamePriority.crowd ? PlateDetail.none : PlateDetail.bars);
      else if (claim.rank > NamePriority.fixed) taken.push(nameArea(claim));
      showCastBar(claim, hasName, taken);
      return hasName;
    });
    for (const claim of named) {
      const hasAll = this.hasRoom(claim, PlateDetail.all, taken);
      this.setDetail(claim, hasAll ? PlateDetail.all : PlateDetail.name);
      if (hasAll) taken.push({ thing: claim.thing, area: claim.head.areaAt(PlateDetail.all) });
    }
  }

  private findCandidates(things: readonly ThingBase[], own?: Thing): PlateCandidate[] {
    const claims: PlateCandidate[] = [];
    // The fight goes on around a player who has died in a raid.
    const isFight = !!own && (own.IsCombat || (own.isDead() && !!worldServices.ownRaidTeam()));
    for (const thing of things) {
      const head = thing.mHead;
      if (!head?.visible || head.node.culled) continue;
      const rank = this.rankOf(thing, head, own);
      const distance = own ? Math.hypot(thing.node.x - own.node.x, thing.node.y - own.node.y) : 0;
      const seen = distance - (head.detail > PlateDetail.bars ? MIN_LEAD_DISTANCE : 0);
      const isFar = distance > maxNameDistance(thing, rank, isFight);
      claims.push({ thing, head, rank, isFar, weight: rank * UNLIMITED_DISTANCE + seen });
    }
    return claims.sort((a, b) => a.weight - b.weight);
  }

  private rankOf(thing: ThingBase, head: Head, own?: Thing): NamePriority {
    const { id, type } = thing;
    if (thing.isOwn) return NamePriority.own;
    if (head.isSelected) return NamePriority.chosen;
    if (!head.canHideName || id === worldServices.flagBearer()) return NamePriority.fixed;
    if (type === ThingType.THING_ITEM) return NamePriority.thing;
    const team = worldServices.ownRaidTeam();
    if (team && type === ThingType.THING_USER && !team.has(id)) return NamePriority.crowd;
    if (own && thing instanceof Thing && thing.cast.isAimedAt(own.node)) this.attackTimes.set(thing, this.now);
    if (this.now - (this.attackTimes.get(thing) ?? -ATTACKER_PRIORITY_SECONDS) < ATTACKER_PRIORITY_SECONDS)
      return NamePriority.striker;
    if (type === ThingType.THING_FOLLOWER) return NamePriority.pet;
    const isKnown = type === ThingType.THING_NPC || team?.has(id);
    return isKnown || isOwnPartner(thing.getData()) ? NamePriority.known : NamePriority.other;
  }

  private hasRoom({ thing, head, isFar }: PlateCandidate, detail: PlateDetail, taken: readonly CoveredArea[]): boolean {
    const isShown = head.detail >= detail;
    if (this.now - (this.changeTimes.get(thing) ?? -MIN_SECONDS_BETWEEN_CHANGES) < MIN_SECONDS_BETWEEN_CHANGES)
      return isShown;
    return !isFar && isFree(growArea(head.areaAt(detail), isShown ? 0 : REAPPEAR_MARGIN), thing, taken);
  }

  private setDetail({ thing, head }: PlateCandidate, detail: PlateDetail): void {
    if (head.detail === detail) return;
    head.detail = detail;
    this.changeTimes.set(thing, this.now);
  }
}

/** Distance from which a name can be shown. In a fight, names of items and of distant entities are hidden. */
function maxNameDistance({ type }: ThingBase, rank: NamePriority, isFight: boolean): number {
  if (rank < NamePriority.other) return UNLIMITED_DISTANCE;
  if (rank === NamePriority.crowd) return isFight ? 0 : UNLIMITED_DISTANCE;
  if (rank === NamePriority.thing) return isFight ? 0 : MAX_NAME_DISTANCE;
  return isFight || type === ThingType.THING_MONSTER ? MAX_NAME_DISTANCE : UNLIMITED_DISTANCE;
}

const nameArea = ({ thing, head }: PlateCandidate): CoveredArea => ({ thing, area: head.areaAt(PlateDetail.name) });

/** Shows the bar of a cast, for entities with a name, if there is room. A visible bar stays until the cast ends. */
function showCastBar({ thing, rank }: PlateCandidate, hasName: boolean, taken: CoveredArea[]): void {
  const bar = thing instanceof Thing ? thing.skillChargBar : undefined;
  if (!bar) return;
  const area = moveArea(thing.node, CAST_BAR_AREA);
  bar.isSeen ||= rank <= NamePriority.chosen || (hasName && isFree(area, thing, taken));
  if (bar.isSeen) taken.push({ thing, area });
}
