import type { Place } from '../../characters/role.ts';
import { isFighter } from '../../combat/fighter.ts';
import { bring } from '../../dungeon/runs/outside.ts';
import { players } from '../../server/player.ts';
import { standingOn } from '../../world/beings/being.ts';
import type { AfkRecorder, Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import { regionOf } from '../../world/region.ts';
import type { Visitor } from '../../world/visitors.ts';
import { Challenger } from './challenger.ts';
import { Hunter } from './hunter.ts';

/** He goes on where the other one stands, in the same fight. Nobody notices, monsters neither. */
function changePlaces(from: Character, to: Character): void {
  const { region, fight, way, dir } = from;
  to.fight = fight;
  to.way = way;
  to.dir = dir;
  region.replace(from, to);
  for (const one of region.beings) {
    if (!isFighter(one)) continue;
    for (const feelings of [one.fight.harmBy, one.fight.grudges]) {
      const feeling = feelings.get(from);
      if (feeling === undefined) continue;
      feelings.delete(from);
      feelings.set(to, feeling);
    }
  }
}

/** Whoever is in the world in place of a player's character, as long as that one is left to himself. */
export class Deputy {
  /** Where he was left. */
  readonly spot: Place;
  body: Hunter | Challenger;

  constructor(
    private readonly visitor: Visitor,
    private readonly steward: AfkRecorder,
    now: number,
  ) {
    this.spot = { mapId: visitor.region.mapId, ...visitor.cellAt(now) };
    this.body = this.makeHunter();
    this.takeOver(visitor, this.body);
    visitor.sight.known.add(this.body);
  }

  get isAway(): boolean {
    return this.body.region.mapId !== this.spot.mapId;
  }

  /** Somebody looks at the map where he is. */
  get isSeen(): boolean {
    return this.body.region.sights.size > 0;
  }

  /** His player looks on. */
  get isWatched(): boolean {
    const { player } = this.visitor.role;
    return !!player && players.has(player);
  }

  /** His player has been brought to another map, where nobody leads him. */
  get isAstray(): boolean {
    return this.isWatched && this.visitor.role.place.mapId !== this.body.region.mapId;
  }

  challenge(findBoss: () => Monster | undefined, place?: Place): void {
    this.takeOver(this.body, new Challenger(this.visitor, this.body.region, findBoss));
    if (place) this.travel(place);
  }

  goHome(): void {
    if (this.body instanceof Hunter) return;
    const { isAway, spot } = this;
    this.takeOver(this.body, this.makeHunter());
    if (isAway) this.travel({ ...spot });
  }

  /** Where he is when his player comes back. */
  keepPlace(now: number): void {
    const { region } = this.body;
    this.visitor.role.place = { mapId: region.mapId, ...this.body.cellAt(now) };
  }

  giveBack(now: number): void {
    const { body, visitor, isAstray, isWatched } = this;
    visitor.standIn = undefined;
    if (isAstray) {
      body.region.beings.delete(body);
      visitor.region.add(visitor);
      return;
    }
    if (!body.isDead) {
      body.breakOff(now);
      body.halt(now);
    }
    if (!isWatched) this.keepPlace(now);
    changePlaces(body, visitor);
    visitor.sight.known.delete(visitor);
    visitor.moves.acceptNewPosition(true);
    visitor.attend(now);
  }

  private makeHunter(): Hunter {
    const { mapId, x, y } = this.spot;
    return new Hunter(this.visitor.role, { centre: { x, y }, radius: 5, rest: 4000 }, regionOf(mapId));
  }

  private takeOver(from: Character, to: Hunter | Challenger): void {
    changePlaces(from, to);
    to.steward = this.steward;
    this.body = to;
    this.visitor.standIn = to;
  }

  private travel(place: Place): void {
    const { body, visitor } = this;
    body.region.beings.delete(body);
    body.way = standingOn(place);
    regionOf(place.mapId).add(body);
    bring(visitor.role, place);
  }
}
