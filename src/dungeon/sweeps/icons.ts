/*
 * Adds the icon name `sweep` and declares it in `Icons` for type checking.
 */
import { addIcons } from '../../ui/kit/icon-names';

const sweepIcons = addIcons({
  sweep: ['broom', 'leather'],
});

type SweepIcons = typeof sweepIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends SweepIcons {}
}
