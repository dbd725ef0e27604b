/*
 * Registers the 'packs' kind of tab with its state and page.
 */
import { ListsView } from '../lists/lists-view';
import { addKind } from '../tab-kinds';
import { PackState } from './pack-state';

addKind('packs', { State: PackState, makeView: (feast, tab) => new ListsView(feast, tab) });
