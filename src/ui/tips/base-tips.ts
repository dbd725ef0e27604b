import { BaseView } from '../dialogs/base-view';
import type { RewardEntry } from '../rewards/reward-entry';
import type { TipsBtnType } from './tips-const';

/** Content of a tip: a text, a text or currency with a maximum width, an item, or several items. */
export type TipsData =
  string | { content?: string; maxWidth?: number } | { tempId: string } | { items: readonly RewardEntry[] };

export interface TipsSource {
  tipsData: TipsData;
  showBtnsType?: TipsBtnType;
}

/** Base class for the body of a tip. Subclasses fill it in `updateByDataSource`. */
export class BaseTips extends BaseView<TipsSource> {
  /** The tip has much text, so the screen behind it is dimmed. */
  readonly isLong: boolean = false;
  /** The tip is as wide as the screen, and stands in its middle. */
  isWide = false;
}
