import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { type FubenBossRow, fubenBossTable } from '../tables';

/** A boss, and in what kind of place: 0 is a normal one, where the first victory over him has a reward. */
export type Drops = FubenBossRow & {
  index: number;
  /** What the whole place has to offer is seen first. */
  isPlaceFirst?: boolean;
};

export function dropsOf(bossId: string): Drops | undefined {
  const row = fubenBossTable.get(bossId);
  return row && { ...row, index: row.firstDrops?.length ? 0 : 1 };
}

export function showDrops(bossId: string, isPlaceFirst = false): void {
  const drops = dropsOf(bossId);
  if (drops) LayerManager.showDlgById(DialogName.FubenDropsDlg, { ...drops, isPlaceFirst });
}
