import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';

const ownResult = { serverId: 's1', guildStar: 24, oldguildRank: 3, oldRankScore: 285 };

samples.add(DialogName.GuildPKResultDlg, () => [
  {
    ...ownResult,
    resultType: 1,
    newguildRank: 4,
    newRankScore: 315,
    otherServerId: 's38',
    otherGuildId: '38-2',
    otherGuildName: 'The Good Chairs',
    otherGuildStar: 19,
  },
  {
    ...ownResult,
    resultType: 1,
    newguildRank: 4,
    newRankScore: 305,
    otherServerId: '',
    otherGuildId: '',
    otherGuildName: '',
  },
]);
samples.add(DialogName.GuildPKServerDlg, () => [
  { serverInfo: ['s1', 's38', 's39', 's40', 's41'].map((serverId) => ({ serverId })) },
]);
