import { BaseView } from '../dialogs/base-view';
import type { TipsBtnType } from './tips-const';

/** A text, a text or currency with a width, or an item. */
export type TipsData = string | { content?: string; maxWidth?: number } | { tempId: string };

export interface TipsSource {
  tipsData: TipsData;
  showBtnsType?: TipsBtnType;
}

/** The body of a tip. It builds itself in `updateByDataSource`. */
export class BaseTips extends BaseView<TipsSource> {}
