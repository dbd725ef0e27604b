/** Hints for players who will fight the last boss of a dungeon again. */
export const tips: Readonly<Record<string, string>> = {
  'Wet Hob': 'When Wet Hob goes to his sluice, interrupt him before the flood comes.',
  'The Barrow King': 'When the Barrow King calls for stones, step out of the ring at your feet.',
  'The Long Winter': 'Lead The Long Winter along the wall: her ice stays where it falls.',
  'The Oven': 'Stand in the way of the coals before they reach The Oven.',
  'The Pale Rider': 'Once the Pale Rider has dismounted, stay behind him: he has a scythe.',
  'The Other Half': 'When The Other Half pulls you in, run away at once, before he bites.',
};
