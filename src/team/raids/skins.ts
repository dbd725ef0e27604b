import { addSkins, lip, shape } from '../../ui/kit/skins';
import { radius } from '../../ui/kit/theme';

const raidSkins = addSkins({
  /** Cards of hired teams, and of supporters. */
  rowHired: {
    radius: radius.row,
    height: 124,
    layers: [shape('#C39A5E', 2), shape(['#FBEBD0', '#F1D7AC']), lip(4, '#DDBB85')],
  },
  rowSupport: {
    radius: radius.row,
    height: 124,
    layers: [shape('#8AA5CF', 2), shape(['#EAF1FB', '#D3E0F3']), lip(4, '#B4C8E6')],
  },
});

type RaidSkins = typeof raidSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends RaidSkins {}
}
