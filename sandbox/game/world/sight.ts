import { type AnswerGiven, type AnswerId, MsgId } from '../../../src/net/message-proto.ts';
import { CELL, type Point, ThingUtils } from '../../../src/world/geometry/thing-utils.ts';
import { describeBuffs } from '../combat/buffs.ts';
import { type Being, byItself } from './beings/being.ts';
import type { Character } from './beings/characters.ts';

interface Watcher extends Character {
  push<N extends AnswerId>(id: N, body: AnswerGiven<N>): void;
  tell(number: number, body: object): void;
}

/** Pixels: what comes nearer is seen, until it is farther away than that. */
const NEAR = 20 * CELL;
const FAR = 24 * CELL;

/** The messages that show something: when it comes into sight, and when it comes into the world. */
const SHOWN = {
  player: [MsgId.S2C_16, MsgId.S2C_16],
  creature: [MsgId.S2C_17, MsgId.S2C_46],
  item: [MsgId.S2C_18, MsgId.S2C_18],
  trap: [MsgId.S2C_26, MsgId.S2C_31],
} as const;

/** Whoever stands in the middle of his cell is there already. */
function isOffMiddle({ x, y }: Point): boolean {
  const cell = ThingUtils.pixesPos2LogicPos(x, y);
  const middle = ThingUtils.logicPos2PixesPos(cell.x, cell.y);
  return middle.x !== x || middle.y !== y;
}

/** What a player has been shown. */
export class Sight {
  readonly known = new Set<Being>();
  private lookedAt = 0;

  constructor(readonly watcher: Watcher) {}

  /** He also sees himself. */
  shows(being: Being): boolean {
    return being === this.watcher || this.known.has(being);
  }

  /** All that he finds next was there before him. */
  clear(): void {
    this.known.clear();
    this.lookedAt = Number.POSITIVE_INFINITY;
  }

  push<N extends AnswerId>(id: N, body: AnswerGiven<N>): void {
    this.watcher.push(id, body);
  }

  look(now: number): void {
    const gone = [...this.known].filter((being) => !this.sees(being, FAR, now));
    for (const being of gone) this.known.delete(being);
    if (gone.length) this.push(MsgId.S2C_21, { strs: gone.map(({ id }) => id) });

    const groups = new Map<number, Being[]>();
    for (const being of this.watcher.region.beings) {
      if (being === this.watcher || this.known.has(being) || !this.sees(being, NEAR, now)) continue;
      const message = SHOWN[being.kind][being.bornAt > this.lookedAt ? 1 : 0];
      groups.set(message, [...(groups.get(message) ?? []), being]);
      this.known.add(being);
    }
    for (const [message, beings] of groups) this.show(message, beings, now);
    this.lookedAt = now;
  }

  private show(message: number, beings: readonly Being[], now: number): void {
    const list: object[] = [];
    for (const being of beings) byItself(being, () => list.push(being.describe(now)));
    this.watcher.tell(message, message === MsgId.S2C_16 ? { players: list } : { list });
    const strs = beings.filter(({ isRiding }) => isRiding).map(({ id }) => id);
    if (strs.length) this.push(MsgId.S2C_686, { strs });
    for (const being of beings) {
      const buffs = describeBuffs(being, this.watcher, now);
      if (buffs.length) this.push(MsgId.S2C_112, { id: being.id, buffs });
      const { ahead } = being.way.splitAt(now);
      if (ahead.length > 1) this.push(MsgId.S2C_13, being.describeMove(ahead, now));
      else if (isOffMiddle(ahead[0]!)) this.push(MsgId.S2C_14, being.describeMove(ahead, now));
    }
  }

  /** Somebody else leads his own character: he knows him, and hears where he goes. */
  follow(being: Being, now: number): void {
    this.known.add(being);
    const { ahead } = being.way.splitAt(now);
    this.push(ahead.length > 1 ? MsgId.S2C_13 : MsgId.S2C_14, being.describeMove(ahead, now));
  }

  private sees(being: Being, range: number, now: number): boolean {
    if (!this.watcher.region.beings.has(being) || being.isHidden(now, this.watcher)) return false;
    const [from, to] = [this.watcher.way.placeAt(now), being.way.placeAt(now)];
    return being.isLandmark || Math.hypot(to.x - from.x, to.y - from.y) <= range;
  }
}
