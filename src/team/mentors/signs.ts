import type { IconName } from '../../ui/kit/icon-names';
import type { SkinName } from '../../ui/kit/skins';
import './icons';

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
