import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dungeonServices } from '../services';
import type { LootMode } from './loot';

interface LootModeInfo {
  dialog: DialogName;
  /**
   * Returns the text that says who can choose the third piece for free. `undefined`: the piece has its normal price.
   */
  privilege: () => string | undefined;
}

/** Whether the player has the privilege to choose loot for free, which works in raids and in the great realm. */
export const hasPrivilege = (): boolean => GlobalData.playerData.isMysteryDiantang;
const FREE_TEXT = 'Free with your privilege';

function raidPrivilege(): string | undefined {
  const name = dungeonServices.raidPrivilege();
  return name && (hasPrivilege() ? FREE_TEXT : `Purchase ${name} Privilege to free choose!`);
}

export const lootModeInfos: Readonly<Record<LootMode, LootModeInfo>> = {
  shared: { dialog: DialogName.FubenRewardDlg, privilege: raidPrivilege },
  alone: { dialog: DialogName.FubenReward6Dlg, privilege: () => undefined },
  realm: {
    dialog: DialogName.FubenReward1Dlg,
    privilege: () => (hasPrivilege() ? FREE_TEXT : 'Free to choose after activating M+ privilege'),
  },
};

/** Index of the piece that is free with a privilege. */
const PRIVILEGED_ROW = 2;

export const privilegeTextFor = (mode: LootMode, row: number): string | undefined =>
  row === PRIVILEGED_ROW ? lootModeInfos[mode].privilege() : undefined;
