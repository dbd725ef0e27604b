import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleFighters } from '../sample-people';

samples.add(DialogName.GuildPKRankDlg, () => [
  {
    myRank: 23,
    myIntVlRank: 8.2,
    myTeamZhanLi: 139_200,
    myScore: 60,
    guildWarRankPlayer: sampleFighters().map(({ name, lv, curTouxinag, fight }, i) => ({
      rank: i + 1,
      name,
      lv,
      curTouxinag,
      teamZhanLi: fight * 9,
      score: 180 - 10 * i,
    })),
  },
]);
samples.add(DialogName.GuildPKRewardDlg, () => [4]);
