import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import { addRows } from './tables.ts';

interface FunctionRow {
  id: string;
  /** The dialog that shows what he offers. */
  openName: readonly string[];
}

/** Each text with its command. Of two texts joined by "&" the second is for the Clans. */
interface OfferRow {
  id: string;
  fun1: string;
  funpar1: readonly string[];
  fun2: string;
  funpar2: readonly string[];
}

/** He knows the roads, and has a dummy to practise on. */
export const GUIDE = 'guide';

addRows<FunctionRow>(DataFileName.NpcFun, [{ id: GUIDE, openName: ['NpcDlg'] }]);
addRows<OfferRow>(DataFileName.NpcFunPar, [
  {
    id: GUIDE,
    fun1: 'Show me the lands of the Accord&Show me the lands of the Clans',
    funpar1: ['open', 'MapWorldDlg'],
    fun2: 'Let me practise on your dummy',
    funpar2: ['openXunLian'],
  },
]);
