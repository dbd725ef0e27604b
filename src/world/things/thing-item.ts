/*
 * Drops an item into the world, shows its icon and name, and requests the pickup. Loading starts a
 * straight move of the node together with a jump of the picture inside it, and sets timers for the
 * name and the request. The flight to the player is a separate step, which ends by removing the
 * entity.
 */
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { animate } from '../../engine/motion';
import { Node } from '../../engine/node';
import type { AssetHold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { findItem } from '../../ui/rewards/find-item';
import { ThingUtils } from '../geometry/thing-utils';
import { HeadItem } from '../heads/head-item';
import { PickManager } from './pick-manager';
import { ThingBase } from './thing-base';

const ICON_SIZE = 48;
/** Seconds for which an item falls, and then lies on the ground until its owner picks it up. */
const FALL_SECONDS = 0.5;
const PICK_UP_DELAY_SECONDS = 0.6;
const FALL_HEIGHT = 90;
const FLIGHT_SECONDS = 0.25;

/** An item on the ground. Its owner picks it up automatically. */
export class ThingItem extends ThingBase {
  /** Cell from which the item falls, such as that of a defeated monster. */
  origin = { x: 0, y: 0 };
  private readonly picture = new Node('picture');
  private readonly head = new HeadItem();
  private hold?: AssetHold;

  override onLoad(): void {
    const goal = ThingUtils.logicPos2PixesPos(this.logicX, this.logicY);
    this.node.position.copyFrom(ThingUtils.logicPos2PixesPos(this.origin.x, this.origin.y));
    // Ordered once, by the row where the item lands, so that its depth doesn't change during the
    // fall.
    this.home.scene.itemNode.setOrder(this.node, goal.y);
    this.node.addChild(this.picture);
    this.showIcon();
    animate(this.node).to(FALL_SECONDS, goal).start();
    // This adds to the straight move of the node: the picture is 90 px up after 0.25 s and back at
    // 0 after 0.5 s, when the node arrives.
    animate(this.picture)
      .to(FALL_SECONDS / 2, { y: -FALL_HEIGHT }, 'quadOut')
      .to(FALL_SECONDS / 2, { y: 0 }, 'quadIn')
      .start();
    const owner = this._netData.getString(NET_ATT.net_owner_id);
    const isOwn = !owner || owner === GlobalData.selfId;
    this.scheduleOnce(() => this.showName(), FALL_SECONDS);
    // An item without an owner counts as the player's own. The request follows 0.5 + 0.6 = 1.1 s
    // after loading.
    if (isOwn) this.scheduleOnce(() => PickManager.getInstance().pickUp(this.id), FALL_SECONDS + PICK_UP_DELAY_SECONDS);
  }

  override onDestroy(): void {
    this.hold?.release();
    // The head hangs on the scene's head layer and not on this node, so it has to be destroyed
    // separately.
    this.head.destroy();
  }

  /**
   * Undefined until the fall is over, because `showName` sets the data source.
   */
  override get mHead(): HeadItem | undefined {
    return this.head.dataSource && this.head;
  }

  /** Flies to the player who has picked up the item. */
  flyTo({ x, y }: { x: number; y: number }): void {
    this.head.visible = false;
    animate(this.node)
      .to(FLIGHT_SECONDS, { x, y: y - FALL_HEIGHT / 2, alpha: 0.4 }, 'quadIn')
      .call(() => this.home.remove(this.id))
      .start();
  }

  private showName(): void {
    const { x, y } = this.node;
    this.home.scene.headNode.addChild(this.head.node);
    this.home.scene.headNode.setOrder(this.head.node, y);
    this.head.dataSource = this._netData;
    this.head.setPos(x, y - ICON_SIZE);
  }

  private showIcon(): void {
    const item = findItem(this._netData.getString(NET_ATT.net_template_id));
    if (!item) return;
    const path = DownLoadUtils.getImgUrl(item.iconId, 'png', IMG_URL_TYPE.WUPING_ICON);
    this.hold = TextureCache.getInstance().loadIconImg(path, (_, texture) => {
      // Anchored at the bottom centre, so that the icon stands on the cell and the name, 48 px
      // higher, is at its top.
      const icon = new Sprite({ texture, anchor: { x: 0.5, y: 1 } });
      icon.setSize(ICON_SIZE);
      this.picture.addChild(icon);
    });
  }
}
