import { shuffled } from '../../items/luck.ts';

/** Deals all its cards by chance before one comes again. */
export class Deck<Card> {
  private left: Card[] = [];

  constructor(private readonly cards: readonly Card[]) {}

  /** The next one that leads to something; those that don't stay for later. */
  deal<Outcome>(play: (card: Card) => Outcome | undefined): Outcome | undefined {
    for (const pile of [this.left, this.cards]) {
      for (const card of shuffled(pile)) {
        const outcome = play(card);
        if (outcome === undefined) continue;
        this.left = pile.filter((other) => other !== card);
        return outcome;
      }
    }
    return undefined;
  }
}
