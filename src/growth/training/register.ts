/*
 * Connects the training camp to the game when it is imported: it registers both dialogs, writes
 * the answers to step requests into the player data, and ties the red dot to the feature.
 */
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { checkXunlianyingRed } from './training';
import { XunlianDlg } from './xunlian-dlg';
import { XunlianUpDlg } from './xunlian-up-dlg';

// Functions are registered, so importing builds no dialog yet.
dialogs.add(DialogName.XunlianDlg, () => new XunlianDlg());
dialogs.add(DialogName.XunlianUpDlg, () => new XunlianUpDlg());

// Handled here so that the step counts even if the dialog that sent the request is closed.
messages.add(MsgId.S2C_581, 'training', ({ it }) => {
  // The answer holds the new grade itself, not an increase.
  GlobalData.playerData.xunlianGrade = it;
});
messages.add(MsgId.S2C_582, 'training', ({ it }) => {
  GlobalData.playerData.xunlianClass = it;
});

const TRAINING_FEATURE_ID = 'so_xunlianying';
// The check reads grade, class, bonfire level and item counts, so changes to these have to trigger
// it.
redDots.add('checkXunlianyingRed', {
  ids: [RedPointId.xunlianying],
  gate: TRAINING_FEATURE_ID,
  on: [MsgId.S2C_4, MsgId.S2C_581, MsgId.S2C_582, EventType.BONFIRE_UP, EventType.ITEM_CHANGE],
  check: checkXunlianyingRed,
});
featureDots.add(TRAINING_FEATURE_ID, [RedPointId.xunlianying]);
