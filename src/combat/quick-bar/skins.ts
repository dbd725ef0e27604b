import { addSkins, lip, ring, shape } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const rows = addSkins({
  /** Lies over the part of a skill's price that the player hasn't got. */
  lack: { radius: 48, width: 96, height: 96, layers: [shape('#1E3C8CA0')] },
  /** Closes round a skill until it has one charge more. */
  chargeRing: { radius: 52, width: 104, height: 104, layers: [ring(6, '#8CE8CF')] },
  /** How often it can still be cast. */
  charges: { radius: 17, height: 34, layers: [shape(color.ink9, 3), shape('#FFF6DF'), lip(3, '#E0CFA4')] },
  /** On an empty slot, while something is carried. */
  slotPlus: {
    radius: 0,
    width: 28,
    height: 28,
    layers: [{ kind: 'path', d: 'M14 3V25M3 14H25', line: '#FFF6DF', size: 6 }],
  },
});

type Rows = typeof rows;
declare module '../../ui/kit/skins' {
  interface Skins extends Rows {}
}
