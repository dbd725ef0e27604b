import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { Column } from '../../../ui/kit/box';
import { BOSS_CARD, BossCard } from './boss-card';
import type { Hunted } from './hunted';

/** Four of them fill the page. */
const NARROWEST = 150;
/** Round whoever is chosen lies a frame. */
const FRAME = 11;

/** All bosses of the guild beside each other: as many as there are. */
export class BossStrip extends ScrollView {
  onChoose?: (boss: Hunted) => void;
  private chosen?: string;

  constructor(node?: Node) {
    super(node);
    this.direction = 'horizontal';
    this.style = { height: BOSS_CARD + 2 * FRAME, margin: -FRAME, flexShrink: 0 };
    this.contentStyle = { gap: 12, padding: FRAME, flexGrow: 1 };
  }

  show(bosses: readonly Hunted[], chosen?: Hunted): void {
    for (const card of this.content.nodes) card.destroy();
    const cards = bosses.map((boss) =>
      make(Column, {
        grow: 1,
        style: { minWidth: NARROWEST },
        children: <BossCard boss={boss} isChosen={boss === chosen} onTap={() => this.onChoose?.(boss)} />,
      }),
    );
    this.children = cards;
    // Whoever looks at the others isn't called back.
    if (chosen?.row.id === this.chosen) return;
    this.chosen = chosen?.row.id;
    const card = chosen && cards[bosses.indexOf(chosen)];
    if (card) this.reveal(card);
  }
}
