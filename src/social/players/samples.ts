import { create } from '@bufbuild/protobuf';
import { ViewPlayerSchema } from '../../../proto/generated/index';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { sampleLook } from '../../ui/model/sample-look';
import { PlayerMenu } from './player-menu';

const merrow = () => {
  const { touxiangId, equipList } = sampleLook(3, 1);
  const playerMsg = { id: 'Merrow', name: 's1.Merrow', lv: 47, race: 3, vocation: 1, zhanli: 44_910, touxiangId };
  return create(ViewPlayerSchema, { playerMsg, equipList, isLook: 1 } as object);
};

samples.add(DialogName.PlayerMenuTips, () => {
  const { Player, Chat, Add, blacklist } = PlayerMenu;
  return [{ player_info: merrow().playerMsg, btn_tab: [Player, Chat, Add, blacklist] }];
});
samples.add(DialogName.OtherRoleInfo, () => [merrow()]);
