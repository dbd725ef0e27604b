/*
 * Adds two icons for fights to the icon set and to its type, and assigns icons to three picture
 * names, all on import.
 */
import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';

const fightIcons = addIcons({
  beaten: ['shattered-sword', 'steel'],
  riddle: ['help', 'vellum'],
});

type FightIcons = typeof fightIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends FightIcons {}
}

pictureNames.add('jingjichang_icon_05', 'honour');
pictureNames.add('jingjichang_icon_04', 'beaten');
pictureNames.add('guildPk_wenhao', 'riddle');
