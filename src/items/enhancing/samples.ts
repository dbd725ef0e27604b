/*
 * Supplies sample lines for the total attributes popup. The outer array is the argument list, with
 * the attributes as its single entry.
 */
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import type { ComparedAttribute } from '../model/attribute-lists';

samples.add(DialogName.QiangHuaAllAttr, (): [ComparedAttribute[]] => [
  [
    { name: 'Attack power', value: '41' },
    { name: 'Armor', value: '418' },
    { name: 'Health', value: '1310' },
    { name: 'Critical', value: '205' },
  ],
]);
