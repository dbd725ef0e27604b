/*
 * Shows one card's requirement, effect and attributes, with the actions that fit its state.
 * `refresh` passes the card's id to the base class, and `draw` fills the labels and lists that
 * `makeContent` has placed. Those widgets stay the same between draws, except for the contents of
 * the foot, which are built anew.
 */
import type { CollectionCard } from '../../core/record/login-records';
import { make } from '../../engine/make';
import { Column, Row } from '../../ui/kit/box';
import { Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { textColor } from '../../ui/kit/theme';
import { CardDlg } from './card-dlg';
import { cardGrowths } from './card-growths';
import type { CardRow } from './card-tables';
import { actionsOf, hasLevelToActivate } from './exhibits';

const { good, bad, muted, text } = textColor.vellum;

/**
 * Popup with the details of a card, and buttons for what the player can do with it. The parameter is the record of the
 * card.
 */
export class CangPinJihuoDlg extends CardDlg<CollectionCard> {
  private readonly txtLevel = make(Label, { look: 'heavy' });
  private readonly txtEffect = make(Label, { wrap: true, align: 'right', style: { flexGrow: 1, flexBasis: 0 } });
  private readonly main = new Bonuses();
  private readonly advanced = new Bonuses();
  private readonly foot = make(Column, {});

  constructor() {
    super();
    this.frame.title = 'Collection';
  }

  protected override makeContent = () => (
    <Column gap={8}>
      <Row justify="space-between" style={{ height: 40, paddingHorizontal: 14 }}>
        <Label color={muted} text="Character level needed" />
        {this.txtLevel}
      </Row>
      <Row gap={20} justify="space-between" style={{ minHeight: 40, paddingHorizontal: 14 }}>
        <Label color={muted} text="Special effect" />
        {this.txtEffect}
      </Row>
      <Heading text="Attribute" />
      {this.main}
      <Heading text="Affix" />
      {this.advanced}
      {this.foot}
    </Column>
  );

  override refresh(record?: CollectionCard): void {
    // `uuid` serves as the id of the card: the preview popup passes the `id` of a table row to the
    // same method.
    this.showCard(record?.uuid);
  }

  protected override draw(card: Readonly<CardRow>, { lv, star }: CollectionCard): void {
    // No third argument is given, as this popup compares no steps.
    const { main, advanced } = cardGrowths(card, { lv, star });
    this.txtLevel.text = `${card.playerLv}`;
    // The colour tells whether the character's level is enough to activate the card, whatever the
    // card's own level is.
    this.txtLevel.color = hasLevelToActivate(card) ? good : bad;
    // `||` also catches an empty description, which `??` would let through as a blank line.
    this.txtEffect.text = card.effectDesc || 'N/A';
    this.txtEffect.color = card.effectDesc ? good : text;
    this.main.list = main;
    // A card without affixes gets one placeholder entry, so that the heading doesn't stand over an
    // empty space.
    this.advanced.list = advanced.length ? advanced : [{ name: 'N/A', now: '' }];
    // The callback closes the popup 0.05 seconds after it is called, not at once.
    const { line, buttons } = actionsOf(card, () => this.scheduleOnce(() => this.close(), 0.05));
    this.foot.replaceChildren(<Foot line={line}>{buttons}</Foot>);
  }
}
