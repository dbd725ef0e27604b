/*
 * Adds the icons of the two supply pass buttons and declares their names to TypeScript.
 */
import { addIcons } from '../../ui/kit/icon-names';

const icons = addIcons({ supplies: ['quiver', 'leather'], orders: ['scroll-quill', 'vellum'] });

type OwnIcons = typeof icons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}
