import type { SpecialRule } from './tab';

/** Special rules that several events have in common. */
export const commonRules: readonly [SpecialRule, SpecialRule] = [
  {
    banners: 'QingRenBannerData',
    text: 'Elites and dungeon bosses drop extra event items.',
    place: { sky: ['#2A2358', '#6A4A86', '#E89A8C'], hill: '#5B4A7C', ground: '#3B3560', sun: 0.74 },
    actors: [
      { model: 'player/dwarf_mage', x: 0.28, up: 90, scale: 1.12 },
      { model: 'monster/chest_king', x: 0.62, up: 96, scale: 1.3, looksLeft: true },
      { model: 'monster/chest', x: 0.82, up: 100, scale: 1.1, looksLeft: true },
    ],
  },
  {
    banners: 'QingRenBannerData',
    text: 'Your character finds event items while AFK, too.',
    place: { sky: ['#C8605A', '#F5A86E', '#FFF0C0'], hill: '#D99A5E', ground: '#A9683A', sun: 0.5 },
    actors: [
      { model: 'pifu/human_harvest3', x: 0.24, up: 92, scale: 1.1 },
      { model: 'pifu/dwarf_gardener3', x: 0.5, up: 88, scale: 1.16 },
      { model: 'player/sylvan_hunter', x: 0.76, up: 92, scale: 1.1, looksLeft: true },
    ],
  },
];
