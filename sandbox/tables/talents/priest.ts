import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const priest: Pages = [
  // Discipline
  [
    [1, 5, 'Early Riser', 'sundial', 'Sunlance deals # more damage. You and the sun get up together.', { damage: 0.25 }],
    [2, 3, 'Starched Collar', 'bow_tie', '# more armour. Nothing gets past it.', { defenseVal: 90 }],
    [0, 3, 'Soft Landing', 'feather', 'Feather Ward has a # shorter cooldown. It was never far away.', { cd: 0.24 }],
    [2, 4, 'Good Manners', 'shaking_hands', 'Kind Word costs # less. They have always been cheap.', { consumFaliRate: -0.28 }, 3],
    [1, 3, 'Straight Back', 'spinal_coil', 'Daybreak deals # more damage. The sun looks up to you.', { damage: 0.3 }, 5],
    [3, 3, 'Quiet, Please', 'silence', 'Kind Word has a # shorter cooldown. You need not say it twice.', { cd: 0.24 }],
    [0, 3, 'Down Pillow', 'pillow', 'Feather Ward costs # less. It is mostly air.', { consumFaliRate: -0.3 }, 3],
    [2, 3, 'Free of Charge', 'shiny_purse', 'Sunlance costs # less. The sun has never sent a bill.', { consumFaliRate: -0.33 }, 4],
    [3, 4, 'Patience', 'meditation', '# more health. You can wait, and so can the pain.', { hpVal: 400 }, 2],
    [2, 1, 'Room under the Wing', 'angel_wings', 'Feather Ward protects # more friend at once. Move up a little.', { targetAdd: 1 }, 3],
  ],
  // Holy
  [
    [0, 4, 'Pot of Tea', 'teapot', 'Mending Light heals # more. First of all, sit down.', { damage: 0.16 }],
    [3, 4, 'Sunday Shoes', 'leather_boot', '# more health. They have been blessed twice.', { hpVal: 300 }],
    [1, 3, 'Deep Hum', 'sing', 'Ring of Calm heals # more. It begins in the soles of the feet.', { damage: 0.18 }],
    [3, 3, 'Clean Bandages', 'bandage_roll', 'Mending Light costs # less. Washed, ironed and rolled.', { consumFaliRate: -0.24 }, 2],
    [0, 3, 'Fresh Air', 'windmill', 'Open Window heals # more. Three deep breaths.', { damage: 0.21 }, 4],
    [2, 4, 'Choir Practice', 'musical_score', 'Ring of Calm has a # shorter cooldown. Every evening, all verses.', { cd: 0.28 }],
    [1, 4, 'Come Closer', 'three_friends', 'Ring of Calm reaches # farther. Nobody sits alone.', { range: 0.5 }, 3],
    [3, 3, 'Who Has Closed It?', 'open_gate', 'Open Window has a # shorter cooldown. It was stuffy in here.', { cd: 0.3 }, 3],
    [2, 3, 'Light Supper', 'candle_light', 'Sunlance heals you for # of its damage. One can live on it.', { drain: 0.18 }, 4],
    [1, 1, 'Better Already', 'health_increase', 'Mending Light takes # less time to cast. They feel it when you come in.', { cast: 1 }, 4],
  ],
  // Shadow
  [
    [1, 5, 'Bad Dreams', 'night_sleep', 'Dusk Brand deals # more damage. They are afraid of you, too.', { damage: 0.2 }],
    [2, 3, 'Spare Shadow', 'shadow_follower', '# more dodge. Some blows pick the wrong one.', { shanDuoVal: 360 }],
    [1, 3, 'Snuffed Candle', 'candle_holder', 'Dusk Brand costs # less. The dark is cheaper.', { consumFaliRate: -0.24 }, 3],
    [3, 4, 'Large Handwriting', 'quill', 'Inkblot covers a # wider area. You have never had enough paper.', { range: 0.28 }],
    [0, 3, 'Evening Walk', 'moon', 'Sunlance deals # more damage. You take the long way.', { damage: 0.18 }],
    [2, 3, 'Cold Shoulder', 'shoulder_armor', '# more health. Few ask twice.', { hpVal: 240 }, 3],
    [1, 4, 'Burns at Both Ends', 'match_tip', 'Dusk Brand can be used # more time in a row and deals # more damage.', { skillCount: 1, damage: 0.16 }, 3],
    [3, 3, 'Blotting Paper', 'papers', 'Inkblot has a # shorter cooldown. It only makes room for more.', { cd: 0.3 }, 4],
    [0, 3, 'Last Light', 'sunset', 'Daybreak deals # more damage. After that it is your turn.', { damage: 0.24 }, 3],
    [1, 1, 'Dinner at Dusk', 'chalice_drops', 'Dusk Brand heals you for # of its damage. Candles are provided.', { drain: 0.33 }, 4],
  ],
];
