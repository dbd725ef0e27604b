/*
 * Adds the `chestEmpty` icon and merges its name into the shared `Icons` type.
 */
import { addIcons } from '../../../ui/kit/icon-names';

const resultIcons = addIcons({
  chestEmpty: ['open-chest', 'leather'],
});

type ResultIcons = typeof resultIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends ResultIcons {}
}
