import { DataFileName } from '../../src/core/tables/data-file-name.ts';
import type { MenuRow } from '../../src/ui/dialogs/menu-btn.ts';
import { addRows } from './tables.ts';

const atLevel = (id: string, level: number, second = level, cmd: readonly string[] = []): MenuRow => ({
  id,
  openPars: [level],
  openPars1: second === level ? [] : [second],
  desc: `Opens at level ${level}`,
  desc1: second === level ? '' : `Opens at level ${second}`,
  cmd,
});

addRows<MenuRow>(DataFileName.SystemOpenData, [
  atLevel('so_juese', 1, 1, ['mainbottom', '1']),
  atLevel('so_mail', 1, 1, ['open', 'MailDlg']),
  atLevel('so_chengzhen', 5),
  atLevel('so_friend', 6),
  atLevel('so_blacksmith', 8, 9),
  atLevel('so_fuben', 10, 12),
  atLevel('so_cangpin', 14),
  atLevel('so_family', 16),
  atLevel('so_arena', 20),
  atLevel('so_muzhuang', 22),
  atLevel('so_daoshi', 30),
  atLevel('so_moxizhanchang', 40),
]);
