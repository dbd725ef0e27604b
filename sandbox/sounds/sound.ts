import { makeEffect } from './effects.ts';
import { makeMusic } from './music.ts';

const MUSIC = /music|bgm|login|theme/;

/** Makes the sound that a path names, such as `sound/click` or `music/meadow`. */
export const makeSound = (path: string): Buffer =>
  MUSIC.test(path) ? makeMusic(path) : makeEffect(path.slice(path.lastIndexOf('/') + 1));
