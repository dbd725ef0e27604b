/*
 * Registers the 'hot-update' scene with a factory that builds a HotUpdateView.
 */
import { addScene } from '../../engine/scenes';
import { HotUpdateView } from './hot-update-view';

addScene('hot-update', { make: () => new HotUpdateView() });
