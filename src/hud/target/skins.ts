/*
 * Adds the skin of a boss's plate to the kit's skins, and merges its name into their type `Skins`.
 */
import { addSkins, shape, top } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const targetSkins = addSkins({
  /** Background of a boss's plate. */
  lordPlate: {
    radius: 20,
    layers: [shape(color.ink9, 5), shape(color.gold5, 2), shape(['#33407AF0', '#1A2146F0']), top(3, '#7C8BC2')],
  },
});

type TargetSkins = typeof targetSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends TargetSkins {}
}
