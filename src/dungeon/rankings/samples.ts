/*
 * Supplies the arguments with which the ranking dialogs are shown as samples. The weekly dialog
 * takes no argument and asks the server, so its sample also sets up a pretended answer to that
 * request.
 */
import { MINUTE } from '../../core/time/time-display';
import { MsgId } from '../../net/message-proto';
import { pretendAnswer } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { samplePartners, sampleRoom } from '../room-dialogs/sample-room';

samples.add(DialogName.FubenRankDlg, () => ['f3003']);
// A percentage, not a position, like `curRank` in the weekly sample.
samples.add(DialogName.FubenRankRewardDlg, () => [3]);
samples.add(DialogName.FubenWeekRankDlg, () => {
  const { playerInfo } = sampleRoom();
  pretendAnswer(MsgId.C2S_805, {
    mapId: 'f3001',
    curRank: 3,
    curRanking: 42,
    curWeekCeng: 14,
    curWeekTime: 17 * MINUTE,
    lastRank: 7,
    lastRanking: 96,
    lastWeekCeng: 11,
    lastWeekTime: 21 * MINUTE,
    players: [...samplePartners().players, ...playerInfo.slice(1, 2)],
  });
  return [undefined];
});
