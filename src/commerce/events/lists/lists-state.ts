import type { Component } from '../../../engine/component';
import type { RequestSender } from '../../../net/send-request';
import type { CurrencyKey } from '../../../ui/currencies/currencies';
import type { RedDotName, TabBase, TabKind, TabsByKind } from '../feast';
import { TabState } from '../tab-state';
import type { ListContent } from './lists';

/** Tab with one or several lists, each with a red dot of its own. */
export interface ListsTab extends TabBase {
  /** Text below all lists. */
  note?: string;
  /** Currency that the page shows, if the player can't see it elsewhere. */
  purse?: CurrencyKey;
  /** Whether the page opens with the list that was open last. Default: with the first one. */
  keepsList?: true;
  shelves: readonly ({ text: string; dot: RedDotName } | undefined)[];
}
export type ListsKind = { [Kind in TabKind]: TabsByKind[Kind] extends ListsTab ? Kind : never }[TabKind];

export abstract class ListsState<Kind extends ListsKind = ListsKind> extends TabState<Kind> {
  /** Returns the content of a list. `undefined` until the server has answered. */
  abstract contentOf(list: number): ListContent | undefined;

  /**
   * Claims or buys something, and shows the reward. The changed state can arrive before the answer: then the button is
   * gone already.
   */
  abstract claimOrBuy(list: number, id: string, button: Component, view: RequestSender): void;

  requestList(_list: number): void {
    this.requestState();
  }
}
