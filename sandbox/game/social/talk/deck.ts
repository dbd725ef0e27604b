import { shuffled } from '../../items/luck.ts';

/** Draws cards at random, each one once before any comes again. */
export class ShuffledDeck<Card> {
  private remaining: Card[] = [];

  constructor(private readonly cards: readonly Card[]) {}

  /** Tries cards until `play` returns something for one. Those that were skipped come up again later. */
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
