import { GlobalData } from '../../core/record/global-data';
import { pretendState } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleRoom } from '../room-dialogs/sample-room';
import { sampleParty } from '../run/sample-run';

/** Sample of a vote: one member hasn't answered yet, one has refused. */
const sampleVote = () => {
  const playerInfo = sampleParty();
  return sampleRoom({ playerInfo, ready: ['Maud', 'Isolde'], reject: ['Tamsin'], left: 12_000 });
};

samples.add(DialogName.FubenLoadingDlg, () => {
  pretendState(GlobalData.playerData, { curMapId: 'f2001' });
  return [sampleParty()];
});
samples.add(DialogName.FubenReadyDlg, () => [sampleVote()]);
samples.add(DialogName.FubenReplayDlg, () => [{ msg: sampleRoom({ ready: [] }), playerLen: 4 }]);
