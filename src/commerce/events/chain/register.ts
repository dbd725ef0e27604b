/*
 * Registers the chain tabs' state and view as soon as it is imported.
 */
import { addKind } from '../tab-kinds';
import { ChainState } from './chain-state';
import { ChainView } from './chain-view';

addKind('chain', { State: ChainState, makeView: (feast, tab) => new ChainView(feast, tab) });
