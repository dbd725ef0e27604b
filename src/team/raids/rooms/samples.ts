import { samplePartners, sampleRoom } from '../../../dungeon/room-dialogs/sample-room';
import { roomsFor } from '../../../dungeon/rooms/room-kinds';
import { fubenTable } from '../../../dungeon/tables';
import { MsgId } from '../../../net/message-proto';
import { pretend, pretendThat } from '../../../net/pretend';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { Parties } from './parties';
import { sampleRaid } from './sample-raid';
import type { RaidParams } from './team-fuben-room-dlg';

const show = (viewType: 0 | 1, change: Parameters<typeof sampleRaid>[0]): RaidParams => ({
  viewType,
  roomData: sampleRaid(change),
  members: sampleRoom().playerInfo,
});
const own = (change?: Parameters<typeof sampleRaid>[0]) => show(1, change);
const another = (change: Parameters<typeof sampleRaid>[0]) => show(0, { leaderId: 'Maud', ...change });

samples.add(DialogName.TeamFubenRoomDlg, () => [
  own({ pwd: 1, realPwd: '7249', join: 2 }),
  another({ pwd: 1, join: 2 }),
  another({ join: 1, mapId: 'f5101' }),
]);
samples.add(DialogName.TeamFubenCreateRoomDlg, () => [fubenTable.get('f4202')]);
samples.add(DialogName.TeamFubenApplyDlg, () => {
  pretend(MsgId.S2C_713, { playerInfo: samplePartners().players, auto: 0 });
  return [{ fbData: sampleRaid() }];
});
samples.add(DialogName.TeamFubenEnterDlg, () => {
  const own = sampleRaid({ ready: ['Maud', 'Isolde'] });
  const { playerInfo } = sampleRoom();
  pretendThat(roomsFor(own.mapId)!, { own } as object);
  pretendThat(Parties.prototype, { of: () => playerInfo });
  return [undefined];
});
