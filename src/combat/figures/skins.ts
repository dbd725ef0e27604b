import { pictureNames } from '../../ui/kit/frames';
import { addSkins, ring, shape } from '../../ui/kit/skins';

const lineSkin = (colour: string) => ({ radius: 2, width: 180, height: 4, layers: [shape(colour)] });

const statisticsSkins = addSkins({
  /** Lines below the title of the damage statistics, for damage and for healing. */
  harmLine: lineSkin('#E9533F'),
  healingLine: lineSkin('#3DC2A6'),
  /** Frame round the skill whose hits are shown. */
  chosenSkill: { radius: 40, width: 80, height: 80, layers: [ring(5, '#1B8C7A'), ring(2, '#FFFDF6', -5)] },
});

type StatisticsSkins = typeof statisticsSkins;
declare module '../../ui/kit/skins' {
  interface Skins extends StatisticsSkins {}
}

pictureNames.add('tongji_line_04', 'harmLine');
pictureNames.add('tongji_line_03', 'healingLine');
