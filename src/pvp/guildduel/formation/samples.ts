/*
 * Supplies example messages for the three formation dialogs, in the shape that each of them
 * receives. The first has no teams, and the other two cut the sample players into runs of three.
 */
import { GuildBattleStage } from '../../../social/guild/duel';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { samplePlayers } from '../sample-people';

samples.add(DialogName.GuildPlayerBuZhenDlg, () => [
  { phase: GuildBattleStage.sign, msg: { guildPlayerArrayList: [] } },
]);
samples.add(DialogName.GuildBuZhenDlg, () => {
  const players = samplePlayers();
  // Teams start at players 0, 3 and 6 and take 3, 2 and 1 of them, so the second and third have
  // free places, which get an empty id below.
  const places = [3, 2, 1].map((count, team) => players.slice(team * 3, team * 3 + count));
  const slots = places.map((team) =>
    [0, 1, 2].map((place) => ({ playerId: team[place]?.playerMsg?.id ?? '', playerMsg: team[place]?.playerMsg })),
  );
  return [{ players, guildLeaderArrayList: slots.map((guildLeaderArrayInfo) => ({ guildLeaderArrayInfo })) }];
});
samples.add(DialogName.GuildZhenXingInfoDlg, () => {
  const players = samplePlayers();
  const guildPlayerArrayList = [0, 1, 2].map((teamId) => ({
    teamId,
    guildPlayerArrayInfo: players
      .slice(teamId * 3, teamId * 3 + 3)
      .map((joinPlayerInfo, teamIndex) => ({ teamIndex, joinPlayerInfo, playerId: joinPlayerInfo.playerMsg?.id })),
  }));
  return [{ guildPlayerArrayList }];
});
