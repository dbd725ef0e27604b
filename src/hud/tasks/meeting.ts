import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { SetManager } from '../../core/set-manager';
import { talkerTable } from './task-tables';

declare module '../../core/user-config-const' {
  interface Settings {
    /** Those to whom he has talked, whoever sent him there. */
    met: readonly string[];
  }
}

const met = (): readonly string[] => SetManager.getConfigVal('met', []);

export function meet(npcId: string): void {
  if (!met().includes(npcId)) SetManager.setConfig('met', [...met(), npcId]);
}

/** Sends the character to one after the other, so that he meets all who live there, or here. */
export function meetNext(mapId = GlobalData.playerData.curMapId): void {
  const people = talkerTable.all().flatMap((one) => (one.mapId === mapId ? [one.id] : []));
  if (people.every((id) => met().includes(id))) {
    SetManager.setConfig(
      'met',
      met().filter((id) => !people.includes(id)),
    );
  }
  const next = people.find((id) => !met().includes(id));
  if (next) CmdUtils.doCmdOption(['npc', next]);
}
