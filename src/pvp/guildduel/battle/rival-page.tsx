import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../../../ui/kit/box';
import { type Rival, RivalCard } from './rival-card';

const CARD_COLUMNS = 3;
export const RIVALS_PER_PAGE = 6;

/** Page with six opponents, in two rows of three. */
export class RivalPage extends Column {
  onChoose?: (rival: Rival) => void;
  private rivals: readonly Rival[] = [];
  private readonly cards = Array.from({ length: RIVALS_PER_PAGE }, (_, i) =>
    make(RivalCard, {
      name: `rival${i}`,
      onTap: () => this.rivals[i] && this.onChoose?.(this.rivals[i]),
    }),
  );

  constructor(node?: Node) {
    super(node);
    // Space for the frame around the chosen card.
    this.style = { gap: 12, padding: 8 };
  }

  view = () =>
    [0, CARD_COLUMNS].map((from) => (
      <Row gap={12} grow={1} align="stretch">
        {this.cards.slice(from, from + CARD_COLUMNS)}
      </Row>
    ));

  findCard(id: string): RivalCard | undefined {
    return this.cards[this.rivals.findIndex(({ playerInfo }) => playerInfo?.playerMsg?.id === id)];
  }

  show(rivals: readonly Rival[], chosen: string, own: number): void {
    this.rivals = rivals;
    for (const [i, card] of this.cards.entries())
      card.show(rivals[i], rivals[i]?.playerInfo?.playerMsg?.id === chosen, own);
  }
}
