import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const rogue: Pages = [
  // Brigand
  [
    [2, 5, 'Light Fingers', 'robber_hand', 'Quick Cut deals # more damage. Your fingers arrive before you do.', { damage: 0.2 }],
    [1, 3, 'Borrowed Coat', 'pirate_coat', '# more armor. The coat was just hanging there.', { defenseVal: 90 }],
    [3, 3, 'Found Knife', 'switchblade', 'Ring of Knives costs # less. You found most of the knives.', { consumNuqiRate: -0.24 }],
    [1, 4, 'Exact Change', 'receive_money', 'Loose Change deals # more damage. They get exactly what they deserve.', { damage: 0.2 }, 3],
    [2, 3, 'Rounded Up', 'abacus', 'Full Measure deals # more damage. You always round up.', { damage: 0.21 }, 5],
    [0, 3, 'Back Door', 'hobbit_door', '# more dodge. You always find the back door.', { shanDuoVal: 360 }],
    [3, 4, 'Still in the Air', 'juggler', 'Ring of Knives has a # shorter cooldown. You are a good juggler.', { cd: 0.5 }, 3],
    [1, 3, 'Deep Pockets', 'swap_bag', 'Loose Change has a # shorter cooldown. There is more where that came from.', { cd: 0.3 }, 4],
    [0, 3, 'Six of Everything', 'dice_six_faces_six', 'Six Shadows deal # more damage. Each of them has brought a knife.', { damage: 0.24 }, 2],
    [1, 1, 'On the House', 'beer_stein', 'Full Measure costs nothing, and # combo point is enough.', { free: 1 }, 3],
  ],
  // Stealth
  [
    [3, 4, 'Soft Soles', 'slippers', '# more dodge. Mice come to you for advice.', { shanDuoVal: 400 }],
    [0, 4, 'Cat’s Eyes', 'hollow_cat', 'Quick Cut deals # more damage. You see very well in the dark.', { damage: 0.16 }],
    [2, 3, 'Wet Ink', 'fountain_pen', 'Ink Step has a # shorter cooldown. You never wait for the ink to dry.', { cd: 0.24 }],
    [0, 3, 'Small Steps', 'footsteps', 'Quick Cut costs # less. Small steps save your breath.', { consumNuqiRate: -0.18 }, 2],
    [3, 3, 'Nobody Home', 'invisible', '# more health. The blow came, but nobody was home.', { hpVal: 240 }, 4],
    [1, 4, 'Tap on the Shoulder', 'pointing', 'Behind You deals # more damage. You tap them on the wrong shoulder first.', { damage: 0.28 }],
    [2, 3, 'Gone Twice', 'surprised', 'Ink Step can be used # more time in a row and has a # shorter cooldown.', { skillCount: 1, cd: 0.15 }, 3],
    [0, 4, 'Good Timing', 'pocket_watch', 'Full Measure deals # more damage. You let them finish their sentence.', { damage: 0.2 }, 3],
    [1, 3, 'Don’t Turn Round', 'anticlockwise_rotation', 'Behind You has a # shorter cooldown. They never learn to look behind them.', { cd: 0.3 }, 4],
    [2, 1, 'Done Already', 'stopwatch', 'Your attacks are # faster. Until now you were only being polite.', { attackSpeed: 0.2 }, 3],
  ],
  // Assassin
  [
    [2, 5, 'Herb Garden', 'herbs_bundle', 'Bitter Edge deals # more damage. You grow the poison in your garden.', { damage: 0.4 }],
    [1, 3, 'Food Taster', 'spoon', '# more health. By now you are used to poison.', { hpVal: 360 }],
    [2, 3, 'Family Recipe', 'secret_book', 'Bitter Edge costs # less. Your grandmother never wasted a drop.', { consumNuqiRate: -0.24 }, 3],
    [0, 4, 'Marsh Air', 'swamp', 'Green Cloud covers a # wider area. It smells like the whole marsh.', { range: 0.28 }],
    [3, 3, 'Thin Blade', 'stiletto', 'Full Measure deals # more damage. The blade fits through any gap.', { damage: 0.3 }],
    [1, 3, 'Always Upwind', 'nose_side', '# more dodge. Bad news can’t find you.', { shanDuoVal: 360 }, 3],
    [2, 4, 'Six Alibis', 'hooded_assassin', 'Six Shadows have a # shorter cooldown. Each of them has an alibi.', { cd: 0.5 }, 3],
    [0, 3, 'Well Shaken', 'fizzing_flask', 'Green Cloud deals # more damage. The label said not to shake it.', { damage: 0.3 }, 4],
    [3, 3, 'Long Wait', 'spider_web', 'Quick Cut deals # more damage. You had a long time to sharpen the knife.', { damage: 0.3 }, 3],
    [2, 1, 'Acquired Taste', 'wine_glass', 'Bitter Edge heals you for # of its damage. You have come to like the taste.', { drain: 0.33 }, 4],
  ],
];
