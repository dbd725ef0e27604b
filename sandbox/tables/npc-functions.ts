import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { NpcFunParRow, NpcFunRow } from '../../src/hud/tasks/task-tables.ts';
import { addRows } from './tables.ts';

/** Service of NPCs who show the way to other lands, and have a training dummy. */
export const GUIDE = 'guide';
/** Service of NPCs who have keys for the chests that players find. */
export const KEYS = 'keys';
/** Service of NPCs who deal with mercenaries. */
export const HIRING = 'hiring';
/** Service of NPCs who help mentors. */
export const LEADING = 'leading';

/** Service of NPCs who have a shop for friends, by the reputation that counts there. */
export const friendShopFunction = (reputation: number): string => `friend${reputation}`;
const REPUTATIONS = [10011, 10012, 10013, 10014, 10015] as const;

addRows<NpcFunRow>(DataFileName.NpcFun, [
  ...REPUTATIONS.map((reputation) => ({ id: friendShopFunction(reputation), openName: ['NpcDlg'] })),
  { id: GUIDE, openName: ['NpcDlg'] },
  { id: KEYS, openName: ['NpcDlg'] },
  { id: HIRING, openName: ['NpcDlg'] },
  { id: LEADING, openName: ['NpcDlg'] },
]);
addRows<NpcFunParRow>(DataFileName.NpcFunPar, [
  ...REPUTATIONS.map((reputation) => ({
    id: friendShopFunction(reputation),
    fun1: 'What do you have for friends?',
    funpar1: ['open', 'ShengWangShopDlg', `${reputation}`],
    fun2: '',
    funpar2: [],
  })),
  {
    id: GUIDE,
    fun1: 'Show me the lands of the Accord&Show me the lands of the Clans',
    funpar1: ['open', 'MapWorldDlg'],
    fun2: 'Let me practise on your dummy',
    funpar2: ['openXunLian'],
  },
  {
    id: KEYS,
    fun1: 'Open my chests',
    funpar1: ['open', 'BaoKuDlg'],
    fun2: 'Show me the Abyss Box',
    funpar2: ['open', 'MagicBoxDlg'],
  },
  {
    id: HIRING,
    fun1: 'Who wants to hire my partners?',
    funpar1: ['open', 'YongbingTeamFubenDlg'],
    fun2: '',
    funpar2: [],
  },
  {
    id: LEADING,
    fun1: 'How do I become a mentor?',
    funpar1: ['open', 'DaoShiDlg'],
    fun2: '',
    funpar2: [],
  },
]);
