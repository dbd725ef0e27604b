import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../kit/box';
import { Label } from '../kit/label';
import { TipsViewType } from '../tips/tips-const';
import { TipsManager } from '../tips/tips-manager';
import type { RewardEntry } from './reward-entry';

/** Cell such as "+3" at the end of a row that has no room for all items. A tap shows all of them. */
export class MoreCell extends Row {
  private readonly count = make(Label, { look: 'heavy' });

  constructor(node?: Node) {
    super(node);
    this.justify = 'center';
    this.skin = 'cellEmpty';
    this.append(this.count);
  }

  set size(side: number) {
    this.style = { width: side, height: side };
  }

  show(rest: number, items: readonly RewardEntry[]): void {
    this.count.text = `+${rest}`;
    this.onTap = () => TipsManager.showTipsDlg({ viewType: TipsViewType.Gift, tipsData: { items }, target: this.node });
  }
}
