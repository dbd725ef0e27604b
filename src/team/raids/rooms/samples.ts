import { samplePartners, sampleRoom } from '../../../dungeon/room-dialogs/sample-room';
import { fubenTable } from '../../../dungeon/tables';
import { MsgId } from '../../../net/message-proto';
import { pretendAnswer, pretendThat } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { TeamFubenManager } from '../team-fuben-manager';
import { sampleRaid } from './sample-raid';
import type { RaidParams } from './team-fuben-room-dlg';

const own = (change: Parameters<typeof sampleRaid>[0]): RaidParams => ({
  viewType: 1,
  roomData: sampleRaid(change),
  members: sampleRoom().playerInfo,
});
/** The player isn't in it yet. */
function another(change: Parameters<typeof sampleRaid>[0]): RaidParams {
  const ginfoList = sampleRaid()
    .ginfoList.slice(1)
    .map((team) => (team.followGid ? { ...team, followGid: 'Maud' } : team));
  return {
    viewType: 0,
    roomData: sampleRaid({ leaderId: 'Maud', playersNum: 3, ginfoList, ...change }),
    members: sampleRoom().playerInfo.slice(1),
  };
}

const tellApplicants = () => pretendAnswer(MsgId.C2S_713, { playerInfo: samplePartners().players, auto: 0 });

/** Who is in a team is asked for once somebody looks at it. */
const tellMembers = (players = sampleRoom().playerInfo) => pretendAnswer(MsgId.C2S_720, { players });

samples.add(DialogName.TeamFubenRoomDlg, () => {
  tellApplicants();
  tellMembers(sampleRoom().playerInfo.slice(1));
  return [
    own({ pwd: 1, realPwd: '7249', join: 2 }),
    another({ pwd: 1, join: 2 }),
    another({ join: 1, mapId: 'f5101' }),
  ];
});
samples.add(DialogName.TeamFubenCreateRoomDlg, () => [fubenTable.get('f4202')]);
samples.add(DialogName.TeamFubenApplyDlg, () => {
  tellApplicants();
  return [{ fbData: sampleRaid() }];
});
samples.add(DialogName.TeamFubenEnterDlg, () => {
  pretendThat(TeamFubenManager.getInstance().rooms, { held: sampleRaid({ ready: ['Maud', 'Isolde'] }) });
  tellMembers();
  pretendAnswer(MsgId.C2S_715, { it: 14_000 });
  return [undefined];
});
