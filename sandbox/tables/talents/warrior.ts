import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const warrior: Pages = [
  // Weapon
  [
    [1, 5, 'Whetstone Morning', 'sharp_axe', 'Hard Strike deals # more damage. You sharpen your blade before breakfast.', { damage: 0.2 }],
    [2, 3, 'Broad Shoulders', 'muscle_up', '# more health. You go through doors sideways.', { hpVal: 240 }],
    [0, 3, 'Second Breath', 'wind_slap', 'Hard Strike costs # less. You always have some breath left.', { consumNuqiRate: -0.24 }],
    [2, 4, 'Long Reach', 'sword_slice', 'Wide Sweep reaches # farther. You have very long arms.', { range: 0.2 }, 3],
    [1, 3, 'Red Edge', 'bleeding_wound', 'Cross Cut deals # more damage. You never wipe your blade.', { damage: 0.21 }, 5],
    [3, 3, 'Light Boots', 'running_shoe', 'Onrush has a # shorter cooldown. You run faster without socks.', { cd: 0.24 }],
    [0, 3, 'Steady Pulse', 'heart_armor', '# more armor. Nothing is worth getting excited about.', { defenseVal: 90 }, 3],
    [2, 3, 'Room for Two More', 'crossed_slashes', 'Wide Sweep hits # more enemies and deals # more damage.', { targetAdd: 2, damage: 0.15 }, 4],
    [3, 4, 'Last to Sit Down', 'hammer_drop', 'Last Word deals # more damage. Dinner can wait.', { damage: 0.24 }, 2],
    [2, 1, 'One for the Road', 'winged_sword', 'Hard Strike can be used # more time in a row. Nobody leaves after only one.', { skillCount: 1 }, 3],
  ],
  // Fury
  [
    [0, 4, 'Loud Morning', 'rooster', 'Hard Strike deals # more damage. You are louder than the rooster.', { damage: 0.16 }],
    [3, 4, 'Thick Skin', 'leather_armor', '# more armor. Wasps have given up on you.', { defenseVal: 100 }],
    [1, 3, 'Salt in the Soup', 'salt_shaker', 'Wide Sweep deals # more damage. Somebody has salted your soup.', { damage: 0.18 }],
    [3, 3, 'Short Fuse', 'unlit_bomb', 'Last Word has a # shorter cooldown. You never let anybody finish.', { cd: 0.24 }, 2],
    [0, 3, 'No Stairs', 'boot_stomp', 'Earthsplitter has a # shorter cooldown. There used to be stairs here.', { cd: 0.24 }, 4],
    [2, 4, 'Bare Hands', 'fire_punch', '# more attack power. The sword was only holding you back.', { attackStrenVal: 8 }],
    [1, 4, 'Running Start', 'fire_tail', 'Onrush has a # shorter cooldown. You never quite stop.', { cd: 0.5 }, 3],
    [3, 3, 'Old Grudge', 'death_note', 'Last Word deals # more damage. You keep a list of names.', { damage: 0.21 }, 3],
    [2, 3, 'Red to the Elbows', 'bloody_sword', 'Hard Strike heals you for # of its damage. Shouting makes you hungry.', { drain: 0.15 }, 3],
    [1, 1, 'And Another Thing', 'deadly_strike', 'Last Word works on enemies with up to # of their health. You can even start with it.', { checkHp: 1 }, 4],
  ],
  // Protect
  [
    [1, 5, 'Second Helping', 'hot_meal', '# more health. Whoever stands in front eats first.', { hpVal: 400 }],
    [2, 3, 'Shield First', 'checked_shield', '# more armor. It goes everywhere before you do.', { defenseVal: 90 }],
    [1, 3, 'Elbow Room', 'elbow_pad', 'Wide Sweep reaches # farther. You like some elbow room.', { range: 0.24 }, 3],
    [3, 4, 'Doorman', 'door_watcher', 'Shut Gate has a # shorter cooldown. Nobody gets in without an invitation.', { cd: 0.28 }],
    [0, 3, 'Iron Stomach', 'stomach', 'Iron Hide costs # less. You have swallowed worse.', { consumNuqiRate: -0.3 }],
    [2, 3, 'Crumbs for the Guard', 'bread_slice', 'Wide Sweep heals you for # of its damage. You eat the crumbs afterwards.', { drain: 0.15 }, 3],
    [1, 4, 'Sleeps in It', 'breastplate', 'Iron Hide has a # shorter cooldown. You even sleep in your armor.', { cd: 0.5 }, 3],
    [3, 3, 'House Rules', 'gavel', 'Shut Gate deals # more damage. They should have read the house rules.', { damage: 0.3 }, 4],
    [0, 3, 'Deep Roots', 'tree_growth', 'Earthsplitter deals # more damage. You stand like a tree.', { damage: 0.24 }, 3],
    [1, 1, 'Stay a While', 'nailed_foot', 'Earthsplitter holds everyone it hits for # seconds. You want them to stay a while.', { buff: 'rooted' }, 4],
  ],
];
