import { addSkins, lip, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const quickBarSkins = addSkins({
  /** Shade over the missing share of a skill's cost. */
  lack: { radius: 48, width: 96, height: 96, layers: [shape('#1E3C8CA0')] },
  /** Ring that closes round a skill until the next charge. */
  chargeRing: { radius: 52, width: 104, height: 104, layers: [ring(6, '#8CE8CF')] },
  /** Badge with the number of charges. */
  charges: { radius: 17, height: 34, layers: [shape(color.ink9, 3), shape('#FFF6DF'), lip(3, '#E0CFA4')] },
  /** Plus sign on an empty slot while a skill is dragged. */
  slotPlus: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M14 3V25M3 14H25', line: '#FFF6DF', size: 6 }],
  },
});

type QuickBarSkins = typeof quickBarSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends QuickBarSkins {}
}
