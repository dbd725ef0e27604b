import { MsgId } from '../../net/message-proto';
import { pretendAnswer } from '../../net/pretend';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { fubenTable } from '../tables';
import type { RoomParams } from './fuben-room-dlg';
import { samplePartners, sampleRoom } from './sample-room';

const own = (change?: Parameters<typeof sampleRoom>[0]): RoomParams => ({ viewType: 1, roomData: sampleRoom(change) });
const another = (change: Parameters<typeof sampleRoom>[0]): RoomParams => ({
  viewType: 0,
  roomData: sampleRoom({ leaderId: 'Maud', ...change }),
});

const tellApplicants = () => pretendAnswer(MsgId.C2S_313, { playerInfo: samplePartners().players, auto: 0 });

samples.add(DialogName.FubenRoomDlg, () => {
  tellApplicants();
  return [
    own(),
    own({ leaderId: 'Maud', pwd: 1, realPwd: '7249', teamMode: 1 }),
    another({ pwd: 1, join: 2 }),
    another({ join: 1 }),
    another({ myApplyStatus: 1, allocationType: 2, zhanli: 0 }),
    { viewType: 1, roomData: { ...sampleRoom(), mapId: 'fxlc1001' }, isMuZhuang: true },
  ];
});
samples.add(DialogName.FubenCreateRoomDlg, () => [fubenTable.get('f1001')]);
samples.add(DialogName.FubenCreateRoom1Dlg, () => [fubenTable.get('f2001')]);
samples.add(DialogName.FubenApplyDlg, () => {
  tellApplicants();
  return [{ fbData: sampleRoom() }];
});
samples.add(DialogName.FubenPwdDlg, () => [{ tips: 'Enter 4-digit password', max: 4, callback: () => undefined }]);
