import { ThingType } from '../../core/constants/codes';
import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ThingManager } from '../../world/things/thing-manager';
import { BuffManager } from './buff-manager';

const sampleBuff = (tId: string, seconds: number, layer = 1) => ({
  tId,
  type: 0,
  uuid: tId,
  layer,
  letfTime: seconds * 1000,
  releaserId: GlobalData.selfId,
  skillUUID: '',
});

/** Uses an NPC of the town, so that the player's own buffs stay as they are. */
samples.add(DialogName.BuffDlg, () => {
  const id = ThingManager.instance.getThingByType(ThingType.THING_NPC)[0]?.id ?? '';
  BuffManager.resumeBuff(id, [sampleBuff('iron_hide', 8), sampleBuff('poisoned', 90, 3)] as never);
  return [id];
});
