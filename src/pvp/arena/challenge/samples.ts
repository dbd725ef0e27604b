import { NetClient } from '../../../net/net-client';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { samples } from '../../../ui/dialogs/samples';
import { arenas } from '../arenas';

/** Only for whoever has signed up there are opponents. */
export function beContestant(): void {
  const [{ state, asks }] = arenas;
  if (state().isBaoMing !== 1) NetClient.sendMsg(asks.signUp);
}

samples.add(DialogName.ArenaFightDlg, () => {
  beContestant();
  return [undefined];
});
samples.add(DialogName.ArenaBuyCountDlg, () => [undefined, 1]);
