/*
 * Maps picture names to those of the kit as soon as the module is imported; two names share
 * `chestClosed`.
 */
import { pictureNames } from '../../../ui/kit/frames';

const picturesByServerName = {
  guild_boss_box4: 'chestClosed',
  guild_boss_box5: 'chestOpen',
  guild_boss_rank1: 'first',
  guild_boss_rank2: 'second',
  guild_boss_rank3: 'third',
  mainui_icon_07: 'chestClosed',
} as const;
for (const [name, picture] of Object.entries(picturesByServerName)) pictureNames.add(name, picture);
