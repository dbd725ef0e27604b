import { MsgType } from '../../core/constants/const';
import { MyLog } from '../../core/my-log';
import { StringUtils } from '../../core/string-utils';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { escapeRich } from '../../engine/rich-text/parse';
import { MsgBoard } from './msg-board';
import { type MsgPlace, msgPanels } from './msg-panels';

/** The text of an announcement, with "%s" for what it is about. */
export interface MsgRow {
  id: string;
  msg: string;
}

const announcements = table<MsgRow>(DataFileName.MsgData);

/** Number and body of the server's message that announces something to everybody. */
const BROADCAST = 353;
interface IntStrs {
  id: number;
  strs: readonly string[];
}

const RUMOR = '<color=#00ff00>Rumor</color>';

/** Says things to the player in passing. Texts may hold markup: what other players wrote is escaped by the caller. */
export class MsgManager {
  /** The main screen is there, and with it the world whose news are announced. */
  static init(): void {
    MsgBoard.instance?.on.addEvent(BROADCAST, (code: number, body?: IntStrs) => {
      if (code === 0 && body) MsgManager.showTvMsg(body);
    });
  }

  static showText(text: string, color?: string): void {
    MsgManager.toast('info', text, color);
  }

  /** Something has befallen the player without his doing, wherever he looks just now. */
  static showFate(text: string): void {
    if (MsgBoard.instance) MsgBoard.instance.sayFate(text);
    else MyLog.log(text);
  }

  /** Something was refused. */
  static showErrorText(text: string): void {
    MsgManager.toast('refused', text);
  }

  /** At a place of its own, or as a toast when nothing shows messages there. */
  static showMsg(text: string, type: MsgPlace, _unused?: null, color?: string): void {
    const show = msgPanels.get(type) ?? MsgManager.showText;
    if (text) show(text, color);
  }

  /** What the player has gained. */
  static addMsgLog(text: string, suffix = ''): void {
    if (MsgBoard.instance?.isOverWorld) MsgBoard.instance.logGain(text + suffix);
    else MsgManager.showMsg(text + suffix, MsgType.RIGHT_BOTTOM);
  }

  static showTvMsg({ id, strs }: IntStrs): void {
    const words = strs.map(escapeRich);
    const row = announcements.get(id);
    const text = row ? StringUtils.formatStr(row.msg, ...words) : words.join(' ');
    // Without a number the operator speaks himself.
    MsgBoard.instance?.top.say(text, undefined, id ? RUMOR : '');
  }

  private static toast(icon: 'info' | 'refused', text: string, color?: string): void {
    if (!text) return;
    if (MsgBoard.instance) MsgBoard.instance.toast(icon, text, color);
    else MyLog.log(text);
  }
}
