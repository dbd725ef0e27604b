/*
 * Supplies sample records for the dialog that announces a player's own record, built from his
 * present look and name.
 */
import { GlobalData } from '../../core/record/global-data';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { samples } from '../../ui/dialogs/samples';
import { ownLook } from '../../ui/model/user-model-comp';
import type { FameRecord } from './hof-manager';

/** Sample record that the player has set himself. */
const ownRecord = (id: string, comrades: readonly string[] = []) => {
  const look = ownLook();
  // The dialog finds the player's own entry by this id; with another one it would show no figure.
  const playerMsg = { ...look.playerMsg, id: GlobalData.selfId, name: GlobalData.playerData.name };
  const others = comrades.map((name) => ({ playerMsg: { id: name, name } }));
  return {
    id,
    state: 2,
    time: 0,
    playerInfo: [{ ...look, playerMsg }, ...others],
    leaderId: '',
  } as unknown as FameRecord;
};

// The comrades in the last sample make the dialog add "and team" to the name.
samples.add(DialogName.HofTipsDlg, () => [
  ownRecord('1002'),
  ownRecord(`2${GlobalData.playerData.vocation}05`),
  ownRecord('3004', ['Tamsin', 'Wren']),
]);
