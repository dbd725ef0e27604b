import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  bell: ['ringing-bell', 'gold'],
  singingShell: ['scallop', 'vellum'],
  clapperCrystal: ['crystal-growth', 'sapphire'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
