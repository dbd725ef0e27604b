/*
 * Keeps dropped items and traps on a map for a limited time and lets players pick the items up.
 * Both kinds compare the time given to live with their bornAt and take themselves out of their
 * region. A pick-up request looks for the item in the player's region, fills the bag and then
 * removes the item.
 */
import { DIR } from '../../../../src/core/constants/codes.ts';
import { type AnswerGiven, MsgId } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { bagsOf } from '../../items/bags.ts';
import { find } from '../../items/dissolving.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { visitors } from '../visitors.ts';
import { Being } from './being.ts';
import { nextId } from './monsters.ts';

const GONE = addReason(10111, 'Somebody else was faster.');

/** Milliseconds that they last. */
const ITEM = 60_000;
const TRAP = 10_000;
/** Whoever hunts on with a full bag has read that: milliseconds until he is told again. */
const SILENCE = 60_000;

export class GroundItem extends Being {
  readonly kind = 'item';
  readonly id = nextId('i');

  constructor(
    readonly tempId: string,
    readonly ownerId: string,
    private readonly from: Point,
    cell: Point,
    readonly count = 1,
  ) {
    super(cell);
  }

  override live(now: number): void {
    // An item born at 1,000 still lies there at 61,000 and goes with the first call after that.
    if (now > this.bornAt + ITEM) this.region.beings.delete(this);
  }

  describe(now: number): NonNullable<AnswerGiven<18>['list']>[number] {
    const { id, tempId, ownerId, from, count } = this;
    return { id, tempId, ownerId, count, ...this.cellAt(now), fromX: from.x, fromY: from.y };
  }
}

export class Trap extends Being {
  readonly kind = 'trap';
  readonly id = nextId('t');

  constructor(
    private readonly tempId: string,
    private readonly ownerId: string,
    cell: Point,
    /** What has laid it, with its level. */
    private readonly skillId = '',
  ) {
    super(cell);
  }

  /** Its last effect plays on, so nobody is told to take it away. */
  override live(now: number): void {
    if (now > this.bornAt + TRAP) this.region.forget(this);
  }

  describe(now: number): NonNullable<AnswerGiven<26>['list']>[number] {
    const { id, tempId, ownerId, skillId } = this;
    // leftTime is what remains at this moment: a trap born at 1,000 and described at 4,000 has
    // 7,000 left.
    return {
      id,
      tempId,
      ownerId,
      skillId,
      ...this.cellAt(now),
      dir: DIR.DIR_RIGHT,
      leftTime: this.bornAt + TRAP - now,
    };
  }
}

on(MsgId.C2S_55, ({ role }, { id }) => {
  const finder = visitors.get(role);
  const item = finder?.attend(Date.now()) ? finder.region.find(id) : undefined;
  // An item without an owner is open to everybody. An id that belongs to a trap or to nothing gets
  // the same refusal as another player's item.
  if (!finder || !(item instanceof GroundItem) || (item.ownerId && item.ownerId !== role.id)) refuse(GONE);
  // The bag comes first: if this throws, the item stays on the ground.
  bagsOf(role).change((draft) => find(role, draft, item.tempId, item.count), 0, SILENCE);
  // To him it comes flying.
  finder.sight.known.delete(item);
  item.region.tell(item, MsgId.S2C_28, { str: id });
  item.region.forget(item);
  return { id };
});
