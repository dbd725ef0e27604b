/*
 * Supplies the damage dialog with a made-up ranking of ten players, so that it can be shown
 * without a real hunt.
 */
import { MsgId } from '../../../net/message-proto';
import { pretendAnswer, pretendPush } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleLook } from '../../../ui/model/sample-look';

const sampleHunterNames = ['Perrin', 'Aldith', 'Isolde', 'Merrow', 'Wilmot', 'Tamsin', 'Hale', 'Sable', 'Wren', 'Maud'];

samples.add(DialogName.SpringHarmDlg, () => {
  // Values fall evenly with the rank: the damage goes from 165,300 for the first player to 39,300
  // for the tenth.
  const arenaRankPlayer = sampleHunterNames.map((name, i) => ({
    id: name,
    name,
    lv: 60 - i,
    vocation: 1 + (i % 6),
    fight: 23_100 - 400 * i,
    curTouxinag: sampleLook(1 + (i % 6), 1 + (i % 6)).touxiangId,
    score: 165_300 - 14_000 * i,
    rank: i + 1,
  }));
  // Rank 14 lies outside the ten listed players.
  const ranking = { myRank: 14, arenaRankPlayer } as never;
  // The request is answered here, so that the real ranking doesn't replace this one.
  pretendAnswer(MsgId.C2S_749, ranking);
  pretendPush(MsgId.S2C_749, ranking);
  return [undefined];
});
