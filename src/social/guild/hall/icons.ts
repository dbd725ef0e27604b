import '../../../ui/rewards/icons';
import { addIcons } from '../../../ui/kit/icon-names';
import '../../icons';

const icons = addIcons({
  officer: ['rank-3', 'gold'],
  elite: ['rank-1', 'steel'],
  donate: ['receive-money', 'gold'],
  guildFunds: ['gold-stack', 'gold'],
});

type Own = typeof icons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Own {}
}
