/*
 * Shows the player's two mailboxes as tabs and keeps no mail store of its own. refresh picks a tab
 * and requests both boxes; when the manager's mail changes, it sends MAIL_UPDATEVIEW, and
 * showMails rebuilds the list, counts, buttons and seals from the manager. Taps on the two buttons
 * go to the manager and come back the same way, while a tap on a mail requests its text and opens
 * it in a dialog of its own.
 */
import { MailType } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { EmptyState } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { animateRemovedRows } from '../../ui/widgets/animate-removed-rows';
import { List } from '../../ui/widgets/list';
import { Tab } from '../../ui/widgets/tab';
import { SocialManager } from '../friends/social-manager';
import { ALL_MAILS, isDone, isUnopened, type Mail } from './mail-boxes';
import { MailItem } from './mail-item';
import { isExpiringSoon } from './times';

const { muted } = textColor.vellum;
const { personal, sys } = MailType;
const SCROLL_SECONDS = 0.3;

const hasItems = ({ isHaveAttach }: Mail): boolean => isHaveAttach === 1;
/**
 * Whether a mail with items expires soon: its items then go to the player's bags. Expired mail doesn't count, as it
 * only waits for space there.
 */
const expiresWithItems = (mail: Mail): boolean =>
  hasItems(mail) && mail.residueTime > 0 && isExpiringSoon(mail.residueTime);

/** Dialog with the player's mail, the newest first. */
export class MailDlg extends BaseDialog<number> {
  private readonly manager = SocialManager.getInstance();
  /** Id of the mail that was tapped last. */
  private lastTappedId = '';
  /**
   * The selected index doubles as the number of the mailbox, so the order of these tabs has to
   * match MailType.
   */
  private readonly tabs = make(Tab, { name: 'tabs', tabs: ['Personal', 'System'] });
  private readonly list = new List<MailItem, Mail>({
    name: 'letters',
    makeRow: () => make(MailItem, { onOpen: (mail) => this.openMail(mail) }),
  });
  private readonly empty = <EmptyState icon="mail" text="No mail yet" />;
  private readonly txtUnread = make(Label, { name: 'txtUnread', color: muted });
  private readonly txtEnding = make(Label, { name: 'txtEnding', look: 'heavy', color: muted });
  /** Button that scrolls to mail that expires soon, as it may be far below the newest. */
  private readonly ending = (
    <Row name="btnEnding" gap={6} style={{ height: 60, marginVertical: -8 }} onTap={() => this.scrollToExpiringMail()}>
      <Icon icon="time" size={30} />
      {this.txtEnding}
      <SkinPicture skin="more" tint={muted} />
    </Row>
  );
  private readonly btnDelete = make(Button, {
    name: 'btnDeleteRead',
    text: 'Delete Read',
    grow: 1,
    // With ALL_MAILS, the manager requests the whole box again after the answer instead of
    // removing mails itself.
    onTap: (button: Button) => this.manager.deleteMail(this.mailboxType, ALL_MAILS, button),
    onRefuse: () => MsgManager.showText('Only read mail without gifts can be deleted'),
  });
  private readonly btnClaim = make(Button, {
    name: 'btnClaimAll',
    text: 'Claim All',
    look: 'primary',
    grow: 1.3,
    onTap: (button: Button) => this.manager.getAllAttach(this.mailboxType, button),
    onRefuse: () => MsgManager.showText('There is nothing to claim'),
  });

  view = () => (
    <DialogFrame title="Mailbox" tabs={this.tabs} pageStyle={{ gap: 12 }} onClose={this.onClickCloseBtn}>
      {this.list}
      {this.empty}
      <Foot
        line={
          <Row justify="space-between" style={{ height: 44, paddingHorizontal: 8 }}>
            {this.txtUnread}
            {this.ending}
          </Row>
        }
      >
        {this.btnDelete}
        {this.btnClaim}
      </Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => {
      // Emptied first, so that the other box's mails don't count as removed when showMails
      // compares the rows.
      this.list.numItems = 0;
      this.showMails();
    });
    this.on.addEvent(EventType.MAIL_UPDATEVIEW, () => this.showMails());
  }

  /** Opens the given box, or one with unread mail. Requests both boxes again to update the remaining times. */
  override refresh(wanted?: number): void {
    const isNew = (box: number) => this.manager.getMailUnreadCount(box) > 0;
    // A box that is asked for wins. Otherwise system mail opens only if it alone has unread mail;
    // if both boxes have some, or neither, personal mail opens.
    this.tabs.selectIndex = wanted ?? (isNew(sys) && !isNew(personal) ? sys : personal);
    for (const box of [personal, sys]) SocialManager.reqAllMail(box);
  }

  private get mailboxType(): number {
    return this.tabs.selectIndex;
  }

  private showMails(): void {
    // toSorted makes a copy, so the manager's own list keeps its order.
    const letters = this.manager.getMails(this.mailboxType).toSorted((a, b) => b.time - a.time);
    const ending = letters.filter(expiresWithItems).length;
    this.list.visible = letters.length > 0;
    this.empty.visible = !letters.length;
    // Compared by id, because updateMailInfo puts new objects in place of changed mails, which
    // would otherwise look removed.
    animateRemovedRows(this.list, letters, ({ id }) => id);
    // Counts only unopened mails. The seals below use the box's own count, which updateMailInfo
    // lowers only when a mail is done, so a mail that was opened but not claimed can still keep a
    // seal.
    this.txtUnread.text = `Unread: ${letters.filter(isUnopened).length} / ${this.manager.getMailCount(this.mailboxType)}`;
    this.txtEnding.text = `${ending} ${ending > 1 ? 'gifts' : 'gift'} will be in your bags soon`;
    this.ending.visible = ending > 0;
    this.btnClaim.active = letters.some(hasItems);
    this.btnDelete.active = letters.some(isDone);
    for (const box of [personal, sys]) this.tabs.setSeal(box, this.manager.getMailUnreadCount(box) > 0);
  }

  /** Opens a mail. If several are tapped in a row, only the last one opens. */
  private openMail({ id }: Mail): void {
    this.lastTappedId = id;
    sendRequest(this, MsgId.C2S_155, { intValue: this.mailboxType, strValue: id }, (letter) => {
      // If A and then B are tapped, lastTappedId is B when A's answer arrives, so A is dropped and
      // only B opens.
      if (this.lastTappedId === id) LayerManager.showDlgById(DialogName.MailComDlg, letter);
    });
  }

  private scrollToExpiringMail(): void {
    // The list runs from newest to oldest, so the last match is the oldest such mail. showMails
    // hides the button when it counts none.
    this.list.scrollTo(this.list.dataList.findLastIndex(expiresWithItems), SCROLL_SECONDS);
  }
}
