import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const priest: Pages = [
  // Discipline
  [
    [1, 5, 'Early Riser', 'sundial', 'You and the sun get up together: Sunlance hits # harder.', { damage: 0.25 }],
    [2, 3, 'Starched Collar', 'bow_tie', 'Nothing gets past it: # more armour.', { defenseVal: 90 }],
    [0, 3, 'Soft Landing', 'feather', 'It was never far away: Feather Ward is ready # sooner.', { cd: 0.24 }],
    [2, 4, 'Good Manners', 'shaking_hands', 'They have always been cheap: Kind Word costs # less.', { consumFaliRate: -0.28 }, 3],
    [1, 3, 'Straight Back', 'spinal_coil', 'The sun looks up to you: Daybreak hits # harder.', { damage: 0.3 }, 5],
    [3, 3, 'Quiet, Please', 'silence', 'You need not say it twice: Kind Word is ready # sooner.', { cd: 0.24 }],
    [0, 3, 'Down Pillow', 'pillow', 'It is mostly air: Feather Ward costs # less.', { consumFaliRate: -0.3 }, 3],
    [2, 3, 'Free of Charge', 'shiny_purse', 'The sun has never sent a bill: Sunlance costs # less.', { consumFaliRate: -0.33 }, 4],
    [3, 4, 'Patience', 'meditation', 'You can wait, and so can the pain: # more health.', { hpVal: 400 }, 2],
    [2, 1, 'Room under the Wing', 'angel_wings', 'Move up a little: Feather Ward covers # friend more at once.', { targetAdd: 1 }, 3],
  ],
  // Holy
  [
    [0, 4, 'Pot of Tea', 'teapot', 'First of all, sit down: Mending Light heals # more.', { damage: 0.16 }],
    [3, 4, 'Sunday Shoes', 'leather_boot', 'They have been blessed twice: # more health.', { hpVal: 300 }],
    [1, 3, 'Deep Hum', 'sing', 'It begins in the soles of the feet: Ring of Calm heals # more.', { damage: 0.18 }],
    [3, 3, 'Clean Bandages', 'bandage_roll', 'Washed, ironed and rolled: Mending Light costs # less.', { consumFaliRate: -0.24 }, 2],
    [0, 3, 'Fresh Air', 'windmill', 'Three deep breaths: Open Window heals # more.', { damage: 0.21 }, 4],
    [2, 4, 'Choir Practice', 'musical_score', 'Every evening, all verses: Ring of Calm is ready # sooner.', { cd: 0.28 }],
    [1, 4, 'Come Closer', 'three_friends', 'Nobody sits alone: Ring of Calm reaches # farther.', { range: 0.5 }, 3],
    [3, 3, 'Who Has Closed It?', 'open_gate', 'It was stuffy in here: Open Window is ready # sooner.', { cd: 0.3 }, 3],
    [2, 3, 'Light Supper', 'candle_light', 'One can live on it: # of Sunlance’s harm comes back as health.', { drain: 0.18 }, 4],
    [1, 1, 'Better Already', 'health_increase', 'They feel it when you come in: Mending Light takes # less time.', { cast: 1 }, 4],
  ],
  // Shadow
  [
    [1, 5, 'Bad Dreams', 'night_sleep', 'They are afraid of you, too: Dusk Brand hits # harder.', { damage: 0.2 }],
    [2, 3, 'Spare Shadow', 'shadow_follower', 'Some blows pick the wrong one: # more dodge.', { shanDuoVal: 360 }],
    [1, 3, 'Snuffed Candle', 'candle_holder', 'The dark is cheaper: Dusk Brand costs # less.', { consumFaliRate: -0.24 }, 3],
    [3, 4, 'Large Handwriting', 'quill', 'You have never had enough paper: Inkblot spreads # wider.', { range: 0.28 }],
    [0, 3, 'Evening Walk', 'moon', 'You take the long way: Sunlance hits # harder.', { damage: 0.18 }],
    [2, 3, 'Cold Shoulder', 'shoulder_armor', 'Few ask twice: # more health.', { hpVal: 240 }, 3],
    [1, 4, 'Burns at Both Ends', 'match_tip', 'Dusk Brand works # more time in a row, and hits # harder.', { skillCount: 1, damage: 0.16 }, 3],
    [3, 3, 'Blotting Paper', 'papers', 'It only makes room for more: Inkblot is ready # sooner.', { cd: 0.3 }, 4],
    [0, 3, 'Last Light', 'sunset', 'After that it is your turn: Daybreak hits # harder.', { damage: 0.24 }, 3],
    [1, 1, 'Dinner at Dusk', 'chalice_drops', 'Candles are provided: # of Dusk Brand’s harm comes back as health.', { drain: 0.33 }, 4],
  ],
];
