import shapes from 'virtual:game-icons';
import { icons } from '../../ui/kit/icon-names';
import { paintIcon } from '../../ui/kit/icons';
import { atlas } from '../../ui/kit/textures';
import type { ChestRow } from './chest-tables';
import { chestIcons } from './icons';

/** Materials of the fittings by quality. */
const FITTING_MATERIALS = ['leaf', 'sapphire', 'amethyst', 'ember'] as const;
/** Outline of the fittings: both ends of lid and box, on a picture that is 560 wide. */
const FITTINGS_OUTLINE =
  'M0 0H216V56L194 66C141 92 98 156 93 218V560H0ZM267 560V277C271 216 314 150 363 125L389 110 454 136 429 147C380 172 337 236 333 297V560Z';

/** Texture of a chest, with fittings in the colour of its quality. */
export function chestTexture({ grade, index }: ChestRow, size: number) {
  const [shape, material] = icons[chestIcons[grade] ?? 'woodenChest'];
  const fittings = FITTING_MATERIALS[index - 1] ?? material;
  return atlas().get(`chest/${material}/${fittings}/${size}`, size, size, (ctx) => {
    ctx.save();
    paintIcon(ctx, shapes[shape]!, size, { material });
    ctx.restore();
    const scale = size / 560;
    ctx.scale(scale, scale);
    ctx.clip(new Path2D(FITTINGS_OUTLINE));
    ctx.scale(1 / scale, 1 / scale);
    paintIcon(ctx, shapes[shape]!, size, { material: fittings, outline: 0 });
  });
}
