/*
 * Connects the battle pass and the supply passes to startup, dialogs, server messages, red dots
 * and the town screen. It exports nothing: importing the module registers everything. Messages
 * from the server go into the two managers, and the red dots, buttons and countdowns read their
 * state back through callbacks.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { startup } from '../../core/start/main-manager';
import { TimeDisplay } from '../../core/time/time-display';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { mainButtons } from '../../ui/main-screen/main-buttons';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { BattlePass } from './battle-pass';
import './icons';
import { CareerStationOrderDlg, HunterSupplyDlg } from './supply-dlg';
import { passFeatures, SupplyPasses } from './supply-passes';
import { SupplyPass } from './tables';
import { ZhanLingBuyCountDlg } from './zhan-ling-buy-count-dlg';
import { ZhanLingDlg } from './zhan-ling-dlg';

/**
 * A function, so that the instance is looked up at each use and not while this module loads.
 */
const battlePass = () => BattlePass.getInstance();
const supplyPasses = () => SupplyPasses.getInstance();

startup.add('BattlePass', { on: 'INIT_MANAGER', step: 20, start: battlePass });
startup.add('SupplyPasses', { on: 'INIT_MANAGER', step: 20, start: supplyPasses });
dialogs.add(DialogName.ZhanLingDlg, () => new ZhanLingDlg());
dialogs.add(DialogName.ZhanLingBuyCountDlg, () => new ZhanLingBuyCountDlg());
dialogs.add(DialogName.HunterSupplyDlg, () => new HunterSupplyDlg());
dialogs.add(DialogName.CareerStationOrderDlg, () => new CareerStationOrderDlg());

inquiries.add('BattlePass', {
  shownIn: [DialogName.ZhanLingDlg],
  gate: 'so_zhanling',
  // Points for the battle pass come from daily tasks, or are bought.
  on: [EventType.RECHARGE_SUCCESS, EventType.DAY_UPDATE, MsgId.S2C_424, MsgId.S2C_430],
  until: () => battlePass().panel.endTime,
  ask: () => battlePass().requestPanel(),
});

// The red dot below listens to the same message and checks the panel that this handler stores.
messages.add(MsgId.S2C_426, 'BattlePass', (panel) => battlePass().handlePanel(panel));
messages.add(MsgId.S2C_933, 'SupplyPasses', (end) => supplyPasses().handleEnd(end));

redDots.add('checkZhanLing', {
  ids: [RedPointId.zhanling],
  gate: 'so_zhanling',
  on: [MsgId.S2C_426],
  check: () => battlePass().canClaimAny,
});

featureDots.add('so_zhanling', [RedPointId.zhanling]);

/**
 * Columns: button name, pass type, icon, text, dialog. `as const` keeps the pass types literal, so
 * that they can index `passFeatures`.
 */
const supplyButtons = [
  ['hunterSupplyBtn', SupplyPass.hunters, 'supplies', 'Supplies', DialogName.HunterSupplyDlg],
  ['careerStationOrder', SupplyPass.career, 'orders', 'Career', DialogName.CareerStationOrderDlg],
] as const;

for (const [i, [name, type, icon, text, dialog]] of supplyButtons.entries()) {
  const { system, dot, check } = passFeatures[type];
  // No events are given here: `SupplyPasses.requestProgress` runs this check by its name once it
  // has stored the answer.
  redDots.add(check, { ids: [dot], gate: system, check: () => supplyPasses().hasReward(type) });
  inquiries.add(name, {
    shownIn: [dialog],
    gate: system,
    // A claim updates the red dot from here, as the dialog may be closed before the answer comes.
    on: [EventType.RECHARGE_SUCCESS, MsgId.S2C_932],
    attributes: [NET_ATT.net_lv],
    until: () => supplyPasses().endTimeOf(type),
    // Without a viewer and a callback, the answer updates only the stored claimable state and the
    // red dot. An open dialog makes its own request.
    ask: () => supplyPasses().requestProgress(type),
  });
  // The index spaces the buttons: the first gets order 840, the second 850.
  mainButtons.add(name, {
    order: 840 + 10 * i,
    place: 'town',
    icon,
    text,
    system,
    dialog,
    dots: [dot],
    // An end time that has not arrived counts as 0, so this is false until S2C_933 brings one that
    // lies in the future.
    isShown: () => supplyPasses().isOn(type),
    asks: [MsgId.S2C_933],
    countdown: {
      endsAt: () => supplyPasses().endTimeOf(type),
      display: TimeDisplay.DISPLAY_SPECIAL_1,
      zero: '00:00:00',
    },
  });
}
