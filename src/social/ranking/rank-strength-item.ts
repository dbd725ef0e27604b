import type { Node } from '../../engine/node';
import { RankRow } from '../../ui/kit/rank-row';
import { uiServices } from '../../ui/services';
import type { Place } from './places';

/** Somebody among the strongest. A tap opens his menu. */
export class RankStrengthItem extends RankRow<Place> {
  constructor(node?: Node) {
    super(node);
    this.onTap = () => this.dataSource && uiServices.openPlayerMenu(this.dataSource.player, { target: this.node });
  }
}
