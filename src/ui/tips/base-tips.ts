import { BaseView } from '../dialogs/base-view';
import type { RewardEntry } from '../rewards/reward-entry';
import type { TipsBtnType } from './tips-const';

/** A text, a text or currency with a width, an item, or several. */
export type TipsData =
  string | { content?: string; maxWidth?: number } | { tempId: string } | { items: readonly RewardEntry[] };

export interface TipsSource {
  tipsData: TipsData;
  showBtnsType?: TipsBtnType;
}

/** The body of a tip. It builds itself in `updateByDataSource`. */
export class BaseTips extends BaseView<TipsSource> {
  /** A veil lies behind it: there is much to read. */
  readonly isLong: boolean = false;
  /** It is as wide as the screen, and stands in its middle. */
  isWide = false;
}
