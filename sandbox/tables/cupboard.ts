/*
 * Registers the rules of the cupboard game as help text on load.
 */
import { addHelpText } from './rules.ts';

// The price in Work Gloves is set in cycle.ts: guinaCost asks for one of GLOVES.
addHelpText('guina', 'Tidy Master', [
  'You can only move the front item of a shelf. Put it on a shelf with the same item in front, or on an empty one.',
  '',
  'A shelf with 4 of the same item closes. When everything is tidy, the clock stops.',
  '',
  '"Quick" moves matching items together. "Reset" puts everything back, but the clock keeps running, even while you are away.',
  '',
  'The first cupboard of each day is free. Each further one costs Work Gloves. Your best time of the day counts for the ranking.',
]);
