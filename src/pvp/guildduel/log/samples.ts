/*
 * Supplies an example log of six fights, five hours apart, in which the own fighter attacks and
 * defends by turns.
 */
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { sampleTeams } from '../../fights/sample-fighters';
import { sampleFighters } from '../sample-people';

const HOUR = 3_600_000;

samples.add(DialogName.GuildBattleRiZhiDlg, () => {
  const [[own]] = sampleTeams();
  const rivals = sampleFighters().slice(3);
  // For `i` = 3 the stars are -1: type 1 makes the own fighter the defender, and the loss goes
  // into `defenderStarNum`, where `loggedDuelFrom` looks for it.
  const logInfoList = [2, 1, 4, -1, 0, 3].map((stars, i) => ({
    id: `${i}`,
    pkTime: Date.now() - HOUR * 5 * i,
    battleType: i % 2,
    resultType: stars > 0 ? 1 : 2,
    attacker: i % 2 ? rivals[i] : own,
    defender: i % 2 ? own : rivals[i],
    attackerStarNum: i % 2 ? 0 : stars,
    defenderStarNum: i % 2 ? stars : 0,
  }));
  const guilds = { myServerId: 's1', serverId: 's38', guildName: 'The Good Chairs', guildId: '38-2' };
  return [{ ...guilds, myGuildStarScore: 24, tarGuildStarScore: 19, logInfoList }];
});
