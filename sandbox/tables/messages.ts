/*
 * Adds three coloured message templates as the module loads; the first two have two `%s` places to
 * fill, the third has one.
 */
import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { MsgRow } from '../../src/ui/messages/msg-manager.ts';
import { addRows } from './tables.ts';

addRows<MsgRow>(DataFileName.MsgData, [
  { id: '1', msg: '<color=#F1FF57>%s</color> has found the <color=#2EEF15>%s</color> in the Silent Barrow!' },
  { id: '2', msg: '<color=#F1FF57>%s</color> has slain <color=#FF5A75>%s</color>.' },
  { id: '3', msg: 'The guild <color=#F1FF57>%s</color> holds the towers of Moonwatch.' },
]);
