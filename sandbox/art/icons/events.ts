import { drawIcon } from './icon.ts';
import { drawShape, type Icon } from './shapes.ts';

/** Icons on the buttons of events, by the names of their pictures. */
const eventIcons: Readonly<Record<string, readonly [Icon['shape'], Icon['material']]>> = {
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

/** Draws the icon of an event's button. Other names get an icon like those of items. */
export function drawEvent(name: string): Buffer {
  const [shape, material] = eventIcons[name] ?? [];
  return shape && material ? drawShape({ shape, material }, 160).toBuffer('image/png') : drawIcon(`huodong/${name}`);
}
