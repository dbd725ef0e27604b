/*
 * Adds the icons for blocked hits and hearts, and their names to `Icons`.
 */
import { addIcons } from '../../ui/kit/icon-names';

const numberIcons = addIcons({
  blocked: ['bordered-shield', 'steel'],
  heart: ['hearts', 'leaf'],
});

type NumberIcons = typeof numberIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends NumberIcons {}
}
