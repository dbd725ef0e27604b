import { pictureNames } from '../../../ui/kit/frames';
import { addIcons } from '../../../ui/kit/icon-names';

const icons = addIcons({ bronzeTier: ['rank-1', 'leather'] });

type Own = typeof icons;
declare module '../../../ui/kit/icon-names' {
  interface Icons extends Own {}
}

const pictures = {
  guild_boss_box4: 'chestClosed',
  guild_boss_box5: 'chestOpen',
  guild_boss_rank1: 'first',
  guild_boss_rank2: 'second',
  guild_boss_rank3: 'third',
  guild_duanwei_01: 'bronzeTier',
  mainui_icon_07: 'chestClosed',
} as const;
for (const [name, picture] of Object.entries(pictures)) pictureNames.add(name, picture);
