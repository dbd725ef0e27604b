/*
 * Draws one donation option as a card and leaves the donating itself to its owner. The constructor
 * lays out parts that stay for the life of the card. One method fills in the picture and the
 * gains, which come from the table, and the other the numbers that change with each donation. The
 * owner calls the first once per opening and the second on every redraw, and attaches the tap
 * handler to the public button.
 */
import { MyUtils } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { duskBackground } from '../../../ui/kit/art/dusk';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { PriceTag } from '../../../ui/kit/price-tag';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import type { DonationRow } from '../tables';
import type { DonationType } from './donations';

const ICON_SIZE = 128;
const PICTURE_HEIGHT = 186;

const DonationGain = ({ icon, text, amount }: { icon: IconName; text: string; amount: number }) => (
  <Row gap={8} style={{ height: 38 }}>
    <Icon icon={icon} size={32} />
    <Row grow={1}>
      <Label look="caption" color={textColor.vellum.muted} text={text} />
    </Row>
    <Label look="heavy" color={textColor.vellum.good} text={`+${amount}`} />
  </Row>
);

/** Card of a donation: its price, what it brings, and how many are left today. */
export class DonationCard extends Column {
  readonly button = make(Button, { text: 'Donate', look: 'primary' });
  /**
   * Hangs on the button as its child, placed absolutely, so the tag takes no room beside the
   * button's text and moves along with it.
   */
  private readonly price = make(Box, { style: { position: 'absolute', left: 0, right: 0, top: 0 } });
  private readonly txtLeft = make(Label, { look: 'chip' });
  private readonly txtHave = make(Label, { look: 'small', color: textColor.vellum.muted });
  private readonly details = make(Column, { gap: 2 });

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.grow = 1;
    this.style = { padding: 14, paddingBottom: 20, gap: 12 };
    this.button.children = this.price;
    // Goes with the inactive state that showRemaining sets at zero donations: a refused tap gets a
    // reason instead of silence.
    this.button.onRefuse = () => MsgManager.showText("You can't donate more of this today.");
    this.append([
      this.details,
      <Row justify="center" style={{ marginBottom: 18 }}>
        {this.txtHave}
      </Row>,
      this.button,
      <Row
        skin="pill"
        justify="center"
        style={{ position: 'absolute', right: 22, top: 22, height: 36, paddingHorizontal: 14 }}
      >
        {this.txtLeft}
      </Row>,
    ]);
  }

  /**
   * Replaces the old content as a whole, so repeated calls don't pile up pictures and gains.
   */
  show({ title, icon, mood }: DonationType, { contribute, money }: Readonly<DonationRow>): void {
    this.details.replaceChildren([
      <Column align="center" style={{ height: PICTURE_HEIGHT, paddingTop: 8, marginBottom: 8 }}>
        <Scene makeDrawing={duskBackground(mood)} />
        <Icon icon={icon} size={ICON_SIZE} />
        <Label look="motto" color={textColor.ink.text} text={title} style={{ marginTop: -6 }} />
      </Column>,
      <DonationGain icon="guildContribution" text="Contribution" amount={contribute} />,
      <DonationGain icon="guildFunds" text="Guild Funds" amount={money} />,
    ]);
  }

  /** Shows how many donations are left today, and how much money the player has. */
  showRemaining(
    left: number,
    { icon }: DonationType,
    { count, everyCount }: Readonly<DonationRow>,
    have: number,
  ): void {
    // With 1 donation left of 3 this reads "1/3 left", in the good colour; at 0 it turns to the
    // bad one.
    this.txtLeft.text = `${left}/${everyCount} left`;
    this.txtLeft.color = textColor.ink[left > 0 ? 'good' : 'bad'];
    this.txtHave.text = `You have ${MyUtils.formatNum2(have)}`;
    // Depends on the daily count alone. A player who is short of money can still tap, and the
    // dialog then offers a way to get more.
    this.button.active = left > 0;
    this.button.text = left > 0 ? 'Donate' : 'Done today';
    // At zero the argument is false, which leaves the box empty, so "Done today" stands without a
    // price. With a price of 2000 and 1500 owned, the tag is marked as short.
    this.price.replaceChildren(
      left > 0 && <PriceTag icon={icon} text={MyUtils.formatNum2(count)} isShort={have < count} />,
    );
  }
}
