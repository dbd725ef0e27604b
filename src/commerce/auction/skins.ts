import { addSkins } from '../../ui/kit/skins';

const skins = addSkins({
  /** Triangle that points down at a position on a slider. Tinted. */
  mark: { radius: 0, width: 20, height: 14, layers: [{ kind: 'path', d: 'M1 1H19L10 13Z', fill: '#FFFFFF' }] },
});

type OwnSkins = typeof skins;
declare module '../../ui/kit/skins' {
  interface Skins extends OwnSkins {}
}
