/*
 * Shows what a card gives now and what it would give when fully raised. `draw` calls `cardGrowths`
 * twice: with the player's record, and with the highest level and star that the tables hold. It
 * offers no action, so it also suits cards that the player doesn't own.
 */
import type { CollectionCard } from '../../core/record/login-records';
import { make } from '../../engine/make';
import { Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { Bonuses } from '../../ui/kit/showcase/bonuses';
import { textColor } from '../../ui/kit/theme';
import { CardDlg } from './card-dlg';
import { cardGrowths } from './card-growths';
import type { CardRow } from './card-tables';
import { cardLevelRow, cardStarRow } from './cards';

/** Popup with the details of a card, without buttons. The parameter is the table row of the card. */
export class CangPinPreviewDlg extends CardDlg<Readonly<CardRow>> {
  private readonly main = new Bonuses();
  private readonly advanced = new Bonuses();
  private readonly rising = new Bonuses();
  private readonly txtStage = make(Label, { look: 'heavy', color: textColor.vellum.muted });

  constructor() {
    super();
    this.frame.title = 'Collection';
  }

  protected override makeContent = () => (
    <Column gap={8} style={{ marginBottom: 12 }}>
      <Heading text="Attribute" />
      {this.main}
      <Heading text="Affix" />
      {this.advanced}
      <Heading text="Upgrade and Upstar">{this.txtStage}</Heading>
      {this.rising}
    </Column>
  );

  override refresh(card?: Readonly<CardRow>): void {
    this.showCard(card?.id);
  }

  protected override draw(card: Readonly<CardRow>, { lv, star }: CollectionCard): void {
    const { main, advanced } = cardGrowths(card, { lv, star });
    // Level and stars are searched separately, as they have tables of their own.
    const best = {
      lv: highestStepNumber((n) => cardLevelRow(card.id, n)),
      star: highestStepNumber((n) => cardStarRow(card.id, n)),
    };
    // Both maxima go in together, so the last list holds complete totals, not the gain over the
    // current state.
    const most = cardGrowths(card, best);
    this.main.list = main;
    this.advanced.list = advanced;
    this.txtStage.text = `Total at Lv ${best.lv} with ${best.star} stars`;
    this.rising.list = [...most.main, ...most.advanced];
  }
}

/**
 * Counts up from step 1 until a row is missing. Rows 1, 2 and 3 give 3; without a row 1 the result
 * is 0. Steps must have no gaps: with rows 1, 2 and 4 the search ends at 2.
 */
const highestStepNumber = (rowAt: (step: number) => unknown): number => {
  let step = 0;
  while (rowAt(step + 1)) step++;
  return step;
};
