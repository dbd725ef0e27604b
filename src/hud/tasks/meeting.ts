import { CmdUtils } from '../../core/cmd-utils';
import { GlobalData } from '../../core/record/global-data';
import { talkerTable } from './task-tables';

/** Those to whom he was sent. */
const met = new Set<string>();

/** Sends the character to one after the other, so that he meets all who live there, or here. */
export function meetNext(mapId = GlobalData.playerData.curMapId): void {
  const people = talkerTable.all().filter((one) => one.mapId === mapId);
  if (people.every(({ id }) => met.has(id))) for (const { id } of people) met.delete(id);
  const next = people.find(({ id }) => !met.has(id));
  if (!next) return;
  met.add(next.id);
  CmdUtils.doCmdOption(['npc', next.id]);
}
