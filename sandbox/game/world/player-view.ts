import { type AnswerId, MsgId, type PartialAnswerBody } from '../../../src/net/message-proto.ts';
import { CELL_SIZE, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { describeBuffs } from '../combat/buffs.ts';
import { type Being, runGuarded } from './beings/being.ts';
import type { Character } from './beings/characters.ts';

interface Watcher extends Character {
  push<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void;
  pushAny(number: number, body: object): void;
}

/** Distance in pixels at which a being appears to a player, and the larger distance at which the being disappears. */
const APPEAR_DISTANCE = 20 * CELL_SIZE;
const DISAPPEAR_DISTANCE = 24 * CELL_SIZE;

/**
 * Messages that show a being to a player: for beings that were there before the player, and for beings that have just
 * appeared in the world.
 */
const SHOW_MESSAGES = {
  player: [MsgId.S2C_16, MsgId.S2C_16],
  creature: [MsgId.S2C_17, MsgId.S2C_46],
  item: [MsgId.S2C_18, MsgId.S2C_18],
  trap: [MsgId.S2C_26, MsgId.S2C_31],
} as const;

/** Whether a being doesn't stand in the middle of a cell, so that the exact position has to be sent. */
function isOffCellCentre({ x, y }: Point): boolean {
  const cell = ThingUtils.pixesPos2LogicPos(x, y);
  const middle = ThingUtils.logicPos2PixesPos(cell.x, cell.y);
  return middle.x !== x || middle.y !== y;
}

/** Beings that a player's client shows. Sends the player messages when beings appear or disappear. */
export class PlayerView {
  readonly known = new Set<Being>();
  private refreshedAt = 0;

  constructor(readonly watcher: Watcher) {}

  /** Whether the player sees this being. Players always see their own character. */
  shows(being: Being): boolean {
    return being === this.watcher || this.known.has(being);
  }

  /** Forgets all beings when the map changes. Beings on the new map count as having been there before the player. */
  clear(): void {
    this.known.clear();
    this.refreshedAt = Number.POSITIVE_INFINITY;
  }

  push<N extends AnswerId>(id: N, body: PartialAnswerBody<N>): void {
    this.watcher.push(id, body);
  }

  refresh(now: number): void {
    const gone = [...this.known].filter((being) => !this.isInRange(being, DISAPPEAR_DISTANCE, now));
    for (const being of gone) this.known.delete(being);
    if (gone.length) this.push(MsgId.S2C_21, { strs: gone.map(({ id }) => id) });

    const groups = new Map<number, Being[]>();
    for (const being of this.watcher.region.beings) {
      if (being === this.watcher || this.known.has(being) || !this.isInRange(being, APPEAR_DISTANCE, now)) continue;
      const message = SHOW_MESSAGES[being.kind][being.bornAt > this.refreshedAt ? 1 : 0];
      groups.set(message, [...(groups.get(message) ?? []), being]);
      this.known.add(being);
    }
    for (const [message, beings] of groups) this.show(message, beings, now);
    this.refreshedAt = now;
  }

  private show(message: number, beings: readonly Being[], now: number): void {
    const list: object[] = [];
    for (const being of beings) runGuarded(being, () => list.push(being.describe(now)));
    this.watcher.pushAny(message, message === MsgId.S2C_16 ? { players: list } : { list });
    const strs = beings.filter(({ isRiding }) => isRiding).map(({ id }) => id);
    if (strs.length) this.push(MsgId.S2C_686, { strs });
    for (const being of beings) {
      const buffs = describeBuffs(being, this.watcher, now);
      if (buffs.length) this.push(MsgId.S2C_112, { id: being.id, buffs });
      const { ahead } = being.path.splitAt(now);
      if (ahead.length > 1) this.push(MsgId.S2C_13, being.describeMove(ahead, now));
      else if (isOffCellCentre(ahead[0]!)) this.push(MsgId.S2C_14, being.describeMove(ahead, now));
    }
  }

  /** Shows the player the figure that replaces the own AFK character, with its path. */
  showStandIn(being: Being, now: number): void {
    this.known.add(being);
    const { ahead } = being.path.splitAt(now);
    this.push(ahead.length > 1 ? MsgId.S2C_13 : MsgId.S2C_14, being.describeMove(ahead, now));
  }

  private isInRange(being: Being, range: number, now: number): boolean {
    if (!this.watcher.region.beings.has(being) || being.isHidden(now, this.watcher)) return false;
    const [from, to] = [this.watcher.path.positionAt(now), being.path.positionAt(now)];
    return being.isLandmark || Math.hypot(to.x - from.x, to.y - from.y) <= range;
  }
}
