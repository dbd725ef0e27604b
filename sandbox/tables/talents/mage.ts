import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const mage: Pages = [
  // Arcane
  [
    [2, 5, 'Reads Ahead', 'open_book', 'You know how it ends: Seeking Sparks hit # harder.', { damage: 0.25 }],
    [1, 3, 'Long Sleeves', 'kimono', 'There is always something up one of them: # more attack power.', { attackStrenVal: 6 }],
    [3, 3, 'Chalk Dust', 'powder', 'Half the circle is still there: Frost Breath costs # less.', { consumFaliRate: -0.24 }],
    [1, 4, 'One Star Extra', 'round_star', 'You have counted them again: Star Thread hits # harder.', { damage: 0.28 }, 3],
    [2, 3, 'Finger Exercises', 'glowing_hands', 'Ten minutes each morning: Seeking Sparks are ready # sooner.', { cd: 0.24 }, 5],
    [0, 3, 'Absent-Minded', 'thought_bubble', 'You had left before the blow came: # more dodge.', { shanDuoVal: 360 }],
    [3, 3, 'Notes in the Margin', 'quill_ink', 'Somebody has solved it before: Star Thread costs # less.', { consumFaliRate: -0.3 }, 3],
    [1, 3, 'They Know the Way', 'convergence_target', 'Seeking Sparks visit # more, and hit # harder.', { targetAdd: 2, damage: 0.15 }, 4],
    [0, 4, 'Comet Season', 'falling_star', 'Make a wish, quickly: Comet Tail is ready # sooner.', { cd: 0.32 }, 2],
    [1, 1, 'Known by Heart', 'book_aura', 'It even rhymes: Seeking Sparks work # more time in a row.', { skillCount: 1 }, 3],
  ],
  // Fire
  [
    [3, 4, 'Warm Hands', 'winter_gloves', 'Others need these in winter: Candle Ring costs # less.', { consumFaliRate: -0.2 }],
    [0, 4, 'Singed Eyebrows', 'eyelashes', 'They grow back, mostly: # more health.', { hpVal: 300 }],
    [2, 3, 'Dry Wood', 'wood_pile', 'It has waited since summer: Ember Rain hits # harder.', { damage: 0.12 }],
    [0, 3, 'Pocketful of Matches', 'matchbox', 'Nobody counts them: Firebolt costs # less.', { consumFaliRate: -0.24 }, 2],
    [3, 3, 'Dinner for Eight', 'lit_candelabra', 'The table is always laid: Candle Ring is ready # sooner.', { cd: 0.24 }, 4],
    [1, 4, 'Good Draught', 'bellows', 'You have left a door open: Ember Rain takes # less time.', { cast: 0.32 }],
    [2, 4, 'Windy Evening', 'windy_stripes', 'Sorry about the barn: Ember Rain falls # wider.', { range: 0.5 }, 3],
    [0, 3, 'Many Happy Returns', 'cake_slice', 'It is somebody’s birthday: Candle Ring hits # harder.', { damage: 0.18 }, 3],
    [1, 3, 'Slow Cooking', 'cauldron', 'It smells good, too: # of Ember Rain’s harm comes back as health.', { drain: 0.12 }, 4],
    [2, 1, 'Already Burning', 'burning_embers', 'You only have to let go: Firebolt takes # less time.', { cast: 1 }, 4],
  ],
  // Frost
  [
    [2, 5, 'Cold Feet', 'barefoot', 'You stopped noticing in November: # more health.', { hpVal: 400 }],
    [1, 3, 'Clear Night', 'night_sky', 'One can see each word: Frost Breath hits # harder.', { damage: 0.18 }],
    [2, 3, 'Thick Ice', 'ice_cubes', 'It carries a horse and cart: # more armour.', { defenseVal: 90 }, 3],
    [0, 4, 'Long Winter', 'snowing', 'Spring has sent its regrets: Glass Floor is ready # sooner.', { cd: 0.28 }],
    [3, 3, 'Icicle up the Sleeve', 'ice_spear', 'Nobody expects it in July: Comet Tail hits # harder.', { damage: 0.21 }],
    [1, 3, 'Flowers on the Window', 'window_bars', 'Right into the corners: Frost Breath reaches # farther.', { range: 0.24 }, 3],
    [2, 4, 'Please Knock', 'igloo', 'You have moved in: Ice Shell is ready # sooner.', { cd: 0.5 }, 3],
    [0, 3, 'Thin Ice', 'cracked_glass', 'It gives way politely: Glass Floor hits # harder.', { damage: 0.3 }, 4],
    [3, 3, 'Snowball Fight', 'snowman', 'They started it: Comet Tail is ready # sooner.', { cd: 0.3 }, 3],
    [2, 1, 'Hold That Pose', 'frozen_body', 'For the portrait: Frost Breath holds all whom it hits for # second.', { buff: 'numb' }, 4],
  ],
];
