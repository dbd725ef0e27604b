/*
 * Registers the help text of the guild bank, with a heading for each section.
 */
import { addHelpText } from './rules.ts';

// The numbers are plain text: if `bankCells` in `guild.ts` no longer adds five slots for each
// level, change the sentence too. Empty strings separate the sections.
addHelpText('gonghuicangku', 'Guild Bank', [
  'Gear that you don’t need may be just what another member is looking for.',
  '',
  '<color=#F1FF57>Donate</color>',
  'Tap a piece of your own to donate it. The bank accepts any piece that isn’t bound. You get a third of its score as gear points.',
  '',
  '<color=#F1FF57>Exchange</color>',
  'Tap a piece in the bank to take it. It costs half of its score in gear points. First come, first served.',
  '',
  '<color=#F1FF57>Room</color>',
  'Each guild level adds five slots. Leader and officers can destroy Gear that nobody wants: one piece, or all Rare and Epic Gear below a level that they choose. Legendary Gear stays.',
]);
