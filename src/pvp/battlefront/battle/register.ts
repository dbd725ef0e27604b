import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { TimeManager } from '../../../core/time/time-manager';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { PlayerControl } from '../../../world/player/player-control';
import { worldServices } from '../../../world/services';
import { ThingManager } from '../../../world/things/thing-manager';
import { CAPTURED, isBattleground, strongholdOf } from '../../../world/travel/zone-map/strongholds';
import { BattlefrontView } from './battlefront-view';

dialogs.add(DialogName.BattlefrontView, () => new BattlefrontView());

let start = 0;
/** Until the fight begins, all wait in their camps. */
function waitFor(seconds: number): void {
  TimeManager.clearTimer(start);
  const { playerData } = GlobalData;
  playerData.isBattleStart = seconds <= 0;
  if (seconds > 0) start = TimeManager.doOnce(() => (playerData.isBattleStart = true), seconds);
}
messages.add(MsgId.S2C_1162, 'BattleStart', ({ intValue }) => waitFor(-intValue));
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, (mapId) => {
  if (!isBattleground(mapId)) waitFor(0);
});

// Whoever is struck lets go of the flag.
EventCenter.instance.on(EventType.SELF_INJURY, () => {
  if (!isBattleground(GlobalData.playerData.curMapId) || !PlayerControl.getInstance().isCollecting) return;
  worldServices.breakGathering();
  MsgManager.showText('Interrupted');
});

/** Where the flag flies that he raises, or goes to. */
function ownAim() {
  const flag = ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '');
  return flag && strongholdOf(flag.getData().getString(NET_ATT.net_template_id));
}

// Another one flies there now: whoever was at work on the old one has nothing left to do.
messages.add(MsgId.S2C_1144, 'Gathering', ({ type, tempId }) => {
  const place = strongholdOf(tempId);
  if (type === CAPTURED && place && place === ownAim()) worldServices.breakGathering();
});
