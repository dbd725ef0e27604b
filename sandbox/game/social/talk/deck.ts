import { shuffled } from '../../items/random.ts';

/** Draws cards in random order. Each card comes once before any card is repeated. */
export class ShuffledDeck<Card> {
  private remaining: Card[] = [];

  constructor(private readonly cards: readonly Card[]) {}

  /** Tries cards until `play` returns a result for a card. Skipped cards are tried again later. */
  playNext<Outcome>(play: (card: Card) => Outcome | undefined): Outcome | undefined {
    for (const pile of [this.remaining, this.cards]) {
      for (const card of shuffled(pile)) {
        const outcome = play(card);
        if (outcome === undefined) continue;
        this.remaining = pile.filter((other) => other !== card);
        return outcome;
      }
    }
    return undefined;
  }
}
