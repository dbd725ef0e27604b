import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const paladin: Pages = [
  // Protect
  [
    [2, 5, 'Polished Daily', 'roman_shield', '# more armor. Enemies stop to do their hair.', { defenseVal: 250 }],
    [1, 3, 'Two Breakfasts', 'fried_eggs', '# more health. One breakfast for you, one for the armor.', { hpVal: 420 }],
    [3, 3, 'Ahem', 'sharp_lips', 'Challenge has a # shorter cooldown. You have their attention.', { cd: 0.24 }],
    [1, 4, 'Front Door', 'medieval_gate', 'Open Shield deals # more damage. It opens outwards, like a door.', { damage: 0.4 }, 3],
    [2, 3, 'Heirloom', 'family_tree', 'Hammer of Dawn deals # more damage. Your grandfather never missed with it.', { damage: 0.3 }, 5],
    [0, 3, 'Small Print', 'scroll_quill', 'Old Oath costs # less. You have read the small print.', { consumFaliRate: -0.3 }],
    [3, 4, 'Heard in the Valley', 'sonic_shout', 'Challenge reaches # farther. They can hear you down in the valley.', { range: 0.5 }, 3],
    [1, 3, 'After You', 'doorway', 'Open Shield has a # shorter cooldown. You hold the door for everybody.', { cd: 0.3 }, 4],
    [0, 3, 'Thick Soup', 'cooking_pot', 'Ring of Light heals you for # of its damage. It is almost as good as soup.', { drain: 0.3 }, 2],
    [1, 1, 'Word for Word', 'stone_tablet', 'Old Oath has a # shorter cooldown. You could say it in your sleep.', { cd: 0.5 }, 3],
  ],
  // Holy
  [
    [3, 4, 'Bread and Salt', 'wheat', 'Steady Hand heals # more. Bread and salt help, too.', { damage: 0.16 }],
    [0, 4, 'Blessed Boots', 'metal_boot', '# more health. Both your boots have been blessed.', { hpVal: 600 }],
    [2, 3, 'Warm Palms', 'open_palm', 'Steady Hand costs # less. The sun keeps your palms warm.', { consumFaliRate: -0.24 }],
    [0, 3, 'Sunny Side', 'sunflower', 'Ring of Light deals # more damage. You show them your sunny side.', { damage: 0.36 }, 2],
    [3, 3, 'Thick Crust', 'croissant', 'Shared Bread heals # more. The crust is the best part.', { damage: 0.24 }, 4],
    [1, 4, 'Candle Fund', 'piggy_bank', 'Ring of Light costs # less. The whole village collects for your candles.', { consumFaliRate: -0.28 }],
    [2, 3, 'You Have Two', 'hand_of_god', 'Steady Hand can be used # more time in a row and heals # more.', { skillCount: 1, damage: 0.15 }, 3],
    [0, 4, 'Mind the Halo', 'angel_outfit', 'Ring of Light reaches # farther. Your halo hardly fits through doors.', { range: 0.28 }, 3],
    [1, 3, 'Second Loaf', 'chef_toque', 'Shared Bread has a # shorter cooldown. The next loaf is in the oven.', { cd: 0.3 }, 4],
    [2, 1, 'Light Meal', 'knife_fork', 'Ring of Light heals you for # of its damage. A light meal, and no washing-up.', { drain: 0.33 }, 3],
  ],
  // Retribute
  [
    [2, 5, 'Strong Coffee', 'coffee_mug', 'Hammer of Dawn deals # more damage. The hammer has had coffee, too.', { damage: 0.25 }],
    [1, 3, 'Rolled-Up Sleeves', 'forearm', '# more attack power. It is going to be a long day.', { attackStrenVal: 6 }],
    [2, 3, 'Own Forge', 'anvil', 'Hammer of Dawn costs # less. You made the hammer yourself.', { consumFaliRate: -0.24 }, 3],
    [0, 4, 'Perfect Pitch', 'tune_pitch', 'Ringing Steel deals # more damage. You always hit the right note.', { damage: 0.28 }],
    [3, 3, 'No Umbrella', 'umbrella', 'Rain of Hammers deals # more damage. An umbrella would not help.', { damage: 0.3 }],
    [1, 3, 'Stubborn', 'ram', '# more health. You are too stubborn to fall over.', { hpVal: 240 }, 3],
    [2, 3, 'Enough for All', 'beams_aura', 'Ring of Light hits # more enemies and deals # more damage.', { targetAdd: 2, damage: 0.15 }, 3],
    [0, 4, 'Encore', 'gong', 'Ringing Steel has a # shorter cooldown. Somebody shouted for more.', { cd: 0.32 }, 4],
    [3, 3, 'Full Toolbox', 'toolbox', 'Rain of Hammers has a # shorter cooldown. Your toolbox is full of them.', { cd: 0.3 }, 3],
    [2, 1, 'The Other Hammer', 'flat_hammer', 'Hammer of Dawn can be used # more time in a row. You have brought two hammers.', { skillCount: 1 }, 3],
  ],
];
