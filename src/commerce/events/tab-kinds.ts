import { Registry } from '../../core/registry';
import type { BaseView } from '../../ui/dialogs/base-view';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import type { Feast, FeastTab, TabKind, TabOf } from './feast';
import type { FeastManager } from './feast-manager';
import { allFeasts } from './feasts';
import { TabState } from './tab-state';

/** Classes and functions for one kind of tab. */
interface TabKindInfo<Name extends TabKind> {
  /** Makes the page. `undefined`: the page is registered elsewhere. */
  makeView?: (feast: Feast, tab: TabOf<Name>) => BaseView;
  /** Other dialogs that the tab opens. */
  dialogs?: (feast: Feast, tab: TabOf<Name>) => readonly (readonly [DialogName | undefined, () => BaseView])[];
  /** Class of the player's state in the tab. `undefined`: the tab has no red dot. */
  State?: new (
    manager: FeastManager,
    tab: TabOf<Name>,
  ) => TabState<Name>;
  /** Whether the tab stays when the event is over. Only then it can have a red dot. */
  outlasts?: boolean;
}

const kinds = new Registry<TabKind, TabKindInfo<never>>();

/** Registers a kind of tab, with a page for each event that has such a tab. */
export function addKind<Name extends TabKind>(name: Name, kind: TabKindInfo<Name>): void {
  kinds.add(name, kind as never);
  for (const feast of allFeasts)
    for (const tab of feast.tabs) {
      if (tab.kind !== name) continue;
      const own = tab as TabOf<Name>;
      const { makeView } = kind;
      if (makeView) dialogs.add(tab.view, () => makeView(feast, own));
      for (const [dialog, make] of kind.dialogs?.(feast, own) ?? []) if (dialog) dialogs.add(dialog, make);
    }
}

export function makeState(manager: FeastManager, tab: FeastTab): TabState {
  const { State = TabState } = kinds.get(tab.kind) ?? {};
  return new State(manager, tab as never) as TabState;
}

export const outlastsEvent = ({ kind }: FeastTab): boolean => kinds.get(kind)?.outlasts ?? false;
