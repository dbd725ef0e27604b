import { addIcons } from '../../ui/kit/icon-names';

const gatheringIcons = addIcons({ recommended: ['medal', 'gold'] });

type GatheringIcons = typeof gatheringIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends GatheringIcons {}
}
