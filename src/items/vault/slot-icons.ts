import type { IconName } from '../../ui/kit/icon-names';
import { icons } from '../../ui/kit/icon-names';
import type { CellContent } from '../../ui/kit/item-cell';
import { shapeTexture } from '../../ui/kit/textures';
import { qualityOf } from '../widgets/item-cell';
import type { OrderRow } from './order-tables';

/** Icons for the main types of gear, from 1 on. */
const iconsByMainType: readonly IconName[] = [
  'twoHanded',
  'weapon',
  'mace',
  'shield',
  'ranged',
  'head',
  'shoulders',
  'necklace',
  'chest',
  'cloak',
  'wrists',
  'hands',
  'belt',
  'legs',
  'feet',
  'ring',
  'trinket',
];

export const slotIcon = (mainType: number): IconName => iconsByMainType[mainType - 1] ?? 'weapon';

/** Picture that stands for all gear that an order accepts, in the colour of its quality. */
export function slotContent({ param, quality }: Readonly<OrderRow>): CellContent {
  const type = Number(param[2]?.[0] ?? 0);
  const [shape] = icons[slotIcon(type)];
  return { quality: qualityOf(quality), picture: (size) => shapeTexture(shape, size, { material: 'steel' }) };
}
