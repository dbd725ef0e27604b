import { addIcons, type IconName } from '../../ui/kit/icon-names';
import type { SkinName } from '../../ui/kit/skins';

const rows = addIcons({
  mentorLamp: ['lantern-flame', 'gold'],
  mentorBridge: ['stone-bridge', 'steel'],
  mentorShield: ['bordered-shield', 'steel'],
  mentorKettle: ['cauldron', 'ember'],
  mentorStory: ['open-book', 'vellum'],
  mentorHorn: ['hunting-horn', 'gold'],
  mentorStar: ['polar-star', 'gold'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}

/** The signs of the identities, in their order, each on its ground. */
export const signs: readonly (readonly [icon: IconName, ground: SkinName])[] = [
  ['mentorLamp', 'portraitGold'],
  ['mentorBridge', 'portraitInk'],
  ['mentorShield', 'skillGuard'],
  ['mentorKettle', 'portraitRose'],
  ['mentorStory', 'portraitMoss'],
  ['mentorHorn', 'portraitViolet'],
  ['mentorStar', 'portraitTeal'],
];
