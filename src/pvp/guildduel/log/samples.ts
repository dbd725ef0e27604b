import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleFighters } from '../sample-people';

const HOUR = 3_600_000;

samples.add(DialogName.GuildBattleRiZhiDlg, () => {
  const all = sampleFighters();
  const logInfoList = [2, 1, 4, -1, 0, 3].map((stars, i) => ({
    id: `${i}`,
    pkTime: Date.now() - HOUR * 5 * i,
    battleType: i % 2,
    resultType: stars > 0 ? 1 : 2,
    attacker: all[i],
    defender: all[11 - i],
    attackerStarNum: i % 2 ? 0 : stars,
    defenderStarNum: i % 2 ? stars : 0,
  }));
  const guilds = { myServerId: 's1', serverId: 's38', guildName: 'The Good Chairs', guildId: '38-2' };
  return [{ ...guilds, myGuildStarScore: 24, tarGuildStarScore: 19, logInfoList }];
});
