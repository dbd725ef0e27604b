import { NET_ATT } from '../../core/record/net-att';
import { ThingUtils } from '../geometry/thing-utils';
import { Thing } from './thing';

/**
 * Distances in pixels of the map: from a pet to its owner when it stands beside him, from which it follows, and from
 * which it jumps to him.
 */
const DISTANCE_BESIDE_OWNER = 80;
const START_FOLLOWING_DISTANCE = 150;
const JUMP_TO_OWNER_DISTANCE = 900;
/** Seconds between two checks where the owner is. */
const OWNER_CHECK_SECONDS = 0.15;
/** Speed of the pet compared with its owner's. It has to be faster to catch up. */
const PET_SPEED_FACTOR = 1.2;

/** A pet. It follows its owner without messages from the server. */
export class ThingFollower extends Thing {
  private untilCheck = 0;

  override onFrame(seconds: number): void {
    super.onFrame(seconds);
    this.untilCheck -= seconds;
    if (this.untilCheck > 0) return;
    this.untilCheck = OWNER_CHECK_SECONDS;
    this.follow();
  }

  private follow(): void {
    const owner = this.home.getThing(this._netData.getString(NET_ATT.net_owner_id));
    if (!owner || this.isDead() || !this.canMove()) return;
    const { x, y } = this.node;
    const distance = Math.hypot(owner.node.x - x, owner.node.y - y);
    // The pet stays on the side from which it comes, so that it never walks through its owner.
    const px = owner.node.x + (x < owner.node.x ? -DISTANCE_BESIDE_OWNER : DISTANCE_BESIDE_OWNER);
    const py = owner.node.y;
    if (owner.isMoving()) {
      if (distance < (this.isMoving() ? DISTANCE_BESIDE_OWNER : START_FOLLOWING_DISTANCE)) return;
    } else if (Math.hypot(px - x, py - y) < 1 || (distance < START_FOLLOWING_DISTANCE && this.isWall(px, py))) return;
    if (distance > JUMP_TO_OWNER_DISTANCE) {
      this.setPositionByMove(px, py);
      this.doStand();
      return;
    }
    this._netData.setValue(NET_ATT.net_speed, owner.getData().getNumber(NET_ATT.net_speed) * PET_SPEED_FACTOR);
    this.walkTo({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py });
  }

  private isWall(px: number, py: number): boolean {
    const { x, y } = ThingUtils.pixesPos2LogicPos(px, py);
    return this.home.scene.map.getLogicBlock(x, y);
  }
}
