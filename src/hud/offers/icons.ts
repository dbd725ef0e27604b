/*
 * Registers the icons of the offer buttons on import, each as a pair of names.
 */
import { addIcons } from '../../ui/kit/icon-names';

const offerIcons = addIcons({
  afk: ['night-sleep', 'sapphire'],
  hunting: ['paw-print', 'leather'],
  elites: ['crowned-skull', 'vellum'],
  battleground: ['flying-flag', 'ruby'],
  expedition: ['rally-the-troops', 'gold'],
  firstBuy: ['cut-diamond', 'mint'],
  newcomer: ['sprout', 'leaf'],
  shortOffer: ['price-tag', 'ember'],
  legends: ['ample-dress', 'amethyst'],
  welcomeBack: ['open-gate', 'gold'],
  opinion: ['discussion', 'mint'],
});

type OfferIcons = typeof offerIcons;
/**
 * Derives the new keys from the table above, so an added icon needs no second declaration.
 */
declare module '../../ui/kit/icon-names' {
  interface Icons extends OfferIcons {}
}
