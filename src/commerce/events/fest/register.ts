/*
 * Importing this module is enough to make `fest` tabs open `FestView`.
 */
import { addKind } from '../tab-kinds';
import { FestView } from './fest-view';

addKind('fest', { makeView: (feast, tab) => new FestView(feast, tab) });
