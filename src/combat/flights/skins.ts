import { addSkins } from '../../ui/kit/skins';
import { color } from '../../ui/kit/theme';

const flightSkins = addSkins({
  /** Ribbon with a warning about the next attack of a monster. The ends of the paper are folded behind it. */
  alarm: {
    radius: 0,
    corner: 52,
    height: 84,
    layers: [
      { kind: 'path', d: 'M3 24H44V80H3L18 52Z', fill: '#7A1D24', line: color.ink9, size: 5 },
      { kind: 'path', d: 'M109 24H68V80H109L94 52Z', fill: '#7A1D24', line: color.ink9, size: 5 },
      { kind: 'path', d: 'M24 3H88V69H24Z', fill: '#C23F37', line: color.ink9, size: 6 },
      { kind: 'path', d: 'M24 3H88V38H24Z', fill: '#E2574A' },
      { kind: 'path', d: 'M24 10H88M24 62H88', line: color.gold3, size: 2 },
    ],
  },
});

type FlightSkins = typeof flightSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends FlightSkins {}
}
