/*
 * Registers the chat's icons and derives their type from the same object, so both stay in step.
 */
import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  dice: ['rolling-dices', 'vellum'],
  personal: ['person', 'mint'],
  leader: ['captain-hat-profile', 'gold'],
  together: ['three-friends', 'mint'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
