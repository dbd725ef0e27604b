/*
 * Connects the great realm to the game's registries when the module is imported. Two server
 * messages fill `Realm`, an inquiry requests the chests, and the red dot reads its answer from the
 * same object, so the dot and the pages can't disagree about a chest.
 */
import { EventType } from '../../core/events/event-type';
import { inquiries } from '../../net/inquiries';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { FubenCreateRoom2Dlg } from './fuben-create-room2-dlg';
import { FubenMJChengJiuDlg } from './fuben-mj-cheng-jiu-dlg';
import { FubenMJContrastDlg } from './fuben-mj-contrast-dlg';
import { Realm } from './realm';
import { REALM_FEATURE } from './realm-door';

// Each dialog is given as a function, so the import itself builds none of them.
dialogs.add(DialogName.FubenCreateRoom2Dlg, () => new FubenCreateRoom2Dlg());
dialogs.add(DialogName.FubenMJChengJiuDlg, () => new FubenMJChengJiuDlg());
dialogs.add(DialogName.FubenMJContrastDlg, () => new FubenMJContrastDlg());

messages.add(MsgId.S2C_781, 'realm', (info) => Realm.getInstance().handleInfo(info));
messages.add(MsgId.S2C_801, 'realm', (chests) => Realm.getInstance().handleChests(chests));

// Requests the chests of the realm before the player opens the hall, for the red dot on the hall's button. A newly
// cleared floor may unlock a chest.
inquiries.add('realm', {
  gate: REALM_FEATURE,
  on: [MsgId.S2C_800, EventType.DAY_UPDATE],
  ask: () => NetClient.sendMsg(MsgId.C2S_801),
});
// Checks again on the message that brings the chests. The check only reads `Realm` and sends
// nothing itself.
redDots.add('checkMiJingBox', {
  ids: [RedPointId.damijing_box],
  gate: REALM_FEATURE,
  on: [MsgId.S2C_801],
  check: () => Realm.getInstance().hasClaimableChest,
});
// Two features share the one dot, so a claimable chest can be noticed from either.
for (const system of ['so_fuben', REALM_FEATURE]) featureDots.add(system, [RedPointId.damijing_box]);
