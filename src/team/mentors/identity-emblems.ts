import type { IconName } from '../../ui/kit/icon-names';
import type { SkinName } from '../../ui/kit/skins';
import './icons';

/** Emblem of each mentor identity, in their order: an icon and its background. */
export const identityEmblems: readonly (readonly [icon: IconName, ground: SkinName])[] = [
  ['mentorLamp', 'portraitGold'],
  ['mentorBridge', 'portraitInk'],
  ['mentorShield', 'skillGuard'],
  ['mentorKettle', 'portraitRose'],
  ['mentorStory', 'portraitMoss'],
  ['mentorHorn', 'portraitViolet'],
  ['mentorStar', 'portraitTeal'],
];
