import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { samplePlayers } from '../sample-people';

const sampleGuilds = () => {
  const [leaderId, leaderId2] = samplePlayers();
  return [
    { guildId: '12-7', guildName: 'Lanternwatch', serverId: 's1', star: 24, lv: 6, zZhanLi: 1_180_000 },
    { guildId: '38-2', guildName: 'The Good Chairs', serverId: 's38', star: 19, lv: 7, zZhanLi: 940_000 },
  ].map((guild) => ({ ...guild, leaderId, leaderId2 }));
};

/** Power of an opponent's whole team. The strongest come first; the fifth is the first one to beat. */
const teamPower = (place: number): number => Math.round(148_000 * 0.86 ** place);

samples.add(DialogName.GuildDuiJueDlg, () => {
  const [my, other] = sampleGuilds();
  const list = samplePlayers().map(({ playerMsg, ...playerInfo }, i) => ({
    playerInfo: { ...playerInfo, playerMsg: playerMsg && { ...playerMsg, zhanli: teamPower(i) } },
    job: i ? 1 + (i % 3) : 1,
    star: i % 3 ? 1 : 3,
    lost: [0, 1, 0, 2, 0, 3][i % 6],
  }));
  const msg = { my, other, list, job: 2, teamZhanli: 139_200, count: 2, maxCount: 3, closeTime: 18_760 };
  return [{ msg, guildStar: 24 }];
});
samples.add(DialogName.GuildTarInfoDlg, () => [sampleGuilds()[1]]);
