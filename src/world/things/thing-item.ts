import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { TextureCache } from '../../core/content/texture-cache';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { move } from '../../engine/motion';
import { Node } from '../../engine/node';
import type { Hold } from '../../engine/pictures/assets';
import { Sprite } from '../../engine/pictures/sprite';
import { findItem } from '../../ui/rewards/find-item';
import { ThingUtils } from '../geometry/thing-utils';
import { HeadItem } from '../heads/head-item';
import { PickManager } from './pick-manager';
import { ThingBase } from './thing-base';

const ICON = 48;
/** Seconds of its fall, and then until the player takes what is his. */
const FALL = 0.5;
const REST = 0.6;
const HEIGHT = 90;
const FLIGHT = 0.25;

/** Something that lies on the ground for whoever it belongs to. */
export class ThingItem extends ThingBase {
  /** The cell from which it falls. */
  origin = { x: 0, y: 0 };
  private readonly picture = new Node('picture');
  private readonly head = new HeadItem();
  private hold?: Hold;

  override onLoad(): void {
    const goal = ThingUtils.logicPos2PixesPos(this.logicX, this.logicY);
    this.node.position.copyFrom(ThingUtils.logicPos2PixesPos(this.origin.x, this.origin.y));
    this.home.scene.itemNode.setOrder(this.node, goal.y);
    this.node.addChild(this.picture);
    this.showIcon();
    move(this.node).to(FALL, goal).start();
    move(this.picture)
      .to(FALL / 2, { y: -HEIGHT }, 'quadOut')
      .to(FALL / 2, { y: 0 }, 'quadIn')
      .start();
    const owner = this._netData.getString(NET_ATT.net_owner_id);
    const isOwn = !owner || owner === GlobalData.selfId;
    this.scheduleOnce(() => this.showName(), FALL);
    if (isOwn) this.scheduleOnce(() => PickManager.getInstance().pick(this.id), FALL + REST);
  }

  override onDestroy(): void {
    this.hold?.release();
    this.head.destroy();
  }

  override get mHead(): HeadItem | undefined {
    return this.head.dataSource && this.head;
  }

  /** Somebody has taken it: it flies to him. */
  flyTo({ x, y }: { x: number; y: number }): void {
    this.head.visible = false;
    move(this.node)
      .to(FLIGHT, { x, y: y - HEIGHT / 2, alpha: 0.4 }, 'quadIn')
      .call(() => this.home.remove(this.id))
      .start();
  }

  private showName(): void {
    const { x, y } = this.node;
    this.home.scene.headNode.addChild(this.head.node);
    this.home.scene.headNode.setOrder(this.head.node, y);
    this.head.dataSource = this._netData;
    this.head.setPos(x, y - ICON);
  }

  private showIcon(): void {
    const item = findItem(this._netData.getString(NET_ATT.net_template_id));
    if (!item) return;
    const path = DownLoadUtils.getImgUrl(item.iconId, 'png', IMG_URL_TYPE.WUPING_ICON);
    this.hold = TextureCache.getInstance().loadIconImg(path, (_, texture) => {
      const icon = new Sprite({ texture, anchor: { x: 0.5, y: 1 } });
      icon.setSize(ICON);
      this.picture.addChild(icon);
    });
  }
}
