import type { Component } from '../../../engine/component';
import type { Asker } from '../../../net/ask';
import type { CurrencyKey } from '../../../ui/currencies/currencies';
import type { Dot, TabBase, TabKind, Tabs } from '../feast';
import { TabState } from '../tab-state';
import type { Content } from './lists';

/** A page with one list, or with several: each has a dot of its own. */
export interface ListsTab extends TabBase {
  /** Below all of them. */
  note?: string;
  /** What is paid with there, where it is seen nowhere else. */
  purse?: CurrencyKey;
  /** Whoever turns back to it finds the list that he has left. */
  keepsList?: true;
  shelves: readonly ({ text: string; dot: Dot } | undefined)[];
}
export type ListsKind = { [Kind in TabKind]: Tabs[Kind] extends ListsTab ? Kind : never }[TabKind];

export abstract class ListsState<Kind extends ListsKind = ListsKind> extends TabState<Kind> {
  /** Nothing, as long as nobody knows. */
  abstract contentOf(list: number): Content | undefined;

  /** Claims or buys something, and shows what it was. What has changed may be told first: then its button has gone. */
  abstract take(list: number, id: string, button: Component, view: Asker): void;

  askList(_list: number): void {
    this.ask();
  }
}
