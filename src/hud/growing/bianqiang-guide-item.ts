import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { Node } from '../../engine/node';
import { findItem } from '../../ui/rewards/find-item';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { hudServices, PingfenType } from '../services';
import type { GuideRow } from './guide-table';
import { reasonOf } from './reasons';
import { follow } from './ways-on';

const REMAINING = '<outline color=black width=2>Remaining: <color=%s>%s</color></outline>';
const GEAR = '<outline color=black width=2>Donated Gear: <color=%s>%s</color></outline>';
const ENOUGH = '#2eef15';
const NONE = '#ff7878';

const RECOMMENDED = '<outline color=black width=2>Rec. score: <color=%s>%s</color></outline>';
const CURRENT = '<outline color=black width=2>Current score: <color=%s>%s</color></outline>';

const { bianqianBtnTxt1, bianqianbtnTxt2, bianqianbtnTxt3 } = LanguageConst;
const goTexts: Readonly<Record<string, string>> = { Equip3: bianqianBtnTxt1, Equip2: bianqianbtnTxt2 };

/** One way to grow stronger, and the button that leads there. */
export class BianqiangGuideItem extends TaskRow {
  constructor(node?: Node) {
    super(node);
    this.compact = true;
  }

  /** `leave` runs before it leads somewhere else. */
  init(row: GuideRow | undefined, leave: () => void): void {
    if (row) this.dataSource = entryOf(row, leave);
  }

  onBtnGoClick(): void {
    this.dataSource?.onGo?.();
  }
}

/** The same as an entry of a list. */
export function entryOf(row: GuideRow, leave: () => void): Task {
  const [text = '', about = ''] = row.wenben.split('<br/>');
  return {
    id: row.id,
    state: 'open',
    done: 0,
    need: 0,
    items: [],
    text,
    note: countOf(row) || scoresOf(row) || reasonOf(row) || about,
    picture: pictureOf(row),
    onGo: () => follow(row, leave),
    goText: goTexts[row.pingfenType] ?? bianqianbtnTxt3,
  };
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

/** How good he is in what it raises, and how good he should be. */
function scoresOf({ pingfenType }: GuideRow): string {
  if (!pingfenType) return '';
  const { now, recommended } = hudServices.scoreOf(PingfenType[pingfenType]);
  if (!recommended) return '';
  const current = StringUtils.formatStr(CURRENT, now < recommended ? NONE : ENOUGH, now);
  return `${current}<br/>${StringUtils.formatStr(RECOMMENDED, ENOUGH, recommended)}`;
}

function pictureOf({ icon, remainItem }: GuideRow): string {
  const path = remainItem
    ? DownLoadUtils.getImgUrl(findItem(remainItem)?.iconId ?? '', '.png', IMG_URL_TYPE.WUPING_ICON)
    : DownLoadUtils.getImgUrl(icon, '.png', IMG_URL_TYPE.STRONGERGUID);
  return DownLoadManager.getRemoteUrl(path);
}
