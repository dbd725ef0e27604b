import { DIR } from '../../../../src/core/constants/codes.ts';
import { MsgId, type PartialAnswerBody } from '../../../../src/net/message-proto.ts';
import type { Point } from '../../../../src/world/geometry/thing-utils.ts';
import { bagsOf } from '../../items/bags.ts';
import { giveFound } from '../../items/dissolving.ts';
import { on } from '../../server/handlers.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { playedCharacters } from '../played-characters.ts';
import { Being } from './being.ts';
import { nextId } from './monsters.ts';

const GONE = addReason(10111, 'Somebody else was faster.');

/** Milliseconds after which dropped items and traps disappear. */
const ITEM_LIFETIME_MS = 60_000;
const TRAP_LIFETIME_MS = 10_000;
/** Milliseconds until a player with a full bag is told again that the bag is full. */
const FULL_NOTICE_INTERVAL_MS = 60_000;

/** Item on the ground, which only its owner can pick up. */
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

  override update(now: number): void {
    if (now > this.bornAt + ITEM_LIFETIME_MS) this.region.beings.delete(this);
  }

  describe(now: number): NonNullable<PartialAnswerBody<18>['list']>[number] {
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
    /** Id of the skill that has created the trap, with the skill's level. */
    private readonly skillId = '',
  ) {
    super(cell);
  }

  /** Removes the trap without telling the players, so that the trap's last effect is shown to its end. */
  override update(now: number): void {
    if (now > this.bornAt + TRAP_LIFETIME_MS) this.region.forget(this);
  }

  describe(now: number): NonNullable<PartialAnswerBody<26>['list']>[number] {
    const { id, tempId, ownerId, skillId } = this;
    return {
      id,
      tempId,
      ownerId,
      skillId,
      ...this.cellAt(now),
      dir: DIR.DIR_RIGHT,
      leftTime: this.bornAt + TRAP_LIFETIME_MS - now,
    };
  }
}

on(MsgId.C2S_55, ({ role }, { id }) => {
  const finder = playedCharacters.get(role);
  const item = finder?.syncWithPlayer(Date.now()) ? finder.region.find(id) : undefined;
  if (!finder || !(item instanceof GroundItem) || (item.ownerId && item.ownerId !== role.id)) refuse(GONE);
  bagsOf(role).change((draft) => giveFound(role, draft, item.tempId, item.count), 0, FULL_NOTICE_INTERVAL_MS);
  // The finder's client already shows the item flying to the character, so the finder isn't told that the item
  // disappears.
  finder.view.known.delete(item);
  item.region.sendToViewers(item, MsgId.S2C_28, { str: id });
  item.region.forget(item);
  return { id };
});
