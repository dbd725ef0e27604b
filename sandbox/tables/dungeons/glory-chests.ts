import { addGoods, BOX } from '../items.ts';
import { raids } from './raids.ts';

/** Chests for few deaths in a raid, by the number of the raid's location. */
export const gloryChests: ReadonlyMap<number, string> = new Map(
  raids.map(({ raid }) => [raid!.place, `I002007${raid!.place}`]),
);

addGoods(
  Array.from(gloryChests, ([place, tempId]) => {
    const name = raids.find(({ raid }) => raid!.place === place)!.raid!.placeName.replace('The ', '');
    const desc = `Contains one piece of Gear from the ${name}, and ten of each material found there.`;
    return [tempId, 4, `${name} Chest`, 'chest3', { ...BOX, desc }];
  }),
);
