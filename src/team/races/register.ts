/*
 * Connects RaceManager and its dialog to the game on import: startup, server messages, dialog and
 * red dots. Messages fill the manager, whose events then make the dots look for claimable prizes
 * again.
 */
import { EventType } from '../../core/events/event-type';
import { startup } from '../../core/start/main-manager';
import { SingletonManager } from '../../core/start/singleton';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { JingzhuDlg } from './jingzhu-dlg';
import { RaceManager } from './race-manager';
import { FirstKillRaceKind } from './tables';

/** Id of the races in the table of the game's features that players unlock. */
const FEATURE_ID = 'so_jingzhu';
/**
 * The order must match the kinds in the check below: dungeons first, then elites.
 */
const redDotIds = [RedPointId.ST_fuben_red, RedPointId.ST_xiyou_red];

startup.add('RaceManager', { on: 'INIT_MANAGER', step: 26, start: () => RaceManager.getInstance() });
inquiries.add('RaceManager', {
  shownIn: [DialogName.JingzhuDlg],
  // Read through a function, because handleRaces changes the end time; it is 0 until the first
  // answer.
  until: () => RaceManager.getInstance().endTime,
  ask: () => NetClient.sendMsg(MsgId.C2S_1471),
});
// Both messages bring the whole list, so the answer to a claim replaces the victories as well.
for (const id of [MsgId.S2C_1471, MsgId.S2C_1472] as const)
  messages.add(id, 'RaceManager', (races) => RaceManager.getInstance().handleRaces(races));

dialogs.add(DialogName.JingzhuDlg, () => new JingzhuDlg());

redDots.add('checkShouTongRed', {
  ids: redDotIds,
  gate: FEATURE_ID,
  on: [EventType.SHOU_TONG_STATUS_CHANGE, EventType.SHOU_TONG_ACTIVE_CHANGE],
  check: () => {
    // Without a manager, both dots stay off.
    const manager = SingletonManager.find(RaceManager);
    return [FirstKillRaceKind.DUNGEON, FirstKillRaceKind.ELITE].map((kind) => manager?.hasClaimableRace(kind) ?? false);
  },
});
featureDots.add(FEATURE_ID, redDotIds);
