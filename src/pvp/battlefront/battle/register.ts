import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PlayerControl } from '../../../world/player/player-control';
import { worldServices } from '../../../world/services';
import { isBattleground } from '../../../world/travel/zone-map/strongholds';
import { BattlefrontView } from './battlefront-view';

dialogs.add(DialogName.BattlefrontView, () => new BattlefrontView());

// Whoever is struck lets go of the flag.
EventCenter.instance.on(EventType.SELF_INJURY, () => {
  if (!isBattleground(GlobalData.playerData.curMapId) || !PlayerControl.getInstance().isCollecting) return;
  worldServices.breakGathering();
  MsgManager.showText('Interrupted');
});
