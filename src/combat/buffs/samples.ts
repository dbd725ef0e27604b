import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ThingManager } from '../../world/things/thing-manager';
import { BuffManager } from './buff-manager';

const lasting = (tId: string, seconds: number, layer = 1) => ({
  tId,
  type: 0,
  uuid: tId,
  layer,
  letfTime: seconds * 1000,
  releaserId: GlobalData.selfId,
  skillUUID: '',
});

/** On somebody of the town: the player is spared. */
samples.add(DialogName.BuffDlg, () => {
  const id = ThingManager.instance.getThingByType(ThingType.THING_NPC)[0]?.id ?? '';
  BuffManager.resumeBuff(id, [lasting('iron_hide', 8), lasting('poisoned', 90, 3)] as never);
  return [id];
});
