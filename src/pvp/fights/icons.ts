import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';

const rows = addIcons({
  beaten: ['shattered-sword', 'steel'],
  riddle: ['help', 'vellum'],
});

type Rows = typeof rows;
declare module '../../ui/kit/icon-names' {
  interface Icons extends Rows {}
}

pictureNames.add('jingjichang_icon_05', 'honour');
pictureNames.add('jingjichang_icon_04', 'beaten');
pictureNames.add('guildPk_wenhao', 'riddle');
