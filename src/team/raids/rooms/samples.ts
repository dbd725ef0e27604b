/*
 * Registers sample parameters for the raid room dialogs, together with pretended server answers
 * and state. The room samples start from sampleRaid, and raidOf then makes the first team agree
 * with the member list shown beside it. A sample's factory sets up its answers before it returns
 * the parameters.
 */
import { samplePartners, sampleRoom } from '../../../dungeon/room-dialogs/sample-room';
import type { Member } from '../../../dungeon/rooms/room-kinds';
import { fubenTable } from '../../../dungeon/tables';
import { MsgId } from '../../../net/message-proto';
import { pretendAnswer, pretendPush, pretendState } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { TeamFubenManager } from '../team-fuben-manager';
import { sampleRaid } from './sample-raid';
import type { RaidParams } from './team-fuben-room-dlg';

/** Sample room whose first team has the given members. */
function raidOf(change: Parameters<typeof sampleRaid>[0], members: readonly Member[]) {
  const room = sampleRaid(change);
  const [first, ...others] = room.ginfoList;
  // Same format as in the room data, vocation and skill index joined by a comma, so the duties on
  // the card match the members.
  const vocations = members.map(({ playerMsg, currSkillIndex }) => `${playerMsg?.vocation},${currSkillIndex}`);
  // Members without playerMsg add 0 to the team's power.
  const zhanli = members.reduce((sum, { playerMsg }) => sum + (playerMsg?.zhanli ?? 0), 0);
  return { ...room, ginfoList: [{ ...first!, vocations, zhanli }, ...others] };
}

/** Members of the player's own team. Maud has another one. */
const ownTeam = () => sampleRoom().playerInfo.filter(({ playerMsg }) => playerMsg?.id !== 'Maud');

function ownRaidSample(change: Parameters<typeof sampleRaid>[0]): RaidParams {
  // One list serves both the room and the dialog, so card and member list can't disagree.
  const members = ownTeam();
  return { viewType: 1, roomData: raidOf(change, members), members };
}
/** Room that the player hasn't joined. */
function otherRaidSample(change: Parameters<typeof sampleRaid>[0]): RaidParams {
  // Supporters are left out below for maps where isTeamFuBenSyMap is true.
  const hasSupport = !TeamFubenManager.isTeamFuBenSyMap(change?.mapId ?? '');
  // Without the player's team, Maud's comes first and receives the members in raidOf. The hired
  // team followed the player, so it has to follow Maud now.
  const ginfoList = sampleRaid()
    .ginfoList.slice(1)
    .filter((team) => hasSupport || !team.iszhuzhan)
    .map((team) => (team.followGid ? { ...team, followGid: 'Maud' } : team));
  const members = sampleRoom().playerInfo.slice(1);
  return {
    viewType: 0,
    roomData: raidOf({ leaderId: 'Maud', playersNum: 3, ginfoList, ...change }, members),
    members,
  };
}

const pretendApplicants = () => pretendAnswer(MsgId.C2S_713, { playerInfo: samplePartners().players, auto: 0 });

/** Members are requested when the player looks at a team. */
const pretendMembers = () => pretendAnswer(MsgId.C2S_720, { players: ownTeam() });

samples.add(DialogName.TeamFubenRoomDlg, () => {
  pretendApplicants();
  // Each sample brings its own members.
  pretendAnswer(MsgId.C2S_720, undefined as never);
  // The samples cover the leader of a room with a password, an outsider who needs that password,
  // and an outsider who has to apply.
  return [
    ownRaidSample({ pwd: 1, realPwd: '7249', join: 2 }),
    otherRaidSample({ pwd: 1, join: 2 }),
    otherRaidSample({ join: 1, mapId: 'f5101' }),
  ];
});
samples.add(DialogName.TeamFubenCreateRoomDlg, () => [fubenTable.get('f4202')]);
samples.add(DialogName.TeamFubenApplyDlg, () => {
  pretendApplicants();
  // The applicants come both as a push and as the answer to a request.
  pretendPush(MsgId.S2C_713, { playerInfo: samplePartners().players, auto: 0 } as never);
  return [{ fbData: sampleRaid() }];
});
samples.add(DialogName.TeamFubenEnterDlg, () => {
  // This dialog gets no parameters, so its room has to come from the manager's state.
  pretendState(TeamFubenManager.getInstance().rooms, { currentRoom: sampleRaid({ ready: ['Maud', 'Isolde'] }) });
  pretendMembers();
  pretendAnswer(MsgId.C2S_715, { it: 14_000 });
  return [undefined];
});
