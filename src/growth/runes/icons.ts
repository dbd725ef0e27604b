/*
 * Adds the `tickets` icon and merges its name into the `Icons` type.
 */
import { addIcons } from '../../ui/kit/icon-names';

const runeIcons = addIcons({
  tickets: ['ticket', 'vellum'],
});

type RuneIcons = typeof runeIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends RuneIcons {}
}
