/*
 * Connects the shirt to the rest of the game as soon as the module is loaded. Server messages are
 * written into the single ChenyiManager through setState(), which emits events, and those events
 * are among the triggers of the red dot check below. The dialog and the cell are passed as
 * factories, so neither is built here.
 */
import { provideServices } from '../../core/declare-services';
import { itemServices } from '../../items/services';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { featureDots } from '../../ui/dialogs/features';
import { redDots } from '../../ui/red-dots/red-dots';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { ChenYiCell } from './chen-yi-cell';
import { ChenyiDlg } from './chenyi-dlg';
import { ChenyiManager, shirtTriggers } from './chenyi-manager';

dialogs.add(DialogName.ChenyiDlg, () => new ChenyiDlg());
provideServices(itemServices, { shirtCell: () => new ChenYiCell() });

const shirt = () => ChenyiManager.getInstance();
// This message brings only a level, so the stars are kept but raised to at least 1: level 1
// arriving while `star` is 0 is stored as level 1 with 1 star.
messages.add(MsgId.S2C_561, 'shirt', ({ it }) => shirt().setState({ it1: it, it2: Math.max(shirt().star, 1) }));
messages.add(MsgId.S2C_562, 'shirt', ({ it }) => shirt().setState({ it1: shirt().level, it2: it }));
messages.add(MsgId.S2C_563, 'shirt', (state) => shirt().setState(state));
messages.add(MsgId.S2C_564, 'shirt', (state) => shirt().setState(state));

const { chenyi_shengji, chenyi_shengxing } = RedPointId;
redDots.add('checkChenyiRed', {
  ids: [chenyi_shengji, chenyi_shengxing],
  ...shirtTriggers,
  // The results are in the order of `ids`: first the level, then the stars.
  check: () => [shirt().canRaise('level'), shirt().canRaise('star')],
});
featureDots.add('so_juese', [chenyi_shengji, chenyi_shengxing]);
