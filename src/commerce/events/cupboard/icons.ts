import { addIcons } from '../../../ui/kit/icon-names';
import '../hunts/icons';

const icons = addIcons({
  candle: ['candle-light', 'gold'],
});

type OwnIcons = typeof icons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends OwnIcons {}
}
