/*
 * Adds icons for the damage statistics to the icon set, widens the `Icons` interface with their
 * names, and points picture names such as `bj` at icons. All of this happens on import.
 */
import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';
import '../numbers/icons';

const statisticsIcons = addIcons({
  figures: ['histogram', 'gold'],
  dummy: ['target-dummy', 'leather'],
  healing: ['healing', 'mint'],
  hit: ['sword-slice', 'steel'],
  critical: ['deadly-strike', 'ember'],
  dodged: ['dodging', 'mint'],
  parried: ['sword-clash', 'gold'],
});

type StatisticsIcons = typeof statisticsIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends StatisticsIcons {}
}

/**
 * `power` and `blocked` aren't in `statisticsIcons`, so this table also relies on icons added
 * elsewhere.
 */
const iconsByPicture = {
  tongji_btn_02: 'power',
  tongji_btn_04: 'power',
  tongji_btn_07: 'healing',
  tongji_btn_08: 'healing',
  tongji_btn_09: 'figures',
  mz: 'hit',
  bj: 'critical',
  sb: 'dodged',
  gd: 'blocked',
  zj: 'parried',
} as const;
for (const [name, icon] of Object.entries(iconsByPicture)) pictureNames.add(name, icon);
