/*
 * Importing this module is enough to give `uiServices` its factory for item cells and its owned
 * note, and to load the icons.
 */
import { provideServices } from '../../core/declare-services';
import { make } from '../../engine/make';
import { CELL_SIZE } from '../../ui/kit/item-cell';
import { uiServices } from '../../ui/services';
import { notNeededNote } from '../model/special-uses';
import { ItemCell } from './item-cell';
import '../icons';

provideServices(uiServices, {
  createItemCell: (size = CELL_SIZE) => make(ItemCell, { size }),
  ownedNote: notNeededNote,
});
