/*
 * Connects the buff code to the rest of the game when it is imported: a GM command, the creation
 * of BuffManager at startup, the handlers for buff messages and the buff dialog.
 */
import { GlobalData } from '../../core/record/global-data';
import { startup } from '../../core/start/main-manager';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { gmWords } from '../../ui/gm/gm-words';
import { sendGmCommand } from '../../ui/gm/run-gm-command';
import { entityMessages } from '../../world/things/entity-messages';
import { BuffDlg } from './buff-dlg';
import { BuffManager } from './buff-manager';

/** Adds the id of the selected target to the GM command, as the server doesn't know the player's selection. */
gmWords.add('buff', {
  match: 'cmd',
  run(input) {
    // With target `wolf`, "buff,ice,10" is sent as "buff,ice,10,wolf". A fourth part in the input
    // replaces the target, even an empty one after a trailing comma.
    const [row = '', seconds = '', id = GlobalData.playerData.targetId ?? ''] = input.replace(/^buff,/, '').split(',');
    sendGmCommand(['buff', row, seconds, id].join());
  },
});

startup.add('BuffManager', { on: 'INIT_MANAGER', step: 7, start: () => BuffManager.getInstance() });
messages.add(MsgId.S2C_112, 'BuffManager', (told) => BuffManager.updateBuff(told));
entityMessages.add(MsgId.S2C_112, (told) => BuffManager.updateBuff(told, true));
dialogs.add(DialogName.BuffDlg, () => new BuffDlg());
