import { addIcons } from '../../../ui/kit/icon-names';

const rows = addIcons({
  rageFound: ['enrage', 'ruby'],
  healthFound: ['health-increase', 'leaf'],
  speedFound: ['wingfoot', 'sapphire'],
});

type Rows = typeof rows;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}
