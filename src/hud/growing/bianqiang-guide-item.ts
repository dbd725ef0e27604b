import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import type { Node } from '../../engine/node';
import { findItem } from '../../ui/rewards/find-item';
import { TaskRow } from '../../ui/rewards/task-row';
import { hudServices } from '../services';
import type { GuideRow } from './guide-table';
import { reasonOf } from './reasons';
import { follow } from './ways-on';

const REMAINING = '<outline color=black width=2>Remaining: <color=%s>%s</color></outline>';
const GEAR = '<outline color=black width=2>Donated Gear: <color=%s>%s</color></outline>';
const ENOUGH = '#2eef15';
const NONE = '#ff7878';

const goTexts: Readonly<Record<string, string>> = { Equip3: 'Go to AFK', Equip2: 'Go to Dungeon' };

/** One way to grow stronger, and the button that leads there. */
export class BianqiangGuideItem extends TaskRow {
  private row?: GuideRow;
  private leave = (): void => {};

  constructor(node?: Node) {
    super(node);
    this.compact = true;
  }

  /** `leave` runs before it leads somewhere else. */
  init(row: GuideRow | undefined, leave: () => void): void {
    if (!row) return;
    this.row = row;
    this.leave = leave;
    const [text = '', about = ''] = row.wenben.split('<br/>');
    this.dataSource = {
      id: row.id,
      state: 'open',
      done: 0,
      need: 0,
      items: [],
      text,
      note: countOf(row) || reasonOf(row) || about,
      picture: pictureOf(row),
      onGo: () => this.onBtnGoClick(),
      goText: goTexts[row.pingfenType] ?? 'Go',
    };
  }

  onBtnGoClick(): void {
    if (this.row) follow(this.row, this.leave);
  }
}

/** How much he has of what it needs. */
export function countOf({ type, typeValue, remainItem }: GuideRow): string {
  if (!remainItem) return '';
  if (type === 'checkBagNumber') {
    const count = services.getAllItemCountById(typeValue);
    return StringUtils.formatStr(REMAINING, count ? ENOUGH : NONE, count);
  }
  const isGear = type === 'checkBagItemType' && typeValue === 'zhuangbei';
  return isGear ? StringUtils.formatStr(GEAR, ENOUGH, hudServices.gearInBag()) : '';
}

function pictureOf({ icon, remainItem }: GuideRow): string {
  const path = remainItem
    ? DownLoadUtils.getImgUrl(findItem(remainItem)?.iconId ?? '', '.png', IMG_URL_TYPE.WUPING_ICON)
    : DownLoadUtils.getImgUrl(icon, '.png', IMG_URL_TYPE.STRONGERGUID);
  return DownLoadManager.getRemoteUrl(path);
}
