import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const paladin: Pages = [
  // Protect
  [
    [2, 5, 'Polished Daily', 'roman_shield', 'Enemies stop to do their hair: # more armour.', { defenseVal: 250 }],
    [1, 3, 'Two Breakfasts', 'fried_eggs', 'One for you, one for the armour: # more health.', { hpVal: 420 }],
    [3, 3, 'Ahem', 'sharp_lips', 'You have their attention: Challenge is ready # sooner.', { cd: 0.24 }],
    [1, 4, 'Front Door', 'medieval_gate', 'It opens outwards: Open Shield hits # harder.', { damage: 0.4 }, 3],
    [2, 3, 'Heirloom', 'family_tree', 'Grandfather never missed: Hammer of Dawn hits # harder.', { damage: 0.3 }, 5],
    [0, 3, 'Small Print', 'scroll_quill', 'You have read all of it: Old Oath costs # less.', { consumFaliRate: -0.3 }],
    [3, 4, 'Heard in the Valley', 'sonic_shout', 'Somebody there has answered: Challenge reaches # farther.', { range: 0.5 }, 3],
    [1, 3, 'After You', 'doorway', 'You hold it for everybody: Open Shield is ready # sooner.', { cd: 0.3 }, 4],
    [0, 3, 'Thick Soup', 'cooking_pot', 'The spoon stands in it: # of Ring of Light’s harm comes back as health.', { drain: 0.3 }, 2],
    [1, 1, 'Word for Word', 'stone_tablet', 'You could say it in your sleep: Old Oath is ready # sooner.', { cd: 0.5 }, 3],
  ],
  // Holy
  [
    [3, 4, 'Bread and Salt', 'wheat', 'Come in, sit down: Steady Hand heals # more.', { damage: 0.16 }],
    [0, 4, 'Blessed Boots', 'metal_boot', 'The left one more than the right: # more health.', { hpVal: 600 }],
    [2, 3, 'Warm Palms', 'open_palm', 'The sun pays half: Steady Hand costs # less.', { consumFaliRate: -0.24 }],
    [0, 3, 'Sunny Side', 'sunflower', 'Everybody has one: Ring of Light hits # harder.', { damage: 0.36 }, 2],
    [3, 3, 'Thick Crust', 'croissant', 'It holds the rest together: Shared Bread heals # more.', { damage: 0.24 }, 4],
    [1, 4, 'Candle Fund', 'piggy_bank', 'The whole village pays in: Ring of Light costs # less.', { consumFaliRate: -0.28 }],
    [2, 3, 'You Have Two', 'hand_of_god', 'Steady Hand works # more time in a row, and heals # more.', { skillCount: 1, damage: 0.15 }, 3],
    [0, 4, 'Mind the Halo', 'angel_outfit', 'Doors are the worst: Ring of Light reaches # farther.', { range: 0.28 }, 3],
    [1, 3, 'Second Loaf', 'chef_toque', 'It has just come out: Shared Bread is ready # sooner.', { cd: 0.3 }, 4],
    [2, 1, 'Light Meal', 'knife_fork', 'No washing-up: # of Ring of Light’s harm comes back as health.', { drain: 0.33 }, 3],
  ],
  // Retribute
  [
    [2, 5, 'Strong Coffee', 'coffee_mug', 'The hammer has had some, too: Hammer of Dawn hits # harder.', { damage: 0.25 }],
    [1, 3, 'Rolled-Up Sleeves', 'forearm', 'It is going to be a long day: # more attack power.', { attackStrenVal: 6 }],
    [2, 3, 'Own Forge', 'anvil', 'Repairs are free: Hammer of Dawn costs # less.', { consumFaliRate: -0.24 }, 3],
    [0, 4, 'Perfect Pitch', 'tune_pitch', 'Others suffer from it: Ringing Steel hits # harder.', { damage: 0.28 }],
    [3, 3, 'No Umbrella', 'umbrella', 'It would not help: Rain of Hammers hits # harder.', { damage: 0.3 }],
    [1, 3, 'Stubborn', 'ram', 'You come from a long line of them: # more health.', { hpVal: 240 }, 3],
    [2, 3, 'Enough for All', 'beams_aura', 'Ring of Light finds # more, and hits # harder.', { targetAdd: 2, damage: 0.15 }, 3],
    [0, 4, 'Encore', 'gong', 'Somebody has clapped: Ringing Steel is ready # sooner.', { cd: 0.32 }, 4],
    [3, 3, 'Full Toolbox', 'toolbox', 'And a box for the lid: Rain of Hammers is ready # sooner.', { cd: 0.3 }, 3],
    [2, 1, 'The Other Hammer', 'flat_hammer', 'You have brought two: Hammer of Dawn works # more time in a row.', { skillCount: 1 }, 3],
  ],
];
