/*
 * Adds the icons of the name plates to the kit, in its types as well, and links picture names such
 * as daoshi_icon_04 to them. It exports nothing; importing it is what registers them.
 */
import { pictureNames } from '../../ui/kit/frames';
import { addIcons } from '../../ui/kit/icon-names';

const headIcons = addIcons({
  mentor: ['graduate-cap', 'gold'],
  trainee: ['open-book', 'leaf'],
  whiteFlag: ['flying-flag', 'vellum'],
  redFlag: ['flying-flag', 'ruby'],
  blueFlag: ['flying-flag', 'sapphire'],
  pointing: ['pointing', 'vellum'],
});

type HeadIcons = typeof headIcons;
declare module '../../ui/kit/icon-names' {
  interface Icons extends HeadIcons {}
}

pictureNames.add('daoshi_icon_04', 'mentor');
pictureNames.add('daoshi_icon_05', 'trainee');
pictureNames.add('zhanchang_icon_27', 'whiteFlag');
pictureNames.add('zhanchang_icon_22', 'redFlag');
pictureNames.add('zhanchang_icon_23', 'blueFlag');
