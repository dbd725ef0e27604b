import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { DungeonOffer } from './offers';
import { CARD_SIZE, PlaceCard } from './place-card';

/** Padding inside the scroll view, so that the frame of the chosen card isn't clipped. */
const SCROLL_PADDING = 10;
/** Padding above the cards, so that the signs on their upper edges aren't clipped. */
const TOP_PADDING = 26;
const CARD_GAP = 12;
const SCROLL_SECONDS = 0.2;

/** Row of cards in the hall with all dungeons of the open tab. It scrolls. */
export class PlaceShelf extends ScrollView {
  onChoose?: (offer: DungeonOffer) => void;
  private cards: { offer: DungeonOffer; card: PlaceCard }[] = [];

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.contentStyle = { gap: CARD_GAP, padding: SCROLL_PADDING, paddingTop: TOP_PADDING };
    this.style = {
      height: CARD_SIZE.height + 54 + SCROLL_PADDING + TOP_PADDING,
      margin: -SCROLL_PADDING,
      marginTop: -TOP_PADDING,
    };
  }

  set offers(offers: readonly DungeonOffer[]) {
    for (const { card } of this.cards) card.destroy();
    this.cards = offers.map((offer) => ({
      offer,
      card: make(PlaceCard, { offer, onTap: () => this.onChoose?.(offer) }),
    }));
    this.children = this.cards.map(({ card }) => card);
  }

  set chosenOffer(chosen: DungeonOffer) {
    for (const { offer, card } of this.cards) {
      const isChosen = offer.row.id === chosen.row.id;
      card.isChosen = isChosen;
      if (isChosen) this.reveal(card, SCROLL_SECONDS);
    }
  }
}
