/*
 * Adds the `computer` icon to the kit, for the type checker too.
 */
import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  computer: ['laptop', 'steel'],
});
type Rows = typeof rows;

declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
