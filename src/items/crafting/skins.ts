/*
 * Adds the crafting skin and merges its key into `Skins`, so that the type checker accepts it.
 */
import { addSkins, shape } from '../../ui/kit/skins';

const craftingSkins = addSkins({
  /** Background of a material's count. */
  materialCount: { radius: 15, height: 30, layers: [shape('#0D1228AB', 2), shape('#1D2650')] },
});

type CraftingSkins = typeof craftingSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends CraftingSkins {}
}
