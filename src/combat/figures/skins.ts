import { pictureNames } from '../../ui/kit/frames';
import { addSkins, ring, shape } from '../../ui/kit/skins';

const line = (colour: string) => ({ radius: 2, width: 180, height: 4, layers: [shape(colour)] });

const skins = addSkins({
  /** Lines below the title of the damage statistics, for damage and for healing. */
  harmLine: line('#E9533F'),
  healingLine: line('#3DC2A6'),
  /** Frame round the skill whose hits are shown. */
  chosenSkill: { radius: 40, width: 80, height: 80, layers: [ring(5, '#1B8C7A'), ring(2, '#FFFDF6', -5)] },
});

type Own = typeof skins;
declare module '../../ui/kit/skins' {
  interface Skins extends Own {}
}

pictureNames.add('tongji_line_04', 'harmLine');
pictureNames.add('tongji_line_03', 'healingLine');
