import { ItemIndex } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { WornStage } from '../../ui/kit/showcase/worn-stage';
import { WORN_SLOT_COUNT } from '../model/containers';
import { getItemInfo, getItemsInfo } from '../model/owned-items';
import { itemServices } from '../services';
import { cellContentOf } from './item-cell';

/** Size of the title above the character's head. */
const CHARACTER_TITLE_SIZE = { width: 150, height: 54 };
/** Height of the character's model without headgear. */
const CHARACTER_MODEL_HEIGHT = 128;
/** Scale of the character while there is a title above it. */
const SCALE_BELOW_TITLE = 0.82;

/**
 * Stage with the player's character in one of the gear sets. The shown levels belong to the slots, whichever set is
 * shown.
 */
export class OwnStage extends WornStage {
  private readonly title = make(Image, { name: 'title', style: { position: 'absolute' } });
  private shownSet: number = ItemIndex.bodyEquip1;

  onLoad(): void {
    this.append(this.title);
    EventProxy.create(this.node).addEvent(EventType.WAIGUAN_DATA_CHANGE, () => this.drawFigure());
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    if (!this.title.src) return;
    const { y, scale } = this.figure.node;
    scale.set(scale.x * SCALE_BELOW_TITLE);
    const top = y - CHARACTER_MODEL_HEIGHT * scale.y - CHARACTER_TITLE_SIZE.height;
    this.title.style = { left: (width - CHARACTER_TITLE_SIZE.width) / 2, top, ...CHARACTER_TITLE_SIZE };
  }

  draw(set: number): void {
    this.shownSet = set;
    for (let place = 0; place < WORN_SLOT_COUNT; place++) this.drawSlot(place);
    this.drawFigure();
  }

  /** Draws a slot. `isComing`: the item is still flying there, so that the slot looks empty. */
  drawSlot(place: number, isComing = false): void {
    const item = isComing ? undefined : getItemInfo(place, this.shownSet);
    const level = GlobalData.playerData.getEquipStrengthLv(place);
    this.setSlot(place, { content: item ? cellContentOf(item, {}) : null, level });
  }

  private drawFigure(): void {
    const { race, vocation, netData } = GlobalData.playerData;
    const equipList = getItemsInfo(this.shownSet).map((item) => item ?? { tempId: '' });
    const pifuId = netData.getString(NET_ATT.net_pifuId);
    if (race) this.figure.showPlayer({ playerMsg: { race, vocation, pifuId }, equipList });
    const title = itemServices.wornTitle();
    this.title.src = title && DownLoadManager.getRemoteUrl(title);
    this.onResize(this.node.width, this.node.height);
  }
}
