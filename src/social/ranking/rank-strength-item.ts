import type { Node } from '../../engine/node';
import { RankRow } from '../../ui/kit/rank-row';
import { uiServices } from '../../ui/services';
import type { RankingRow } from './ranking-rows';

/** Row of a player in the ranking. A tap opens his menu. */
export class RankStrengthItem extends RankRow<RankingRow> {
  constructor(node?: Node) {
    super(node);
    this.onTap = () => this.dataSource && uiServices.openPlayerMenu(this.dataSource.player, { target: this.node });
  }
}
