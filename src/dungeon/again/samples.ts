import { GlobalData } from '../../core/record/global-data';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleRoom } from '../room-dialogs/sample-room';
import { sampleParty } from '../run/sample-run';

/**
 * Sample of a vote: one member hasn't answered yet, one has refused. There is more time left than in the game, as a busy
 * machine takes its screenshots late.
 */
const sampleVote = () => {
  const playerInfo = sampleParty();
  return sampleRoom({ playerInfo, ready: ['Maud', 'Isolde'], reject: ['Tamsin'], left: 60_000 });
};

samples.add(DialogName.FubenLoadingDlg, () => {
  pretendState(GlobalData.playerData, { curMapId: 'f2001' });
  return [sampleParty()];
});
/** Uses up the free run of the day, as the team has just ended a run. */
const pretendPaidEntry = () => pretendState(GlobalData.playerData, { fbFreeEnterMap: new Map() });

samples.add(DialogName.FubenReadyDlg, () => {
  pretendPaidEntry();
  return [sampleVote()];
});
samples.add(DialogName.FubenReplayDlg, () => {
  pretendPaidEntry();
  return [{ msg: sampleRoom({ ready: [] }), playerLen: 4 }];
});
