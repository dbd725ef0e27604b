import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { talkerTable } from './task-tables';

declare module '../../core/user-config-const' {
  interface Settings {
    /** Ids of the NPCs to whom the player has talked. */
    met: readonly string[];
  }
}

const metNpcs = (): readonly string[] => SetManager.getConfigVal('met', []);

export function recordMeeting(npcId: string): void {
  if (!metNpcs().includes(npcId)) SetManager.setConfig('met', [...metNpcs(), npcId]);
}

/**
 * Sends the character to the next NPC on a map to whom the player hasn't talked yet. After the last one, it starts
 * again.
 */
export function walkToNextNpc(mapId = GlobalData.playerData.curMapId): void {
  const people = talkerTable.all().flatMap((one) => (one.mapId === mapId ? [one.id] : []));
  if (people.every((id) => metNpcs().includes(id))) {
    SetManager.setConfig(
      'met',
      metNpcs().filter((id) => !people.includes(id)),
    );
  }
  const next = people.find((id) => !metNpcs().includes(id));
  if (next) CmdUtils.doCmdOption(['npc', next]);
}
