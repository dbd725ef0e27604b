/*
 * Registers sample parameters for the dungeon room dialogs. Each dialog gets a function that
 * returns its list of variants, and where applicants are needed, it sets up the pretended messages
 * before returning.
 */
import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { pretendAnswer, pretendPush } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { fubenTable } from '../tables';
import type { RoomParams } from './fuben-room-dlg';
import { samplePartners, sampleRoom } from './sample-room';

/**
 * Empties `ready`, which `sampleRoom` fills with one member; `change` can still set it again.
 */
const ownRoomSample = (change?: Parameters<typeof sampleRoom>[0]): RoomParams => ({
  viewType: 1,
  roomData: sampleRoom({ ready: [], ...change }),
});
/** Room of another player, without the player in it. */
const otherRoomSample = (change: Parameters<typeof sampleRoom>[0]): RoomParams => {
  // Without the player three of the four members remain. Whoever had the player as `masterName`
  // gets Maud instead, so that the name still belongs to somebody in the room.
  const playerInfo = sampleRoom()
    .playerInfo.filter(({ playerMsg }) => playerMsg?.id !== GlobalData.selfId)
    .map((one) => (one.masterName ? { ...one, masterName: 'Maud' } : one));
  // The number of players is passed along with the shortened list, 3 here, because `sampleRoom`
  // would keep its 4.
  return {
    viewType: 0,
    roomData: sampleRoom({ leaderId: 'Maud', ready: [], playerInfo, playersNum: playerInfo.length, ...change }),
  };
};

const pretendApplicants = () => pretendAnswer(MsgId.C2S_313, { playerInfo: samplePartners().players, auto: 0 });

// The player is leader in the first variant and an ordinary member in the second. For the three
// rooms of others, `roomFeaturesOf` yields join (password), apply, and withdraw, in this order.
samples.add(DialogName.FubenRoomDlg, () => {
  pretendApplicants();
  return [
    ownRoomSample(),
    ownRoomSample({ leaderId: 'Maud', pwd: 1, realPwd: '7249', teamMode: 1 }),
    otherRoomSample({ pwd: 1, join: 2 }),
    otherRoomSample({ join: 1 }),
    otherRoomSample({ myApplyStatus: 1, allocationType: 2, zhanli: 0 }),
    { viewType: 1, roomData: { ...sampleRoom({ ready: [] }), mapId: 'fxlc1001' }, isMuZhuang: true },
  ];
});
samples.add(DialogName.FubenCreateRoomDlg, () => [fubenTable.get('f1001')]);
samples.add(DialogName.FubenCreateRoom1Dlg, () => [fubenTable.get('f2001')]);
samples.add(DialogName.FubenApplyDlg, () => {
  pretendApplicants();
  pretendPush(MsgId.S2C_313, { playerInfo: samplePartners().players, auto: 0 } as never);
  return [{ fbData: sampleRoom() }];
});
samples.add(DialogName.FubenPwdDlg, () => [{ tips: 'Enter 4-digit password', max: 4, callback: () => undefined }]);
