/*
 * Shows one mail as a row of a list. The widgets are fields made once: `view` only arranges them,
 * and `updateByDataSource` writes the texts, colours and visibility of the current mail into them.
 * The row keeps one piece of state between updates, the id of the mail it last showed sealed,
 * which decides whether the envelope is animated. A tap passes the mail to `onOpen`; the row
 * changes nothing in the mail itself.
 */
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { ListItem } from '../../ui/widgets/list-item';
import { isUnopened, type Mail } from './mail-boxes';
import { isExpiringSoon, remainingTimeText, sentTimeText } from './times';

const ROW_HEIGHT = 112;
const { text, muted, bad } = textColor.vellum;

/** Row of a mail. Its envelope is sealed until the mail was read, and an icon shows that items can be claimed. */
export class MailItem extends ListItem<Mail> {
  onOpen?: (mail: Mail) => void;
  /**
   * Id of the mail last shown sealed in this row; cleared as soon as an opened mail is shown.
   */
  private sealedId = '';
  private readonly envelope = new SkinPicture();
  private readonly txtTitle = make(Label, { name: 'txtTitle', look: 'heading', fit: true });
  private readonly txtSender = make(Label, { name: 'txtSender', look: 'caption', color: muted, fit: true });
  private readonly hourglass = make(Icon, { icon: 'time', size: 26 });
  private readonly txtLeft = make(Label, { name: 'txtLeft', look: 'small' });
  private readonly gift = make(Icon, { icon: 'gifts', size: 60 });

  constructor(node?: Node) {
    super(node);
    this.style = { height: ROW_HEIGHT };
  }

  view = () => (
    <Row skin="row" gap={16} grow={1} style={{ paddingHorizontal: 18 }} onTap={() => this.onOpen?.(this.dataSource!)}>
      {this.envelope}
      <Column gap={12} grow={1}>
        {this.txtTitle}
        <Row gap={4}>
          <Row grow={1}>{this.txtSender}</Row>
          {this.hourglass}
          {this.txtLeft}
        </Row>
      </Column>
      <Row justify="center" style={{ width: 60 }}>
        {this.gift}
      </Row>
    </Row>
  );

  protected override updateByDataSource(): void {
    const mail = this.dataSource;
    if (!mail) return;
    const { title, sender, time, residueTime } = mail;
    // Exactly one day left doesn't count as soon. Zero or less does, so mail that waits for bag
    // space is also marked with the hourglass and the warning colour.
    const ends = isExpiringSoon(residueTime);
    this.showSeal(mail);
    this.txtTitle.text = title;
    this.txtTitle.color = isUnopened(mail) ? text : muted;
    // Dropping empty parts avoids a stray separator: with sender 'Maud' and time 0 the text is
    // just 'Maud'.
    this.txtSender.text = [sender, sentTimeText(time)].filter(Boolean).join(' · ');
    this.txtLeft.text = remainingTimeText(residueTime);
    this.txtLeft.color = ends ? bad : muted;
    this.hourglass.visible = ends;
    this.gift.visible = mail.isHaveAttach === 1;
  }

  /** Shows the envelope. The seal breaks with an animation when the player reads the mail. */
  private showSeal(mail: Mail): void {
    const { node } = this.envelope;
    this.envelope.skin = isUnopened(mail) ? 'letter' : 'letterOpen';
    // Comparing ids limits the animation to a mail that was sealed in this same row. A row that
    // gets a different, already opened mail shows the open envelope at once.
    if (this.sealedId === mail.id && !isUnopened(mail)) {
      node.scale.set(0.9);
      animate(node, this).to(0.2, { scale: 1 }, 'backOut').start();
    }
    // Must follow the comparison above, which needs the id from the previous update.
    this.sealedId = isUnopened(mail) ? mail.id : '';
  }
}
