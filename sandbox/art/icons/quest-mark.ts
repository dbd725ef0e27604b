import { paintIcon } from '../../../src/ui/kit/icons.ts';
import type { MaterialName } from '../../../src/ui/kit/theme.ts';
import { paintKit } from '../kit.ts';

/** Outlines of the marks in a grid of 512. */
const SIGNS: Readonly<Record<string, string>> = {
  jiequ: 'M256 40c-46 0-72 26-68 70l20 190c4 56 92 56 96 0l20-190c4-44-22-70-68-70zM256 372a50 50 0 1 0 .1 0z',
  submit:
    'M256 34c-98 0-172 56-172 130c0 46 88 46 92 0c2-26 36-46 80-46s78 18 78 44s-36 36-74 56s-52 46-52 84' +
    'c0 56 92 56 96 0c2-44 124-48 124-140c0-74-74-128-172-128zM256 384a48 48 0 1 0 .1 0z',
  open: 'M60 236c0-92 60-136 196-136s196 44 196 136zM60 260h148v44h96v-44h148v150H60z',
  ing: [92, 256, 420].map((x) => `M${x - 60} 380a60 60 0 1 0 120 0a60 60 0 1 0-120 0z`).join(''),
};
const MATERIALS: Readonly<Record<string, MaterialName>> = { main: 'gold', repeat: 'sapphire', branch: 'leaf' };

/**
 * Draws the mark over an NPC with a quest: `main_jiequ` when it can be accepted, `main_ing` while it is under way,
 * `main_submit` when it is completed. `main_open`: something can be opened there.
 */
export function drawQuestMark(name: string): Buffer {
  const [kind = '', state = ''] = name.split('_');
  // Quests under way have a pale mark.
  const paint = { material: state === 'ing' ? 'vellum' : (MATERIALS[kind] ?? 'gold') } as const;
  const size = 96;
  return paintKit(size, size, (ctx) => paintIcon(ctx, SIGNS[state] ?? SIGNS.jiequ!, size, paint)).toBuffer('image/png');
}
