import { Registry } from '../../core/registry';
import type { BaseView } from '../../ui/dialogs/base-view';
import type { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import type { Feast, FeastTab, TabKind, TabOf } from './feast';
import type { FeastManager } from './feast-manager';
import { allFeasts } from './feasts';
import { TabState } from './tab-state';

/** All that one kind of tab is. */
interface Kind<Name extends TabKind> {
  /** Without it, the view adds itself to the dialogs. */
  makeView?: (feast: Feast, tab: TabOf<Name>) => BaseView;
  /** What else it opens. */
  dialogs?: (feast: Feast, tab: TabOf<Name>) => readonly (readonly [DialogName | undefined, () => BaseView])[];
  /** Where something can wait for the player. */
  State?: new (
    manager: FeastManager,
    tab: TabOf<Name>,
  ) => TabState<Name>;
  /** It is still there when the feast is over, and calls him only then. */
  outlasts?: boolean;
}

const kinds = new Registry<TabKind, Kind<never>>();

/** It is there in each feast whose description has such a tab. */
export function addKind<Name extends TabKind>(name: Name, kind: Kind<Name>): void {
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

export const outlasts = ({ kind }: FeastTab): boolean => kinds.get(kind)?.outlasts ?? false;
