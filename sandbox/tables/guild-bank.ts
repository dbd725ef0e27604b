import { addRule } from './rules.ts';

addRule('gonghuicangku', 'Guild Bank', [
  'What you have no use for may be just what somebody else is looking for.',
  '',
  '<color=#F1FF57>Donate</color>',
  'Tap a piece of your own. The bank takes all gear that is not bound, and you get gear points for it: a third of its score.',
  '',
  '<color=#F1FF57>Exchange</color>',
  'Tap a piece in the bank. It costs half of its score in gear points. Whoever is faster gets it.',
  '',
  '<color=#F1FF57>Room</color>',
  'Each guild level brings five more places. Leader and officers can destroy what nobody wants: one piece, or all Rare and Epic ones below a gear level. Legends stay.',
]);
