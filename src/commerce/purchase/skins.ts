/*
 * Adds the `velvet` skin and merges its type into the kit's `Skins` interface, so that the type
 * checker accepts the name wherever skins are chosen.
 */
import { addSkins, ring, shape, top } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const skins = addSkins({
  /** Background for the pictures of diamond and crystal amounts. */
  velvet: {
    radius: 14,
    width: 187,
    height: 196,
    layers: [
      shape(color.ink9, 2),
      shape({ round: ['#9A82DA', '#2B2560'], at: [0.5, 0.5], reach: 0.72 }),
      top(5, '#1B163899'),
      ring(3, color.gold5),
    ],
  },
});

type OwnSkins = typeof skins;
declare module '../../ui/kit/skins' {
  interface Skins extends OwnSkins {}
}
