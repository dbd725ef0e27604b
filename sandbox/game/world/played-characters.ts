import { type AnswerId, MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { characterEvents } from '../characters/events.ts';
import type { Place, Role } from '../characters/role.ts';
import { describeBuffs } from '../combat/buffs.ts';
import { casterOf } from '../combat/caster.ts';
import { Death } from '../combat/death.ts';
import { skillbookOf } from '../combat/skillbook.ts';
import { sendStatistics } from '../combat/statistics.ts';
import { svrTime } from '../server/clock.ts';
import { type Player, players } from '../server/player.ts';
import { standingPathAt } from './beings/being.ts';
import { Character } from './beings/characters.ts';
import { MoveValidator } from './move-validator.ts';
import { PlayerView } from './player-view.ts';
import { type Region, regionOf } from './region.ts';

/** Milliseconds after a lost connection after which other modules treat the player as gone. */
const RECONNECT_MS = 60_000;

/** Character whom a player plays. */
export class PlayedCharacter extends Character {
  readonly view = new PlayerView(this);
  readonly moves = new MoveValidator(this);
  readonly death = new Death(this);
  /** Connection of the player who plays the character now; undefined while the player is offline. */
  private player?: Player;
  /** Position at the last step. If the position in `role` differs, something else has moved the character since. */
  private place?: Place;
  private awaySince?: number;
  /** Figure that the server moves in place of this character, while the player only watches. */
  standIn?: Character;

  constructor(role: Role) {
    super(role, role.place);
  }

  /** Figure that other players see: this character, or the figure that replaces the character. */
  get visibleCharacter(): Character {
    return this.standIn ?? this;
  }

  push<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void {
    this.player?.push(id, body);
  }

  /** Same as `push`, for any message number. */
  pushAny(number: number, body: object): void {
    this.player?.pushAny(number, body);
  }

  willGetUp(now: number): boolean {
    return this.death.willGetUp(now);
  }

  override reportedTime(now: number): number {
    return this.moves.clockAt(now);
  }

  override update(now: number): void {
    super.update(now);
    this.death.live(now);
    casterOf(this).live(now);
    sendStatistics(this, now);
    this.updateSkills(now);
    characterEvents.ticks.tell(this.role, svrTime());
  }

  /** Sends the player skills that were gained, lost or changed since the last step, by a new level or by talents. */
  updateSkills(now: number): void {
    const book = skillbookOf(this.role);
    const { learned, lost } = book.updateSkills();
    for (const id of learned) this.push(MsgId.S2C_181, book.describe(id, now));
    const areOthers = learned.length + lost.length > 0;
    if (book.hasChanged() || areOthers) this.push(MsgId.S2C_193, { list: book.describeAll(now) });
    if (areOthers) this.push(MsgId.S2C_188, { list: book.describeSlots() });
  }

  /**
   * Updates the character after changes of the connection or the position. Returns whether the character is in the
   * world.
   */
  syncWithPlayer(now: number): boolean {
    const { player, place } = this.role;
    const isHere = player?.showsCharacter && players.has(player) && player.role === this.role;
    if (!isHere || player !== this.player) this.goOffline(now);
    this.trackAbsence(!!isHere, now);
    if (!isHere) return false;
    this.player = player;
    if (place !== this.place) this.placeOnMap(place);
    if (this.standIn) this.path = this.standIn.path;
    const { isMapRestarted: isAnew } = this.moves;
    this.place = this.role.place = { mapId: this.region.mapId, ...this.cellAt(now), ...(isAnew && { anew: 1 }) };
    return true;
  }

  /**
   * Notifies other modules when the player leaves, and again when the player has stayed away for a while. Most players
   * are back soon after a lost connection.
   */
  private trackAbsence(isHere: boolean, now: number): void {
    if (isHere) this.awaySince = undefined;
    else if (this.awaySince === undefined) {
      this.awaySince = now;
      characterEvents.leaves.tell(this.role);
    } else if (now - this.awaySince > RECONNECT_MS) {
      this.awaySince = Number.POSITIVE_INFINITY;
      characterEvents.staysAway.tell(this.role);
    }
  }

  private goOffline(now: number): void {
    this.path = this.path.haltAt(now);
    this.place = undefined;
    this.leaveRegion();
  }

  private placeOnMap({ mapId, x, y }: Place): void {
    const region = regionOf(mapId, this.role);
    this.path = standingPathAt({ x, y });
    const isElsewhere = region !== this.region;
    if (isElsewhere && mapId === this.region?.mapId) this.moves.restartMap({ x, y }, Date.now());
    else this.moves.acceptNewPosition(isElsewhere);
    if (region.beings.has(this)) region.sendToViewers(this, MsgId.S2C_19, { id: this.id, x, y });
    else this.joinRegion(region);
  }

  private joinRegion(region: Region): void {
    this.leaveRegion();
    this.region = region;
    if (!this.standIn) region.add(this);
    region.views.add(this.view);
    this.view.clear();
    if (this.standIn) this.view.showStandIn(this.standIn, Date.now());
    if (this.isRiding) this.push(MsgId.S2C_686, { strs: [this.id] });
    const buffs = describeBuffs(this, this, Date.now());
    if (buffs.length) this.push(MsgId.S2C_112, { id: this.id, buffs });
  }

  private leaveRegion(): void {
    this.region?.beings.delete(this);
    this.region?.views.delete(this.view);
  }
}

/** Characters whom players have played since the server started. */
export const playedCharacters = new Map<Role, PlayedCharacter>();

/** Describes a character for other players, also while the character is offline. */
export const describeRole = (role: Role) =>
  (playedCharacters.get(role) ?? new Character(role, role.place)).describe(Date.now());
