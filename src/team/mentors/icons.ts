/*
 * Adds the seven mentor icons while the module loads and merges their names into `Icons`, so one
 * import brings both values and types.
 */
import { addIcons } from '../../ui/kit/icon-names';

const mentorIcons = addIcons({
  mentorLamp: ['lantern-flame', 'gold'],
  mentorBridge: ['stone-bridge', 'steel'],
  mentorShield: ['bordered-shield', 'steel'],
  mentorKettle: ['cauldron', 'ember'],
  mentorStory: ['open-book', 'vellum'],
  mentorHorn: ['hunting-horn', 'gold'],
  mentorStar: ['polar-star', 'gold'],
});

type MentorIcons = typeof mentorIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends MentorIcons {}
}
