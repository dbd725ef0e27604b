import { ShortcutBtnType } from '../../core/constants/const';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { Singleton } from '../../core/start/singleton';
import { type Asker, anybody, ask } from '../../net/ask';
import type { Body } from '../../net/bodies';
import { type AnswerBody, MsgId, type RequestBody, type RequestId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PopManager } from '../../ui/popups/pop-manager';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Without an id more than one letter has changed, or which ones there are. */
    MAIL_UPDATEVIEW: [id?: string];
  }
}

export type Mail = Readonly<Body<'YJInfo'>>;
type Mailbox = Body<'YJListInfo'>;
/** Nobody has opened it yet; it is read and nothing is left in it. Between the two it is open and full. */
const SEALED = 0;
const DONE = 1;
/** In place of a letter's id. */
export const ALL = '-1';

export const isSealed = ({ status }: Mail): boolean => status === SEALED;
export const isDone = ({ status }: Mail): boolean => status === DONE;
const isUnread = (mail: Mail): boolean => !isDone(mail);
const tell = (id?: string) => EventCenter.instance.emit(EventType.MAIL_UPDATEVIEW, ...(id ? [id] : []));

/** The player's letters, by box, as the server tells of them. */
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

  /** A box was asked for, or has changed by itself. */
  replaceMails(box: Mailbox): void {
    this.saveMailDate(box);
    tell();
  }

  /** New letters. One that is there already is replaced: something was added to it. */
  addMails(news: Mailbox): void {
    const before = this.getMails(news.mailType);
    const ids = new Set(news.list.map(({ id }) => id));
    const others = before.filter(({ id }) => !ids.has(id));
    this.saveMailDate({ ...news, list: [...others, ...news.list] });
    tell();
    const replaced = before.length - others.length;
    if (news.list.length > replaced) announce(news.mailType, news.list.length - replaced);
  }

  /** Whether it was there. */
  removeMail(mailType: number, id: string): boolean {
    const box = this.mailInfoMap.get(mailType);
    const mail = box?.list.find((one) => one.id === id);
    if (!box || !mail) return false;
    box.list = box.list.filter((one) => one !== mail);
    box.count = Math.max(box.count - 1, 0);
    if (isUnread(mail)) box.unreadCount = Math.max(box.unreadCount - 1, 0);
    return true;
  }

  /** With "-1" in place of an id all letters of the box change. */
  updateMailInfo(
    mailType: number,
    id: string,
    { status, isHaveAttach, residueTime }: Partial<Pick<Mail, 'status' | 'isHaveAttach' | 'residueTime'>>,
  ): void {
    const box = this.mailInfoMap.get(mailType);
    if (!box) return;
    const before = box.list.filter(isUnread).length;
    box.list = box.list.map((mail) =>
      id === ALL || id === mail.id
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
    tell(id === ALL ? undefined : id);
  }

  deleteMail(mailType: number, id: string, asker?: Asker): void {
    change(asker, MsgId.C2S_153, { intValue: mailType, strValue: id }, () => {
      if (id === ALL) MailBoxes.reqAllMail(mailType);
      else if (this.removeMail(mailType, id)) tell();
    });
  }

  /** Takes what is in a letter. */
  getAttach(mailType: number, id: string, asker?: Asker): void {
    change(asker, MsgId.C2S_152, { intValue: mailType, strValue: id }, ({ items }) => {
      this.updateMailInfo(mailType, id, { status: DONE, isHaveAttach: 0 });
      PopManager.showRewardPanel(items);
    });
  }

  getAllAttach(mailType: number, asker?: Asker): void {
    change(asker, MsgId.C2S_154, { it: mailType }, ({ items }) => {
      MailBoxes.reqAllMail(mailType);
      if (items.length) PopManager.showRewardPanel(items);
    });
  }
}

/** The button is busy until the answer comes. That one is heard also when the dialog has closed meanwhile. */
function change<N extends RequestId>(
  asker: Asker = anybody,
  id: N,
  body: RequestBody<N>,
  done: (answer: AnswerBody<N>) => void,
): void {
  ask([asker, anybody], id, body, done);
}

/** On the main screen, until the mailbox opens: where the newest letter lies. */
function announce(mailType: number, count: number): void {
  const layers = LayerManager.instance;
  const { Mail: type } = ShortcutBtnType;
  const before = layers?.shortcutNotices.find((notice) => notice.type === type)?.count ?? 0;
  const open = () => LayerManager.showDlgById(DialogName.MailDlg, mailType);
  layers?.addTipsByShortcutBtn(type, open, DialogName.MailDlg, before + count);
}
