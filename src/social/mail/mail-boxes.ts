import { ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import type { Body } from '../../net/bodies';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { type RequestSender, sendRequest, unboundSender } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PopManager } from '../../ui/popups/pop-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Sent when mail has changed. Without an id: several mails, or their number. */
    MAIL_UPDATEVIEW: [id?: string];
  }
}

export type Mail = Readonly<Body<'YJInfo'>>;
type Mailbox = Body<'YJListInfo'>;
/** Status of an unread mail, and of a read one without items. Any other status: read, but with items to claim. */
const UNREAD_STATUS = 0;
const DONE_STATUS = 1;
/** Stands for all mails of a box, in place of an id. */
export const ALL_MAILS = '-1';

export const isUnopened = ({ status }: Mail): boolean => status === UNREAD_STATUS;
export const isDone = ({ status }: Mail): boolean => status === DONE_STATUS;
const isUnread = (mail: Mail): boolean => !isDone(mail);
const emitUpdate = (id?: string) => EventCenter.instance.emit(EventType.MAIL_UPDATEVIEW, ...(id ? [id] : []));

/** Manages the player's mail by box, as the server sends it. */
export abstract class MailBoxes extends Singleton {
  private readonly mailInfoMap = new Map<number, Mailbox>();

  static reqAllMail(mailType: number): void {
    NetClient.sendMsg(MsgId.C2S_151, { it: mailType });
  }

  getMails(mailType: number): readonly Mail[] {
    return this.mailInfoMap.get(mailType)?.list ?? [];
  }

  getMailCount(mailType: number): number {
    return this.mailInfoMap.get(mailType)?.count ?? 0;
  }

  getMailUnreadCount(mailType: number): number {
    return this.mailInfoMap.get(mailType)?.unreadCount ?? 0;
  }

  saveMailDate(box: Mailbox): void {
    this.mailInfoMap.set(box.mailType, box);
  }

  /** Replaces a box after a request, or when the server sends a new version. */
  replaceMails(box: Mailbox): void {
    this.saveMailDate(box);
    emitUpdate();
  }

  /** Adds new mails. A mail that is already there is replaced, as something was added to it. */
  addMails(news: Mailbox): void {
    const before = this.getMails(news.mailType);
    const ids = new Set(news.list.map(({ id }) => id));
    const others = before.filter(({ id }) => !ids.has(id));
    this.saveMailDate({ ...news, list: [...others, ...news.list] });
    emitUpdate();
    const replaced = before.length - others.length;
    if (news.list.length > replaced) showMailButton(news.mailType, news.list.length - replaced);
  }

  /** Removes a mail; returns false if it wasn't there. */
  removeMail(mailType: number, id: string): boolean {
    const box = this.mailInfoMap.get(mailType);
    const mail = box?.list.find((one) => one.id === id);
    if (!box || !mail) return false;
    box.list = box.list.filter((one) => one !== mail);
    box.count = Math.max(box.count - 1, 0);
    if (isUnread(mail)) box.unreadCount = Math.max(box.unreadCount - 1, 0);
    return true;
  }

  /** Updates a mail, or all mails of the box if the id is "-1". */
  updateMailInfo(
    mailType: number,
    id: string,
    { status, isHaveAttach, residueTime }: Partial<Pick<Mail, 'status' | 'isHaveAttach' | 'residueTime'>>,
  ): void {
    const box = this.mailInfoMap.get(mailType);
    if (!box) return;
    const before = box.list.filter(isUnread).length;
    box.list = box.list.map((mail) =>
      id === ALL_MAILS || id === mail.id
        ? {
            ...mail,
            status: status ?? mail.status,
            isHaveAttach: isHaveAttach ?? mail.isHaveAttach,
            residueTime: residueTime || mail.residueTime,
          }
        : mail,
    );
    const read = before - box.list.filter(isUnread).length;
    box.unreadCount = Math.max(box.unreadCount - read, 0);
    emitUpdate(id === ALL_MAILS ? undefined : id);
  }

  deleteMail(mailType: number, id: string, asker?: RequestSender): void {
    requestChange(asker, MsgId.C2S_153, { intValue: mailType, strValue: id }, () => {
      if (id === ALL_MAILS) MailBoxes.reqAllMail(mailType);
      else if (this.removeMail(mailType, id)) emitUpdate();
    });
  }

  /** Claims the items of a mail. */
  getAttach(mailType: number, id: string, asker?: RequestSender): void {
    requestChange(asker, MsgId.C2S_152, { intValue: mailType, strValue: id }, ({ items }) => {
      this.updateMailInfo(mailType, id, { status: DONE_STATUS, isHaveAttach: 0 });
      PopManager.showRewardPanel(items);
    });
  }

  getAllAttach(mailType: number, asker?: RequestSender): void {
    requestChange(asker, MsgId.C2S_154, { it: mailType }, ({ items }) => {
      MailBoxes.reqAllMail(mailType);
      if (items.length) PopManager.showRewardPanel(items);
    });
  }
}

/** Sends a change. The button is busy until the answer arrives, which is handled even if the dialog has closed. */
function requestChange<N extends RequestId>(
  asker: RequestSender = unboundSender,
  id: N,
  body: RequestBody<N>,
  done: (answer: AnswerBody<N>) => void,
): void {
  sendRequest([asker, unboundSender], id, body, done);
}

/** Shows a button over the main screen that leads to the newest mail, until the mailbox opens. */
function showMailButton(mailType: number, count: number): void {
  const layers = LayerManager.instance;
  const { Mail: type } = ShortcutBtnType;
  const before = layers?.noticesWithButton.find((notice) => notice.type === type)?.count ?? 0;
  const open = () => LayerManager.showDlgById(DialogName.MailDlg, mailType);
  layers?.addTipsByShortcutBtn(type, open, DialogName.MailDlg, before + count);
}
