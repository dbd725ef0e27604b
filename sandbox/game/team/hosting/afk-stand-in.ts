import type { Place } from '../../characters/role.ts';
import { isFighter } from '../../combat/fighter.ts';
import { moveTo } from '../../dungeon/runs/outside.ts';
import { players } from '../../server/player.ts';
import { standingPathAt } from '../../world/beings/being.ts';
import type { AfkRecorder, Character } from '../../world/beings/characters.ts';
import type { Monster } from '../../world/beings/monsters.ts';
import type { PlayedCharacter } from '../../world/played-characters.ts';
import { regionOf } from '../../world/region.ts';
import { AfkBossFighter } from './afk-boss-fighter.ts';
import { AfkHunter } from './hunter.ts';

/**
 * Replaces a character's figure on the map by another one in the same fight. Players don't notice the change, and
 * monsters keep their targets.
 */
function replaceFigure(from: Character, to: Character): void {
  const { region, fight, path: way, dir } = from;
  to.fight = fight;
  to.path = way;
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

/** Controls the figure that replaces an AFK character on the map. */
export class AfkStandIn {
  /** Position where the player has left the character. */
  readonly startPlace: Place;
  figure: AfkHunter | AfkBossFighter;

  constructor(
    private readonly visitor: PlayedCharacter,
    private readonly steward: AfkRecorder,
    now: number,
  ) {
    this.startPlace = { mapId: visitor.region.mapId, ...visitor.cellAt(now) };
    this.figure = this.makeHunter();
    this.replaceBy(visitor, this.figure);
    visitor.view.known.add(this.figure);
  }

  get isAway(): boolean {
    return this.figure.region.mapId !== this.startPlace.mapId;
  }

  /** Whether a player is on the same map. */
  get isSeen(): boolean {
    return this.figure.region.views.size > 0;
  }

  /** Whether the character's own player is online and watches the character. */
  get isWatched(): boolean {
    const { player } = this.visitor.role;
    return !!player && players.has(player);
  }

  /** Whether the player was moved to another map, where the character can't stay AFK. */
  get isAstray(): boolean {
    return this.isWatched && this.visitor.role.place.mapId !== this.figure.region.mapId;
  }

  fightBoss(findBoss: () => Monster | undefined, place?: Place): void {
    this.replaceBy(this.figure, new AfkBossFighter(this.visitor, this.figure.region, findBoss));
    if (place) this.moveTo(place);
  }

  returnToStart(): void {
    if (this.figure instanceof AfkHunter) return;
    const { isAway, startPlace: spot } = this;
    this.replaceBy(this.figure, this.makeHunter());
    if (isAway) this.moveTo({ ...spot });
  }

  /** Stores the figure's position as the character's position, for the moment when the player comes back. */
  savePosition(now: number): void {
    const { region } = this.figure;
    this.visitor.role.place = { mapId: region.mapId, ...this.figure.cellAt(now) };
  }

  endStandIn(now: number): void {
    const { figure: body, visitor, isAstray, isWatched } = this;
    visitor.standIn = undefined;
    if (isAstray) {
      body.region.beings.delete(body);
      visitor.region.add(visitor);
      return;
    }
    if (!body.isDead) {
      body.interruptCast(now);
      body.halt(now);
    }
    if (!isWatched) this.savePosition(now);
    replaceFigure(body, visitor);
    visitor.view.known.delete(visitor);
    visitor.moves.acceptNewPosition(true);
    visitor.syncWithPlayer(now);
  }

  private makeHunter(): AfkHunter {
    const { mapId, x, y } = this.startPlace;
    return new AfkHunter(this.visitor.role, { centre: { x, y }, radius: 5, rest: 4000 }, regionOf(mapId));
  }

  private replaceBy(from: Character, to: AfkHunter | AfkBossFighter): void {
    replaceFigure(from, to);
    to.afkRecorder = this.steward;
    this.figure = to;
    this.visitor.standIn = to;
  }

  private moveTo(place: Place): void {
    const { figure: body, visitor } = this;
    body.region.beings.delete(body);
    body.path = standingPathAt(place);
    regionOf(place.mapId).add(body);
    moveTo(visitor.role, place);
  }
}
