import { MsgType } from '../../core/constants/const';
import { MyLog } from '../../core/my-log';
import { StringUtils } from '../../core/string-utils';
import { DataFileName } from '../../core/tables/data-file-name';
import { table } from '../../core/tables/table';
import { escapeRich } from '../../engine/rich-text/parse';
import { MsgBoard } from './msg-board';
import { type MsgPlace, msgPanels } from './msg-panels';

/** Text of an announcement. "%s" is replaced by what it is about. */
export interface MsgRow {
  id: string;
  msg: string;
}

const announcements = table<MsgRow>(DataFileName.MsgData);

/** Number and body of the server's message that announces something to all players. */
const ANNOUNCEMENT_MESSAGE = 353;
interface IntStrs {
  id: number;
  strs: readonly string[];
}

const RUMOUR_LABEL = '<color=#00ff00>Rumor</color>';

/** Shows short messages to the player. Texts may contain markup: callers have to escape what other players wrote. */
export class MsgManager {
  /** Starts to show the server's announcements. Called when the main screen is there. */
  static init(): void {
    MsgBoard.instance?.on.addEvent(ANNOUNCEMENT_MESSAGE, (code: number, body?: IntStrs) => {
      if (code === 0 && body) MsgManager.showTvMsg(body);
    });
  }

  static showText(text: string, color?: string): void {
    MsgManager.showToast('info', text, color);
  }

  /**
   * Shows a message about what others did to the player, such as a new rank in the guild. Stays longer than a toast.
   */
  static showNewsAboutPlayer(text: string): void {
    if (MsgBoard.instance) MsgBoard.instance.showNewsAboutPlayer(text);
    else MyLog.log(text);
  }

  /** Shows why something was refused. */
  static showErrorText(text: string): void {
    MsgManager.showToast('refused', text);
  }

  /** Shows a message at a certain position of the screen, or as a toast if nothing shows messages there. */
  static showMsg(text: string, type: MsgPlace, _unused?: null, color?: string): void {
    const show = msgPanels.get(type) ?? MsgManager.showText;
    if (text) show(text, color);
  }

  /** Shows what the player has gained. */
  static addMsgLog(text: string, suffix = ''): void {
    if (MsgBoard.instance?.isOverWorld) MsgBoard.instance.logGain(text + suffix);
    else MsgManager.showMsg(text + suffix, MsgType.RIGHT_BOTTOM);
  }

  static showTvMsg({ id, strs }: IntStrs): void {
    const words = strs.map(escapeRich);
    const row = announcements.get(id);
    const text = row ? StringUtils.formatStr(row.msg, ...words) : words.join(' ');
    // Announcements without a number come from the operator. They aren't rumours.
    MsgBoard.instance?.top.addAnnouncement(text, undefined, id ? RUMOUR_LABEL : '');
  }

  private static showToast(icon: 'info' | 'refused', text: string, color?: string): void {
    if (!text) return;
    if (MsgBoard.instance) MsgBoard.instance.showToast(icon, text, color);
    else MyLog.log(text);
  }
}
