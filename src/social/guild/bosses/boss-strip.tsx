import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column } from '../../../ui/kit/box';
import { Strip } from '../../../ui/kit/strip';
import { BOSS_CARD, BossCard } from './boss-card';
import type { Hunted } from './hunted';

/** Four of them fill the page. */
const PLACE = { flexGrow: 1, flexShrink: 0, flexBasis: 150, height: BOSS_CARD } as const;

/** All bosses of the guild beside each other: as many as there are. */
export class BossStrip extends Strip {
  onChoose?: (boss: Hunted) => void;
  private chosen?: string;
  private places: readonly Column[] = [];

  constructor(node?: Node) {
    super(node);
    this.style = { flexShrink: 0 };
    this.contentStyle = { gap: 12 };
    this.ground = 'page';
  }

  show(bosses: readonly Hunted[], chosen?: Hunted): void {
    if (bosses.length !== this.places.length) {
      this.places = bosses.map(() => make(Column, { style: PLACE }));
      this.refill(this.places);
    }
    for (const [i, boss] of bosses.entries())
      this.places[i]!.refill(<BossCard boss={boss} isChosen={boss === chosen} onTap={() => this.onChoose?.(boss)} />);
    // Whoever looks at the others isn't called back.
    if (chosen?.row.id === this.chosen) return;
    this.chosen = chosen?.row.id;
    const place = chosen && this.places[bosses.indexOf(chosen)];
    if (place) this.reveal(place);
  }
}
