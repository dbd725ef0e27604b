import { answer } from '../../core/questions';
import { make } from '../../engine/make';
import { CELL } from '../../ui/kit/item-cell';
import { uiServices } from '../../ui/services';
import { spareNote } from '../model/special-uses';
import { ItemCell } from './item-cell';
import '../icons';

answer(uiServices, { createItemCell: (size = CELL) => make(ItemCell, { size }), ownedNote: spareNote });
