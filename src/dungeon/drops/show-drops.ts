import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type FubenBossRow, fubenBossTable } from '../tables';

/** Row of a boss, for the dialog that shows what the boss drops. */
export type BossDropsParams = FubenBossRow & {
  /** 0: the boss has a reward for the first kill, as in normal dungeons. 1: it has none. */
  index: number;
  /** Whether the dialog opens with the rewards of the whole dungeon. */
  opensWithRewards?: boolean;
};

export function dropsOf(bossId: string): BossDropsParams | undefined {
  const row = fubenBossTable.get(bossId);
  return row && { ...row, index: row.firstDrops?.length ? 0 : 1 };
}

export function showDrops(bossId: string, opensWithRewards = false): void {
  const drops = dropsOf(bossId);
  if (drops) LayerManager.showDlgById(DialogName.FubenDropsDlg, { ...drops, opensWithRewards });
}
