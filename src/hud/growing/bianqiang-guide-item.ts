import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { services } from '../../core/services';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import type { Node } from '../../engine/node';
import { findItem } from '../../ui/rewards/find-item';
import { type Task, TaskRow } from '../../ui/rewards/task-row';
import { hudServices, PingfenType } from '../services';
import { runCommandOf } from './guide-actions';
import type { GuideRow } from './guide-table';
import { whyHelpfulNow } from './reasons';

const REMAINING_TEXT = '<outline color=black width=2>Remaining: <color=%s>%s</color></outline>';
const DONATED_GEAR_TEXT = '<outline color=black width=2>Donated Gear: <color=%s>%s</color></outline>';
const ENOUGH_COLOUR = '#2eef15';
const NONE_LEFT_COLOUR = '#ff7878';

const RECOMMENDED_TEXT = '<outline color=black width=2>Rec. score: <color=%s>%s</color></outline>';
const CURRENT_TEXT = '<outline color=black width=2>Current score: <color=%s>%s</color></outline>';

const { bianqianBtnTxt1, bianqianbtnTxt2, bianqianbtnTxt3 } = LanguageConst;
const goButtonTexts: Readonly<Record<string, string>> = { Equip3: bianqianBtnTxt1, Equip2: bianqianbtnTxt2 };

/** Row for one way to get stronger, with a button that leads there. */
export class BianqiangGuideItem extends TaskRow {
  constructor(node?: Node) {
    super(node);
    this.compact = true;
  }

  /** Sets the row. `leave` runs before the button leads somewhere else. */
  init(row: GuideRow | undefined, leave: () => void): void {
    if (row) this.dataSource = guideTaskOf(row, leave);
  }

  onBtnGoClick(): void {
    this.dataSource?.onGo?.();
  }
}

/** Converts a row of the table for `TaskRow`. */
export function guideTaskOf(row: GuideRow, leave: () => void): Task {
  const [text = '', about = ''] = row.wenben.split('<br/>');
  return {
    id: row.id,
    state: 'open',
    done: 0,
    need: 0,
    items: [],
    text,
    note: itemCountText(row) || scoresText(row) || whyHelpfulNow(row) || about,
    picture: pictureUrl(row),
    onGo: () => runCommandOf(row, leave),
    goText: goButtonTexts[row.pingfenType] ?? bianqianbtnTxt3,
  };
}

/** Text with the number of items that the player has for this way to get stronger. Empty: nothing is counted. */
export function itemCountText({ type, typeValue, remainItem }: GuideRow): string {
  if (!remainItem) return '';
  if (type === 'checkBagNumber') {
    const count = services.getAllItemCountById(typeValue);
    return StringUtils.formatStr(REMAINING_TEXT, count ? ENOUGH_COLOUR : NONE_LEFT_COLOUR, count);
  }
  const isGear = type === 'checkBagItemType' && typeValue === 'zhuangbei';
  return isGear ? StringUtils.formatStr(DONATED_GEAR_TEXT, ENOUGH_COLOUR, hudServices.gearInBag()) : '';
}

/** Text with the character's current score and the recommended one, for the score that the row raises. */
function scoresText({ pingfenType }: GuideRow): string {
  if (!pingfenType) return '';
  const { now, recommended } = hudServices.scoreOf(PingfenType[pingfenType]);
  if (!recommended) return '';
  const current = StringUtils.formatStr(CURRENT_TEXT, now < recommended ? NONE_LEFT_COLOUR : ENOUGH_COLOUR, now);
  return `${current}<br/>${StringUtils.formatStr(RECOMMENDED_TEXT, ENOUGH_COLOUR, recommended)}`;
}

function pictureUrl({ icon, remainItem }: GuideRow): string {
  const path = remainItem
    ? DownLoadUtils.getImgUrl(findItem(remainItem)?.iconId ?? '', '.png', IMG_URL_TYPE.WUPING_ICON)
    : DownLoadUtils.getImgUrl(icon, '.png', IMG_URL_TYPE.STRONGERGUID);
  return DownLoadManager.getRemoteUrl(path);
}
