import { type AnswerGiven, type AnswerId, MsgId } from '../../../src/net/message-proto.ts';
import { moments } from '../characters/moments.ts';
import type { Place, Role } from '../characters/role.ts';
import { describeBuffs } from '../combat/buffs.ts';
import { casterOf } from '../combat/caster.ts';
import { Death } from '../combat/death.ts';
import { tellFigures } from '../combat/figures.ts';
import { skillbookOf } from '../combat/skillbook.ts';
import { svrTime } from '../server/clock.ts';
import { type Player, players } from '../server/player.ts';
import { standingOn } from './beings/being.ts';
import { Character } from './beings/characters.ts';
import { type Region, regionOf } from './region.ts';
import { Sight } from './sight.ts';
import { Steps } from './steps.ts';

/** Milliseconds after which somebody has left for good. */
const PATIENCE = 60_000;

/** A character whom somebody plays. */
export class Visitor extends Character {
  readonly sight = new Sight(this);
  readonly steps = new Steps(this);
  readonly death = new Death(this);
  /** The connection with which he is in the world. */
  private player?: Player;
  /** Where he has walked. When his character is elsewhere, somebody has put him there. */
  private place?: Place;
  private awaySince?: number;
  /** Who leads his character in his place. He only looks on then. */
  standIn?: Character;

  constructor(role: Role) {
    super(role, role.place);
  }

  /** As whom others see him. */
  get figure(): Character {
    return this.standIn ?? this;
  }

  push<N extends AnswerId>(id: N, body: AnswerGiven<N>): void {
    this.player?.push(id, body);
  }

  /** A message of which nobody knows before which one it is. */
  tell(number: number, body: object): void {
    this.player?.tell(number, body);
  }

  willRise(now: number): boolean {
    return this.death.willRise(now);
  }

  override clockAt(now: number): number {
    return this.steps.clockAt(now);
  }

  override live(now: number): void {
    super.live(now);
    this.death.live(now);
    casterOf(this).live(now);
    tellFigures(this, now);
    this.learn(now);
    moments.lives.tell(this.role, svrTime());
  }

  /** Another level or page of talents brings other skills, and talents make others of those that he has. */
  learn(now: number): void {
    const book = skillbookOf(this.role);
    const { learned, lost } = book.study();
    for (const id of learned) this.push(MsgId.S2C_181, book.describe(id, now));
    const areOthers = learned.length + lost.length > 0;
    if (book.hasChanged() || areOthers) this.push(MsgId.S2C_193, { list: book.describeAll(now) });
    if (areOthers) this.push(MsgId.S2C_188, { list: book.describeSlots() });
  }

  /** Follows what has happened to him elsewhere. Tells whether he is in the world. */
  attend(now: number): boolean {
    const { player, place } = this.role;
    const isHere = player?.canSee && players.has(player) && player.role === this.role;
    if (!isHere || player !== this.player) this.leave(now);
    this.takeLeave(!!isHere, now);
    if (!isHere) return false;
    this.player = player;
    if (place !== this.place) this.put(place);
    if (this.standIn) this.way = this.standIn.way;
    const { isAnew } = this.steps;
    this.place = this.role.place = { mapId: this.region.mapId, ...this.cellAt(now), ...(isAnew && { anew: 1 }) };
    return true;
  }

  /** Whoever has lost his connection is mostly back soon. */
  private takeLeave(isHere: boolean, now: number): void {
    if (isHere) this.awaySince = undefined;
    else if (this.awaySince === undefined) {
      this.awaySince = now;
      moments.leaves.tell(this.role);
    } else if (now - this.awaySince > PATIENCE) {
      this.awaySince = Number.POSITIVE_INFINITY;
      moments.isGone.tell(this.role);
    }
  }

  private leave(now: number): void {
    this.way = this.way.haltAt(now);
    this.place = undefined;
    this.quit();
  }

  private put({ mapId, x, y }: Place): void {
    const region = regionOf(mapId, this.role);
    this.way = standingOn({ x, y });
    const isElsewhere = region !== this.region;
    if (isElsewhere && mapId === this.region?.mapId) this.steps.startOver({ x, y }, Date.now());
    else this.steps.forget(isElsewhere);
    if (region.beings.has(this)) region.tell(this, MsgId.S2C_19, { id: this.id, x, y });
    else this.join(region);
  }

  private join(region: Region): void {
    this.quit();
    this.region = region;
    if (!this.standIn) region.add(this);
    region.sights.add(this.sight);
    this.sight.clear();
    if (this.standIn) this.sight.follow(this.standIn, Date.now());
    if (this.isRiding) this.push(MsgId.S2C_686, { strs: [this.id] });
    const buffs = describeBuffs(this, this, Date.now());
    if (buffs.length) this.push(MsgId.S2C_112, { id: this.id, buffs });
  }

  private quit(): void {
    this.region?.beings.delete(this);
    this.region?.sights.delete(this.sight);
  }
}

/** All who have been in the world, by their characters. */
export const visitors = new Map<Role, Visitor>();

/** How somebody looks, whether he plays now or not. */
export const seenOf = (role: Role) => (visitors.get(role) ?? new Character(role, role.place)).describe(Date.now());
