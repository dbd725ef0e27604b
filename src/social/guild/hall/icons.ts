/*
 * Passes the icons of the guild hall to `addIcons` and merges their names into the `Icons`
 * interface by module augmentation.
 */
import '../../../ui/rewards/icons';
import { addIcons } from '../../../ui/kit/icon-names';
import '../../icons';

const guildHallIcons = addIcons({
  officer: ['rank-3', 'gold'],
  elite: ['rank-1', 'steel'],
  donate: ['receive-money', 'gold'],
  guildFunds: ['gold-stack', 'gold'],
});

type GuildHallIcons = typeof guildHallIcons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends GuildHallIcons {}
}
