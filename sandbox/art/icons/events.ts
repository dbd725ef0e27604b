import { drawIcon } from './icon.ts';
import { drawShape, type Icon } from './shapes.ts';

/** What stands on the buttons of events, by their names. */
const signs: Readonly<Record<string, readonly [Icon['shape'], Icon['material']]>> = {
  xinshouActBtn: ['bread', 'leather'],
  ZhanLingBtn: ['ribbon-medal', 'gold'],
  xunhuanBtn: ['cycle', 'mint'],
  mountBtn: ['horse-head', 'leather'],
  chuanjiabaoOther: ['big-diamond-ring', 'amethyst'],
  haiWaiJingZhuBtn: ['laurels', 'gold'],
  shenmibaozangBtn: ['treasure-map', 'vellum'],
  specialBtn: ['rose', 'ruby'],
  newyearBtn: ['firework-rocket', 'ruby'],
  springBtn: ['daisy', 'cloth'],
  aprilFoolsBtn: ['jester-hat', 'amethyst'],
  labourDayBtn: ['sunflower', 'gold'],
  halfyearBtn: ['stairs-cake', 'ruby'],
};

/** Any other name is a picture like those of things. */
export function drawEvent(name: string): Buffer {
  const [shape, material] = signs[name] ?? [];
  return shape && material ? drawShape({ shape, material }, 160).toBuffer('image/png') : drawIcon(`huodong/${name}`);
}
