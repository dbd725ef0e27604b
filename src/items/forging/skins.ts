import { addSkins } from '../../ui/kit/skins';

const forgingSkins = addSkins({
  /** Arrows in opposite directions: two pieces exchange their attributes. */
  exchange: {
    radius: 0,
    width: 40,
    height: 40,
    layers: [{ kind: 'path', d: 'M4 12H34M26 4L34 12L26 20M36 28H6M14 20L6 28L14 36', line: '#FFFFFF', size: 4.5 }],
  },
});

type ForgingSkins = typeof forgingSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends ForgingSkins {}
}
