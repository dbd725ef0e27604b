/*
 * Shows one opened mail, with its text, its items and the buttons to delete it or claim from it.
 * refresh fills the dialog from the server's answer and keeps that answer, whose box and id then
 * go into each request. Results come back through the manager: it changes its list and sends
 * MAIL_UPDATEVIEW, upon which the dialog looks its mail up again and either updates the state of
 * the items or closes.
 */
import { EventType } from '../../core/events/event-type';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Answers } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Popup } from '../../ui/kit/frame';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Panel } from '../../ui/kit/panel';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { MyRichText } from '../../ui/links/my-rich-text';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { SocialManager } from '../friends/social-manager';
import { isExpiringSoon, remainingTimeText, sentTimeText } from './times';

const CELL_SIZE = 84;
/** Height in pixels from which the text scrolls. */
const MAX_TEXT_HEIGHT = 420;
const { muted, bad } = textColor.vellum;

/** Dialog with the text of a mail and its items. */
export class MailComDlg extends BaseDialog<Answers[155]> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private mail?: Answers[155];
  private readonly manager = SocialManager.getInstance();
  private readonly envelope = make(SkinPicture, { skin: 'letterOpen' });
  private readonly txtSender = make(Label, { name: 'txtSender', look: 'heading', fit: true });
  private readonly txtSent = make(Label, { look: 'caption', color: muted });
  private readonly txtLeft = make(Label, { name: 'txtLeft', look: 'caption' });
  private readonly content = make(MyRichText, { name: 'content', isOfServer: true });
  /**
   * The page reaches 12 pixels beyond the frame's content on both sides. The left padding of 12
   * makes up for that, so the text stays in line with the rest; on the right, 22 - 12 leaves it 10
   * pixels short of the edge.
   */
  private readonly page = make(ScrollView, {
    style: { maxHeight: MAX_TEXT_HEIGHT, marginHorizontal: -12 },
    contentStyle: { paddingLeft: 12, paddingRight: 22 },
    children: this.content,
  });
  private readonly gifts = make(GiftCells, { name: 'gifts', size: CELL_SIZE, wraps: true });
  private readonly things = (
    <Column gap={12}>
      <Row justify="space-between">
        <Label look="heavy" text="Claim Items:" />
        {this.txtLeft}
      </Row>
      <Panel style={{ padding: 12 }}>{this.gifts}</Panel>
    </Column>
  );
  private readonly btnDelete = make(Button, {
    name: 'btnDelete',
    text: 'Delete',
    grow: 1,
    // Box and id are read at the tap, so the request is for the mail shown then. The button goes
    // along as the asker.
    onTap: (button: Button) => this.manager.deleteMail(this.mailboxType, this.mailId, button),
  });
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    grow: 1.3,
    onTap: (button: Button) => this.manager.getAttach(this.mailboxType, this.mailId, button),
  });
  /**
   * Field initializers run from top to bottom, so this one has to stay below the parts that it
   * places.
   */
  private readonly frame = make(Popup, {
    pageStyle: { alignItems: 'stretch', gap: 24 },
    onClose: this.onClickCloseBtn,
    children: [
      <Row gap={16}>
        {this.envelope}
        <Column gap={12} grow={1}>
          {this.txtSender}
          {this.txtSent}
        </Column>
      </Row>,
      this.page,
      this.things,
      <Row gap={22}>
        {this.btnDelete}
        {this.btnClaim}
      </Row>,
    ],
  });

  view = () => this.frame;

  override onLoad(): void {
    super.onLoad();
    addScrollMarks(this.page, 'page');
    this.on.addEvent(EventType.MAIL_UPDATEVIEW, () => this.updateMail());
  }

  override refresh(letter?: Answers[155]): void {
    const { info, content = '', items = [] } = letter ?? {};
    if (!info) return;
    // Kept for mailboxType and mailId; a letter without info returns above and leaves the previous
    // one in place.
    this.mail = letter;
    this.frame.title = info.title;
    this.txtSender.text = info.sender;
    this.txtSent.text = sentTimeText(info.time);
    this.txtLeft.text = remainingTimeText(info.residueTime);
    this.txtLeft.color = isExpiringSoon(info.residueTime) ? bad : muted;
    this.content.text = content;
    this.gifts.items = items;
    // Depends on the items themselves, not on whether they can be claimed, so items that were
    // claimed earlier stay visible.
    this.things.visible = items.length > 0;
    this.showAttachmentState(info.isHaveAttach === 1);
    // Set back to 0.9 first, so the envelope grows again for each letter.
    this.envelope.node.scale.set(0.9);
    animate(this.envelope.node, this).to(0.2, { scale: 1 }, 'backOut').start();
  }

  /** Updates the dialog. The mail may have been claimed or deleted, or may have expired. */
  private updateMail(): void {
    // After a claim the mail is still in the box with isHaveAttach 0, so the dialog stays open;
    // after a deletion it isn't found, and the dialog closes.
    const mail = this.manager.getMails(this.mailboxType).find(({ id }) => id === this.mailId);
    if (mail) this.showAttachmentState(mail.isHaveAttach === 1);
    else this.close();
  }

  private showAttachmentState(isFull: boolean): void {
    this.btnClaim.visible = isFull;
    this.txtLeft.visible = isFull;
    this.gifts.state = isFull ? undefined : 'claimed';
  }

  private get mailboxType(): number {
    return this.mail?.mailType ?? 0;
  }

  private get mailId(): string {
    return this.mail?.info?.id ?? '';
  }
}
