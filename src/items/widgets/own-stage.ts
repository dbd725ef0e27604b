import { ItemIndex } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { WornStage } from '../../ui/kit/showcase/worn-stage';
import { WORN_SET } from '../model/containers';
import { getItemInfo, getItemsInfo } from '../model/holdings';
import { itemServices } from '../services';
import { contentOf } from './item-cell';

/** A ribbon over his head, and how high models are without high hats. Below one he is smaller. */
const TITLE = { width: 150, height: 54 };
const HEAD = 128;
const SMALLER = 0.82;

/** The player himself in one of his sets. Levels belong to the places, whichever set he wears. */
export class OwnStage extends WornStage {
  private readonly title = make(Image, { name: 'title', style: { position: 'absolute' } });
  private shown: number = ItemIndex.bodyEquip1;

  onLoad(): void {
    this.append(this.title);
    EventProxy.create(this.node).addEvent(EventType.WAIGUAN_DATA_CHANGE, () => this.drawFigure());
  }

  override onResize(width: number, height: number): void {
    super.onResize(width, height);
    if (!this.title.src) return;
    const { y, scale } = this.figure.node;
    scale.set(scale.x * SMALLER);
    const top = y - HEAD * scale.y - TITLE.height;
    this.title.style = { left: (width - TITLE.width) / 2, top, ...TITLE };
  }

  draw(set: number): void {
    this.shown = set;
    for (let place = 0; place < WORN_SET; place++) this.drawPlace(place);
    this.drawFigure();
  }

  /** While a piece is on its way its place still looks empty. */
  drawPlace(place: number, isComing = false): void {
    const item = isComing ? undefined : getItemInfo(place, this.shown);
    const level = GlobalData.playerData.getEquipStrengthLv(place);
    this.setSlot(place, { content: item ? contentOf(item, {}) : null, level });
  }

  private drawFigure(): void {
    const { race, vocation, netData } = GlobalData.playerData;
    const equipList = getItemsInfo(this.shown).map((item) => item ?? { tempId: '' });
    const pifuId = netData.getString(NET_ATT.net_pifuId);
    if (race) this.figure.showPlayer({ playerMsg: { race, vocation, pifuId }, equipList });
    const title = itemServices.wornTitle();
    this.title.src = title && DownLoadManager.getRemoteUrl(title);
    this.onResize(this.node.width, this.node.height);
  }
}
