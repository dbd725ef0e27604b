import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import type { ItemRow } from '../../core/tables/rows';
import type { Node } from '../../engine/node';
import { ItemCell } from '../kit/item-cell';
import { type QualityId, qualities } from '../kit/theme';
import type { ItemOptions, ItemRecord } from '../services';
import { TipsManager } from '../tips/tips-manager';
import { findItem } from './find-item';

/** An item as the tables know it: with icon, quality and count. */
export class PlainItemCell extends ItemCell {
  private row?: Readonly<ItemRow>;
  private onTouch?: () => void;

  constructor(node?: Node) {
    super(node);
    this.onTap = () => (this.onTouch ?? this.showTip)();
  }

  /** Without an item the cell is an empty one. */
  init(item?: ItemRecord | null, { showCount = true }: ItemOptions = {}): void {
    this.row = item ? findItem(item.tempId) : undefined;
    if (!this.row) {
      this.content = null;
      return;
    }
    const { iconId, quality } = this.row;
    const icon = DownLoadUtils.getImgUrl(iconId, 'png', IMG_URL_TYPE.WUPING_ICON);
    this.content = {
      quality: qualityOf(quality),
      count: showCount && item?.count !== 1 ? item?.count : undefined,
      picture: DownLoadManager.getRemoteUrl(icon),
    };
  }

  /** What a touch does, in place of telling what the item is. */
  registerHandler(onTouch: () => void): void {
    this.onTouch = onTouch;
  }

  private readonly showTip = (): void => {
    if (!this.row) return;
    const { name, quality } = this.row;
    const { onInk, name: rank } = qualities[qualityOf(quality)];
    TipsManager.showTipsDlg({ tipsData: `<color=${onInk}>${name}</color><br/>${rank}`, target: this.node });
  };
}

/** Tables count qualities from 0. */
const qualityOf = (quality: number): QualityId => Math.min(Math.max(quality + 1, 1), 6) as QualityId;
