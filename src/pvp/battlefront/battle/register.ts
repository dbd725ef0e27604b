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
import { FLAG_CAPTURED, isBattleground, strongholdOf } from '../../../world/travel/zone-map/strongholds';
import { BattlefrontView } from './battlefront-view';

dialogs.add(DialogName.BattlefrontView, () => new BattlefrontView());

let startTimer = 0;
/** Keeps the player in his camp for some seconds, until the battle begins. */
function waitForBattle(seconds: number): void {
  TimeManager.clearTimer(startTimer);
  const { playerData } = GlobalData;
  playerData.isBattleStart = seconds <= 0;
  if (seconds > 0) startTimer = TimeManager.doOnce(() => (playerData.isBattleStart = true), seconds);
}
messages.add(MsgId.S2C_1162, 'BattleStart', ({ intValue }) => waitForBattle(-intValue));
EventCenter.instance.on(EventType.MAP_WILL_CHANGE, (mapId) => {
  if (!isBattleground(mapId)) waitForBattle(0);
});

// A hit interrupts the player while he raises a flag.
EventCenter.instance.on(EventType.SELF_INJURY, () => {
  if (!isBattleground(GlobalData.playerData.curMapId) || !PlayerControl.getInstance().isCollecting) return;
  worldServices.breakGathering();
  MsgManager.showText('Interrupted');
});

/** Stronghold whose flag the player raises or walks to. */
function targetedStronghold() {
  const flag = ThingManager.instance.getThing(GlobalData.playerData.targetId ?? '');
  return flag && strongholdOf(flag.getData().getString(NET_ATT.net_template_id));
}

// Stops the player from raising a flag that is captured by now, as another one has replaced it.
messages.add(MsgId.S2C_1144, 'Gathering', ({ type, tempId }) => {
  const place = strongholdOf(tempId);
  if (type === FLAG_CAPTURED && place && place === targetedStronghold()) worldServices.breakGathering();
});
