/*
 * Supplies sample parameters for the two chest dialogs, with made-up states in place of a real
 * run.
 */
import { MsgId } from '../../net/message-proto';
import { pretendAnswer } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { FubenTeamType } from '../rooms/fuben-manager';

const sampleBossIds = ['B200101', 'B200102', 'B200103'];
/**
 * Each digit of `states` belongs to the boss at the same position: '210' gives an open chest, one
 * that can be opened, and a locked one.
 */
const sampleChests = (states: string, type: number) => {
  const boxes = sampleBossIds.map((bossId, i) => ({ bossId, state: Number(states[i]), items: [] }));
  return { list: { boxes }, type };
};

samples.add(DialogName.FubenBoxDlg, () => [
  sampleChests('210', FubenTeamType.Default),
  sampleChests('000', FubenTeamType.Team),
]);
samples.add(DialogName.FubenBossTreasureDlg, () => {
  pretendAnswer(MsgId.C2S_541, { strValue: 'I0020016', intValue: 0 });
  return [{ id: '', bossId: 'B200103' }];
});
