/*
 * Connects the realm to the rest of the game: importing this module runs the registrations below,
 * and the handlers do their work later. Server message S2C_941 goes to the manager, whose
 * dreamPanelInfo then feeds the request for progress, the red dot and the reported game state.
 * Entering or leaving a map controls the garden's dialog and the camera.
 */
import { provideServices } from '../../core/declare-services';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { gameState } from '../../engine/game-state';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { uiServices } from '../../ui/services';
import { mapChangeHandlers } from '../../world/maps/map-change';
import { MainScene } from '../../world/scene/main-scene';
import { cameraArea, isGarden } from './garden';
import { HuanJingBossInfo } from './huan-jing-boss-info';
import { HuanJingBoxDlg } from './huan-jing-box-dlg';
import { HuanJingFubenView } from './huan-jing-fuben-view';
import { HuanJingRankDlg } from './huan-jing-rank-dlg';
import { HuanJingSettlementDlg } from './huan-jing-settlement-dlg';
import { HuanJingTiaoZhanDlg } from './huan-jing-tiao-zhan-dlg';
import { HuanjingManager } from './huanjing-manager';
import { HuanjingMapDlg } from './huanjing-map-dlg';

/**
 * Looked up at each use rather than kept in a constant, because the singletons can be destroyed
 * and created again, as the tests do.
 */
const manager = () => HuanjingManager.getInstance();
/**
 * For code that merely reads state: the result may be undefined, and callers handle that instead
 * of requiring a manager.
 */
const existingManager = () => SingletonManager.find(HuanjingManager);

startup.add('HuanjingManager', { on: 'INIT_MANAGER', step: 31, start: manager });

messages.add(MsgId.S2C_941, 'HuanjingManager', (info) => manager().handlePanel(info));

// Dialogs are registered as functions, so none is constructed while this module loads.
dialogs.add(DialogName.HuanjingMapDlg, () => new HuanjingMapDlg());
dialogs.add(DialogName.HuanJingTiaoZhanDlg, () => new HuanJingTiaoZhanDlg());
dialogs.add(DialogName.HuanJingBossInfo, () => new HuanJingBossInfo());
dialogs.add(DialogName.HuanJingBoxDlg, () => new HuanJingBoxDlg());
dialogs.add(DialogName.HuanJingFubenView, () => new HuanJingFubenView());
dialogs.add(DialogName.HuanJingSettlementDlg, () => new HuanJingSettlementDlg());
dialogs.add(DialogName.HuanJingRankDlg, () => new HuanJingRankDlg());

// Lets modules that can't import the realm ask whether a map has sights; the garden check answers
// for them.
provideServices(uiServices, { hasSights: isGarden });

mapChangeHandlers.add('HuanjingMapDlg', {
  leave() {
    // Assigned on each map change, also with undefined, so the garden's camera area doesn't stay
    // in force on other maps. The main scene must exist by then.
    MainScene.instance!.camera.restArea = isGarden(GlobalData.playerData.curMapId) ? cameraArea : undefined;
  },
});

EventCenter.instance.on(EventType.MAP_ENTER, (mapId) => {
  // Maps other than the garden leave the dialog alone here.
  if (isGarden(mapId)) LayerManager.showDlgById(DialogName.HuanjingMapDlg);
});

// Requests the progress again after changes: each cleared floor makes the chest fill faster.
inquiries.add('HuanjingManager', {
  on: [EventType.DAY_UPDATE, MsgId.S2C_943, MsgId.S2C_952],
  until: () => manager().dreamPanelInfo?.boxTime,
  ask: () => NetClient.sendMsg(MsgId.C2S_941),
});

/**
 * False as long as there is no manager or no panel data. Otherwise the chest must be filling and
 * its time reached; a boxTime equal to the current server time already counts.
 */
const canClaim = (): boolean => {
  const info = existingManager()?.dreamPanelInfo;
  // The manager is asked only after info was found, so this check never creates one.
  return !!info && manager().isChestFilling && info.boxTime <= SvrTimeUtils.svrCurTime;
};

redDots.add('checkHuanjingBox', {
  ids: [RedPointId.huanjing_box],
  on: [EventType.HUANJING_MAP_INFO_CHANGE],
  check: canClaim,
});

// Modes with floors 12 and 4 for types 1 and 3 give floors { 1: 12, 3: 4 }. Before any panel data,
// floors is empty and canClaim is false.
gameState.set('realm', () => ({
  /** Highest cleared floor of each mode. */
  floors: Object.fromEntries(existingManager()?.dreamPanelInfo?.modes.map(({ type, floor }) => [type, floor]) ?? []),
  canClaim: canClaim(),
}));
