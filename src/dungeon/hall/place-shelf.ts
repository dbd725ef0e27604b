import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Offer } from './offers';
import { CARD, PlaceCard } from './place-card';

/** Room for the frame of the chosen one. */
const EDGE = 10;
/** And above it for what hangs on a card. */
const TOP = 26;
const GAP = 12;
const GLIDE = 0.2;

/** All places side by side, one tap away. */
export class PlaceShelf extends ScrollView {
  onChoose?: (offer: Offer) => void;
  private cards: { offer: Offer; card: PlaceCard }[] = [];

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.contentStyle = { gap: GAP, padding: EDGE, paddingTop: TOP };
    this.style = { height: CARD.height + 54 + EDGE + TOP, margin: -EDGE, marginTop: -TOP };
  }

  set offers(offers: readonly Offer[]) {
    for (const { card } of this.cards) card.destroy();
    this.cards = offers.map((offer) => ({
      offer,
      card: make(PlaceCard, { offer, onTap: () => this.onChoose?.(offer) }),
    }));
    this.children = this.cards.map(({ card }) => card);
  }

  set chosen(chosen: Offer) {
    for (const { offer, card } of this.cards) {
      const isChosen = offer.row.id === chosen.row.id;
      card.isChosen = isChosen;
      if (isChosen) this.reveal(card, GLIDE);
    }
  }
}
