/*
 * Gives the roll page what is special about reforging: its message, texts and questions. The page
 * itself does the rolling and saving.
 */
import { MsgId } from '../../../net/message-proto';
import type { RollOperation } from '../benches/roll-bench';

/**
 * Shared by changing tabs and closing; without a key, the player can't turn it off.
 */
const leaveQuestion = ['Unsaved reforge attributes - exit anyway?'] as const;

export const reforge: RollOperation<'reforge'> = {
  kind: 'reforge',
  request: MsgId.C2S_67,
  text: 'Reforge',
  button: 'btnChongZhu',
  rule: 'chongzhu',
  hint: '<outline color=black width=2>Tap <color=#00ff00>[+] </color><color=#ffffff>to choose 1 </color><color=#00ff00>Gear </color><color=#ffffff>to reforge!</color></outline>',
  choice: { isChongZhu: true },
  refusal: 'Please select Gear to reforge',
  nothing: 'No savable reforge attributes',
  score: 'Score:',
  goal: 'Reforge cost increases with attempts',
  unsaved: {
    tab: leaveQuestion,
    close: leaveQuestion,
    piece: ['Unsaved reforge attributes - discard?'],
    again: ['Unsaved reforge attributes - overwrite?', 'CHONGZHU_SAVE'],
  },
};
