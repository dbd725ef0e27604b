import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const mage: Pages = [
  // Arcane
  [
    [2, 5, 'Reads Ahead', 'open_book', 'Seeking Sparks deal # more damage. You have read the last page.', { damage: 0.25 }],
    [1, 3, 'Long Sleeves', 'kimono', '# more attack power. There is always something up your sleeve.', { attackStrenVal: 6 }],
    [3, 3, 'Chalk Dust', 'powder', 'Frost Breath costs # less. You use the old chalk circle again.', { consumFaliRate: -0.24 }],
    [1, 4, 'One Star Extra', 'round_star', 'Star Thread deals # more damage. You counted the stars and found one more.', { damage: 0.28 }, 3],
    [2, 3, 'Finger Exercises', 'glowing_hands', 'Seeking Sparks have a # shorter cooldown. Your fingers practise every morning.', { cd: 0.24 }, 5],
    [0, 3, 'Absent-Minded', 'thought_bubble', '# more dodge. You had left before the blow came.', { shanDuoVal: 360 }],
    [3, 3, 'Notes in the Margin', 'quill_ink', 'Star Thread costs # less. Somebody wrote the answer in the margin.', { consumFaliRate: -0.3 }, 3],
    [1, 3, 'They Know the Way', 'convergence_target', 'Seeking Sparks hit # more enemies and deal # more damage.', { targetAdd: 2, damage: 0.15 }, 4],
    [0, 4, 'Comet Season', 'falling_star', 'Comet Tail has a # shorter cooldown. Make a wish, quickly.', { cd: 0.32 }, 2],
    [1, 1, 'Known by Heart', 'book_aura', 'Seeking Sparks can be used # more time in a row. You never forget a rhyme.', { skillCount: 1 }, 3],
  ],
  // Fire
  [
    [3, 4, 'Warm Hands', 'winter_gloves', 'Candle Ring costs # less. You have never needed gloves.', { consumFaliRate: -0.2 }],
    [0, 4, 'Singed Eyebrows', 'eyelashes', '# more health. Eyebrows grow back, mostly.', { hpVal: 300 }],
    [2, 3, 'Dry Wood', 'wood_pile', 'Ember Rain deals # more damage. The wood has been drying since summer.', { damage: 0.12 }],
    [0, 3, 'Pocketful of Matches', 'matchbox', 'Firebolt costs # less. Nobody counts your matches.', { consumFaliRate: -0.24 }, 2],
    [3, 3, 'Dinner for Eight', 'lit_candelabra', 'Candle Ring has a # shorter cooldown. The candles are always on the table.', { cd: 0.24 }, 4],
    [1, 4, 'Good Draught', 'bellows', 'Ember Rain takes # less time to cast. A good draught fans the flames.', { cast: 0.32 }],
    [2, 4, 'Windy Evening', 'windy_stripes', 'Ember Rain covers a # wider area. Sorry about the barn.', { range: 0.5 }, 3],
    [0, 3, 'Many Happy Returns', 'cake_slice', 'Candle Ring deals # more damage. It is somebody’s birthday.', { damage: 0.18 }, 3],
    [1, 3, 'Slow Cooking', 'cauldron', 'Ember Rain heals you for # of its damage. It smells good, too.', { drain: 0.12 }, 4],
    [2, 1, 'Already Burning', 'burning_embers', 'Firebolt takes # less time to cast. Your hand was already burning.', { cast: 1 }, 4],
  ],
  // Frost
  [
    [2, 5, 'Cold Feet', 'barefoot', '# more health. You stopped noticing the cold in November.', { hpVal: 400 }],
    [1, 3, 'Clear Night', 'night_sky', 'Frost Breath deals # more damage. People can see every word you say.', { damage: 0.18 }],
    [2, 3, 'Thick Ice', 'ice_cubes', '# more armor. This ice would carry a horse and cart.', { defenseVal: 90 }, 3],
    [0, 4, 'Long Winter', 'snowing', 'Glass Floor has a # shorter cooldown. Spring has been cancelled.', { cd: 0.28 }],
    [3, 3, 'Icicle up the Sleeve', 'ice_spear', 'Comet Tail deals # more damage. Nobody expects an icicle in July.', { damage: 0.21 }],
    [1, 3, 'Flowers on the Window', 'window_bars', 'Frost Breath reaches # farther. It gets into every corner.', { range: 0.24 }, 3],
    [2, 4, 'Please Knock', 'igloo', 'Ice Shell has a # shorter cooldown. You feel at home in there.', { cd: 0.5 }, 3],
    [0, 3, 'Thin Ice', 'cracked_glass', 'Glass Floor deals # more damage. The ice was thin, and your enemies weren’t.', { damage: 0.3 }, 4],
    [3, 3, 'Snowball Fight', 'snowman', 'Comet Tail has a # shorter cooldown. They started the snowball fight.', { cd: 0.3 }, 3],
    [2, 1, 'Hold That Pose', 'frozen_body', 'Frost Breath holds everyone it hits for # second. They make lovely statues.', { buff: 'numb' }, 4],
  ],
];
