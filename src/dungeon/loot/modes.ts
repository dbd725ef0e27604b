import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dungeonServices } from '../services';
import type { LootMode } from './loot';

interface Mode {
  dialog: DialogName;
  /** Says who can take the third piece for nothing. Without words it has its price. */
  privilege: () => string | undefined;
}

/** It counts in raids and in the realm. */
export const hasPrivilege = (): boolean => GlobalData.playerData.isMysteryDiantang;
const OWN = 'Free with your privilege';

function raidPrivilege(): string | undefined {
  const name = dungeonServices.raidPrivilege();
  return name && (hasPrivilege() ? OWN : `Purchase ${name} Privilege to free choose!`);
}

export const modes: Readonly<Record<LootMode, Mode>> = {
  shared: { dialog: DialogName.FubenRewardDlg, privilege: raidPrivilege },
  alone: { dialog: DialogName.FubenReward6Dlg, privilege: () => undefined },
  realm: {
    dialog: DialogName.FubenReward1Dlg,
    privilege: () => (hasPrivilege() ? OWN : 'Free to choose after activating M+ privilege'),
  },
};

/** Of the piece that a privilege can bring. */
const PRIVILEGED = 2;

export const privilegeFor = (mode: LootMode, row: number): string | undefined =>
  row === PRIVILEGED ? modes[mode].privilege() : undefined;
