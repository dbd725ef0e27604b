import { NET_ATT } from '../../core/record/net-att';
import { ThingUtils } from '../geometry/thing-utils';
import { Thing } from './thing';

/** In pixels of the map: its place beside its owner, how far he may go ahead, and from where it jumps to him. */
const BESIDE = 80;
const LEASH = 150;
const FAR = 900;
/** Seconds until it looks again where its owner is. */
const LOOK = 0.15;
/** Faster than he, or it would never come up with him. */
const HASTE = 1.2;

/** A pet. It goes where its owner goes, without the server having to say so. */
export class ThingFollower extends Thing {
  private untilLook = 0;

  override onFrame(seconds: number): void {
    super.onFrame(seconds);
    this.untilLook -= seconds;
    if (this.untilLook > 0) return;
    this.untilLook = LOOK;
    this.follow();
  }

  private follow(): void {
    const owner = this.home.getThing(this._netData.getString(NET_ATT.net_owner_id));
    if (!owner || this.isDead() || !this.canMove()) return;
    const { x, y } = this.node;
    const distance = Math.hypot(owner.node.x - x, owner.node.y - y);
    // On the side from which it comes, so that it never walks through him.
    const px = owner.node.x + (x < owner.node.x ? -BESIDE : BESIDE);
    const py = owner.node.y;
    if (owner.isMoving()) {
      if (distance < (this.isMoving() ? BESIDE : LEASH)) return;
    } else if (Math.hypot(px - x, py - y) < 1 || (distance < LEASH && this.isWall(px, py))) return;
    if (distance > FAR) {
      this.setPositionByMove(px, py);
      this.doStand();
      return;
    }
    this._netData.setValue(NET_ATT.net_speed, owner.getData().getNumber(NET_ATT.net_speed) * HASTE);
    this.walkTo({ ...ThingUtils.pixesPos2LogicPos(px, py), px, py });
  }

  private isWall(px: number, py: number): boolean {
    const { x, y } = ThingUtils.pixesPos2LogicPos(px, py);
    return this.home.scene.map.getLogicBlock(x, y);
  }
}
