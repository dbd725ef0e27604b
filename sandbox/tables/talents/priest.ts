import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const priest: Pages = [
  // Discipline
  [
    [1, 5, 'Early Riser', 'sundial', 'Sunlance deals # more damage. You and the sun get up together.', { damage: 0.25 }],
    [2, 3, 'Starched Collar', 'bow_tie', '# more armor. Nothing gets past your collar.', { defenseVal: 90 }],
    [0, 3, 'Soft Landing', 'feather', 'Feather Ward has a # shorter cooldown. You always keep a few feathers ready.', { cd: 0.24 }],
    [2, 4, 'Good Manners', 'shaking_hands', 'Kind Word costs # less. Good manners are cheap.', { consumFaliRate: -0.28 }, 3],
    [1, 3, 'Straight Back', 'spinal_coil', 'Daybreak deals # more damage. The sun looks up to you.', { damage: 0.3 }, 5],
    [3, 3, 'Quiet, Please', 'silence', 'Kind Word has a # shorter cooldown. People listen the first time.', { cd: 0.24 }],
    [0, 3, 'Down Pillow', 'pillow', 'Feather Ward costs # less. It is mostly air.', { consumFaliRate: -0.3 }, 3],
    [2, 3, 'Free of Charge', 'shiny_purse', 'Sunlance costs # less. The sun has never sent a bill.', { consumFaliRate: -0.33 }, 4],
    [3, 4, 'Patience', 'meditation', '# more health. You can wait, and so can the pain.', { hpVal: 400 }, 2],
    [2, 1, 'Room under the Wing', 'angel_wings', 'Feather Ward protects # more friend at once. There is room under the wing.', { targetAdd: 1 }, 3],
  ],
  // Holy
  [
    [0, 4, 'Pot of Tea', 'teapot', 'Mending Light heals # more. It comes with a cup of tea.', { damage: 0.16 }],
    [3, 4, 'Sunday Shoes', 'leather_boot', '# more health. Your Sunday shoes have been blessed twice.', { hpVal: 300 }],
    [1, 3, 'Deep Hum', 'sing', 'Ring of Calm heals # more. Everybody can feel you humming.', { damage: 0.18 }],
    [3, 3, 'Clean Bandages', 'bandage_roll', 'Mending Light costs # less. You wash and iron your bandages.', { consumFaliRate: -0.24 }, 2],
    [0, 3, 'Fresh Air', 'windmill', 'Open Window heals # more. Fresh air does wonders.', { damage: 0.21 }, 4],
    [2, 4, 'Choir Practice', 'musical_score', 'Ring of Calm has a # shorter cooldown. The choir knows it by heart.', { cd: 0.28 }],
    [1, 4, 'Come Closer', 'three_friends', 'Ring of Calm reaches # farther. Nobody is left out.', { range: 0.5 }, 3],
    [3, 3, 'Who Has Closed It?', 'open_gate', 'Open Window has a # shorter cooldown. It was stuffy in here.', { cd: 0.3 }, 3],
    [2, 3, 'Light Supper', 'candle_light', 'Sunlance heals you for # of its damage. Light makes a good supper.', { drain: 0.18 }, 4],
    [1, 1, 'Better Already', 'health_increase', 'Mending Light takes # less time to cast. People feel better when you walk in.', { cast: 1 }, 4],
  ],
  // Shadow
  [
    [1, 5, 'Bad Dreams', 'night_sleep', 'Dusk Brand deals # more damage. Even bad dreams are afraid of you.', { damage: 0.2 }],
    [2, 3, 'Spare Shadow', 'shadow_follower', '# more dodge. Some blows hit your spare shadow.', { shanDuoVal: 360 }],
    [1, 3, 'Snuffed Candle', 'candle_holder', 'Dusk Brand costs # less. Darkness is cheaper than candles.', { consumFaliRate: -0.24 }, 3],
    [3, 4, 'Large Handwriting', 'quill', 'Inkblot covers a # wider area. Your handwriting needs a lot of room.', { range: 0.28 }],
    [0, 3, 'Evening Walk', 'moon', 'Sunlance deals # more damage. Evening walks keep you fit.', { damage: 0.18 }],
    [2, 3, 'Cold Shoulder', 'shoulder_armor', '# more health. You give pain the cold shoulder.', { hpVal: 240 }, 3],
    [1, 4, 'Burns at Both Ends', 'match_tip', 'Dusk Brand can be used # more time in a row and deals # more damage.', { skillCount: 1, damage: 0.16 }, 3],
    [3, 3, 'Blotting Paper', 'papers', 'Inkblot has a # shorter cooldown. You always have more ink.', { cd: 0.3 }, 4],
    [0, 3, 'Last Light', 'sunset', 'Daybreak deals # more damage. Nobody has ever slept through it.', { damage: 0.24 }, 3],
    [1, 1, 'Dinner at Dusk', 'chalice_drops', 'Dusk Brand heals you for # of its damage. It tastes dark, but it is good for you.', { drain: 0.33 }, 4],
  ],
];
