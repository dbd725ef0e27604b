import { type AnswerGiven, type AnswerId, MsgId } from '../../src/net/message-proto.ts';
import { type Player, players } from './player.ts';
import type { Role } from './role.ts';
import { standingOn } from './world-being.ts';
import { Character } from './world-characters.ts';
import { findPlacing, hasResumed, type Place, reportPlace } from './world-places.ts';
import { type Region, regionOf } from './world-region.ts';
import { Sight } from './world-sight.ts';
import { Steps } from './world-steps.ts';

/** A character whom somebody plays. */
export class Visitor extends Character {
  readonly sight = new Sight(this);
  readonly steps = new Steps(this);
  /** The connection with which he is in the world. */
  private player?: Player;
  private placing?: Place;
  private reported = '';

  push<N extends AnswerId>(id: N, body: AnswerGiven<N>): void {
    this.player?.push(id, body);
  }

  /** A message of which nobody knows before which one it is. */
  tell(number: number, body: object): void {
    this.player?.tell(number, body);
  }

  override clockAt(now: number): number {
    return this.steps.clockAt(now);
  }

  /** He can see now: whatever stands around is new to him. */
  open(player: Player): void {
    const { mapId, mapX: x, mapY: y } = this.role.record;
    if (player !== this.player) this.put({ mapId, x, y });
    this.player = player;
    this.sight.clear();
  }

  /** Follows what has happened to him elsewhere. Tells whether he is in the world. */
  attend(now: number): boolean {
    const { player } = this.role;
    const isConnected = player && players.has(player) && player.role === this.role;
    if (!isConnected || (player !== this.player && !hasResumed(player))) return this.leave(now);
    if (player !== this.player) this.join(this.region);
    this.player = player;
    const placing = findPlacing(player);
    if (placing && placing !== this.placing) this.put(placing);
    this.placing = placing;
    this.report(now);
    return true;
  }

  private leave(now: number): false {
    this.way = this.way.haltAt(now);
    this.quit();
    return false;
  }

  private put({ mapId, x, y }: Place): void {
    const region = regionOf(mapId);
    this.way = standingOn({ x, y });
    this.steps.forget();
    if (region.beings.has(this)) region.tell(this, MsgId.S2C_19, { id: this.id, x, y });
    else this.join(region);
  }

  private join(region: Region): void {
    if (this.region) this.quit();
    region.add(this);
    region.sights.add(this.sight);
    this.sight.clear();
  }

  private quit(): void {
    this.region.beings.delete(this);
    this.region.sights.delete(this.sight);
  }

  private report(now: number): void {
    const place = { mapId: this.region.mapId, ...this.cellAt(now) };
    const text = Object.values(place).join();
    if (text !== this.reported) reportPlace(this.role, place);
    this.reported = text;
  }
}

/** All who have been in the world, by their characters. */
export const visitors = new Map<Role, Visitor>();
