import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column } from '../../../ui/kit/box';
import { Strip } from '../../../ui/kit/strip';
import { BOSS_CARD_HEIGHT, BossCard } from './boss-card';
import type { BossStatus } from './boss-statuses';

/** Style of a card: four of them fill the page. */
const CARD_STYLE = { flexGrow: 1, flexShrink: 0, flexBasis: 150, height: BOSS_CARD_HEIGHT } as const;

/** Strip with the cards of all guild bosses. */
export class BossStrip extends Strip {
  onChoose?: (boss: BossStatus) => void;
  private chosenId?: string;
  private places: readonly Column[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { flexShrink: 0 };
    this.contentStyle = { gap: 12 };
    this.ground = 'page';
  }

  show(bosses: readonly BossStatus[], chosen?: BossStatus): void {
    if (bosses.length !== this.places.length) {
      this.places = bosses.map(() => make(Column, { style: CARD_STYLE }));
      this.replaceChildren(this.places);
    }
    for (const [i, boss] of bosses.entries())
      this.places[i]!.replaceChildren(
        <BossCard boss={boss} isChosen={boss === chosen} onTap={() => this.onChoose?.(boss)} />,
      );
    // Scrolls to the chosen boss only when another one is chosen: the player may be looking at the others.
    if (chosen?.row.id === this.chosenId) return;
    this.chosenId = chosen?.row.id;
    const place = chosen && this.places[bosses.indexOf(chosen)];
    if (place) this.reveal(place);
  }
}
