import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const rogue: Pages = [
  // Brigand
  [
    [2, 5, 'Light Fingers', 'robber_hand', 'They are there before you are: Quick Cut hits # harder.', { damage: 0.2 }],
    [1, 3, 'Borrowed Coat', 'pirate_coat', 'It was just hanging there: # more armour.', { defenseVal: 90 }],
    [3, 3, 'Found Knife', 'switchblade', 'Somebody must have dropped it: Ring of Knives costs # less.', { consumNuqiRate: -0.24 }],
    [1, 4, 'Exact Change', 'receive_money', 'Please count it again: Loose Change hits # harder.', { damage: 0.2 }, 3],
    [2, 3, 'Rounded Up', 'abacus', 'Nobody checks the sum: Full Measure hits # harder.', { damage: 0.21 }, 5],
    [0, 3, 'Back Door', 'hobbit_door', 'Every house has one: # more dodge.', { shanDuoVal: 360 }],
    [3, 4, 'Still in the Air', 'juggler', 'Some never come down: Ring of Knives is ready # sooner.', { cd: 0.5 }, 3],
    [1, 3, 'Deep Pockets', 'swap_bag', 'There is more where that came from: Loose Change is ready # sooner.', { cd: 0.3 }, 4],
    [0, 3, 'Six of Everything', 'dice_six_faces_six', 'It was an offer: Six Shadows hit # harder.', { damage: 0.24 }, 2],
    [1, 1, 'On the House', 'beer_stein', 'Full Measure costs nothing, and # combo point is enough.', { free: 1 }, 3],
  ],
  // Stealth
  [
    [3, 4, 'Soft Soles', 'slippers', 'Mice come to you for advice: # more dodge.', { shanDuoVal: 400 }],
    [0, 4, 'Cat’s Eyes', 'hollow_cat', 'The dark has nothing to hide: Quick Cut hits # harder.', { damage: 0.16 }],
    [2, 3, 'Wet Ink', 'fountain_pen', 'You never wait until it dries: Ink Step is ready # sooner.', { cd: 0.24 }],
    [0, 3, 'Small Steps', 'footsteps', 'They save the large ones: Quick Cut costs # less.', { consumNuqiRate: -0.18 }, 2],
    [3, 3, 'Nobody Home', 'invisible', 'The blow has left a note: # more health.', { hpVal: 240 }, 4],
    [1, 4, 'Tap on the Shoulder', 'pointing', 'On the other one: Behind You hits # harder.', { damage: 0.28 }],
    [2, 3, 'Gone Twice', 'surprised', 'Ink Step works # more time in a row, and is ready # sooner.', { skillCount: 1, cd: 0.15 }, 3],
    [0, 4, 'Good Timing', 'pocket_watch', 'You let them finish their sentence: Full Measure hits # harder.', { damage: 0.2 }, 3],
    [1, 3, 'Don’t Turn Round', 'anticlockwise_rotation', 'It is easier for everybody: Behind You is ready # sooner.', { cd: 0.3 }, 4],
    [2, 1, 'Done Already', 'stopwatch', 'You were only being polite: every blow comes # sooner.', { attackSpeed: 0.2 }, 3],
  ],
  // Assassin
  [
    [2, 5, 'Herb Garden', 'herbs_bundle', 'Please stay off the left bed: Bitter Edge hits # harder.', { damage: 0.4 }],
    [1, 3, 'Food Taster', 'spoon', 'By now you are used to it: # more health.', { hpVal: 360 }],
    [2, 3, 'Family Recipe', 'secret_book', 'Grandmother never wasted a drop: Bitter Edge costs # less.', { consumNuqiRate: -0.24 }, 3],
    [0, 4, 'Marsh Air', 'swamp', 'Good for nobody’s lungs: Green Cloud spreads # wider.', { range: 0.28 }],
    [3, 3, 'Thin Blade', 'stiletto', 'It fits between two words: Full Measure hits # harder.', { damage: 0.3 }],
    [1, 3, 'Always Upwind', 'nose_side', 'Bad news can’t find you: # more dodge.', { shanDuoVal: 360 }, 3],
    [2, 4, 'Six Alibis', 'hooded_assassin', 'All of them hold: Six Shadows are ready # sooner.', { cd: 0.5 }, 3],
    [0, 3, 'Well Shaken', 'fizzing_flask', 'The label advised against it: Green Cloud hits # harder.', { damage: 0.3 }, 4],
    [3, 3, 'Long Wait', 'spider_web', 'You have been knitting: Quick Cut hits # harder.', { damage: 0.3 }, 3],
    [2, 1, 'Acquired Taste', 'wine_glass', 'Hints of almond: # of Bitter Edge’s harm comes back as health.', { drain: 0.33 }, 4],
  ],
];
