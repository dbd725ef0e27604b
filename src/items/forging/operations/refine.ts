/*
 * Gives the roll page what is special about refining: its message, its texts and its questions
 * about an unsaved roll.
 */
import { ItemIndex } from '../../../core/constants/codes';
import { MsgId } from '../../../net/message-proto';
import type { RollOperation } from '../benches/roll-bench';

/**
 * Has no key to switch it off, so leaving with an unsaved roll keeps asking. The question about
 * rolling again has one.
 */
const leaveQuestion = ['Unsaved refining item will be lost. Exit anyway?'] as const;

export const refine: RollOperation<'refine'> = {
  kind: 'refine',
  request: MsgId.C2S_61,
  text: 'Refine',
  button: 'btnJingzao',
  rule: 'jingzao',
  hint: '<outline color=black width=2>Tap<color=#00ff00> [+] </color><color=#ffffff>to choose 1</color><color=#00ff00> DG Gear</color><color=#ffffff> to refine!</color></outline>',
  choice: { itemIndex: ItemIndex.bodyEquip1 },
  refusal: 'Select Gear',
  nothing: 'No savable refined attributes',
  score: 'Refine Score:',
  goal: 'Dissolve Gear with 3 red attributes refunds Refine Stone',
  unsaved: {
    tab: leaveQuestion,
    close: leaveQuestion,
    piece: ['Unsaved attributes - discard changes?'],
    again: ['Unsaved attributes - overwrite?', 'JINGZAO_SAVE'],
  },
};
