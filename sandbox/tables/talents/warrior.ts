import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const warrior: Pages = [
  // Weapon
  [
    [1, 5, 'Whetstone Morning', 'sharp_axe', 'An hour with the stone, then breakfast: Hard Strike hits # harder.', { damage: 0.2 }],
    [2, 3, 'Broad Shoulders', 'muscle_up', 'Doors are a matter of opinion: # more health.', { hpVal: 240 }],
    [0, 3, 'Second Breath', 'wind_slap', 'The first one was for show: Hard Strike costs # less.', { consumNuqiRate: -0.24 }],
    [2, 4, 'Long Reach', 'sword_slice', 'Arm, sword and good will: Wide Sweep reaches # farther.', { range: 0.2 }, 3],
    [1, 3, 'Red Edge', 'bleeding_wound', 'It has been in the soup as well: Cross Cut hits # harder.', { damage: 0.21 }, 5],
    [3, 3, 'Light Boots', 'running_shoe', 'You have left the socks at home: Onrush is ready # sooner.', { cd: 0.24 }],
    [0, 3, 'Steady Pulse', 'heart_armor', 'Nothing is worth getting excited about: # more armour.', { defenseVal: 90 }, 3],
    [2, 3, 'Room for Two More', 'crossed_slashes', 'Wide Sweep finds room for # more, and hits # harder.', { targetAdd: 2, damage: 0.15 }, 4],
    [3, 4, 'Last to Sit Down', 'hammer_drop', 'Dinner can wait: Last Word hits # harder.', { damage: 0.24 }, 2],
    [2, 1, 'One for the Road', 'winged_sword', 'Nobody leaves early: Hard Strike works # more time in a row.', { skillCount: 1 }, 3],
  ],
  // Fury
  [
    [0, 4, 'Loud Morning', 'rooster', 'The rooster has moved out: Hard Strike hits # harder.', { damage: 0.16 }],
    [3, 4, 'Thick Skin', 'leather_armor', 'Wasps have given up on you: # more armour.', { defenseVal: 100 }],
    [1, 3, 'Salt in the Soup', 'salt_shaker', 'That is how it started: Wide Sweep hits # harder.', { damage: 0.18 }],
    [3, 3, 'Short Fuse', 'unlit_bomb', 'You let nobody finish: Last Word is ready # sooner.', { cd: 0.24 }, 2],
    [0, 3, 'No Stairs', 'boot_stomp', 'There used to be some: Earthsplitter is ready # sooner.', { cd: 0.24 }, 4],
    [2, 4, 'Bare Hands', 'fire_punch', 'The sword was only holding you back: # more attack power.', { attackStrenVal: 8 }],
    [1, 4, 'Running Start', 'fire_tail', 'You never quite stop: Onrush is ready # sooner.', { cd: 0.5 }, 3],
    [3, 3, 'Old Grudge', 'death_note', 'You keep a list: Last Word hits # harder.', { damage: 0.21 }, 3],
    [2, 3, 'Red to the Elbows', 'bloody_sword', 'Shouting makes hungry: # of Hard Strike’s harm comes back as health.', { drain: 0.15 }, 3],
    [1, 1, 'And Another Thing', 'deadly_strike', 'You start with it now: Last Word works on enemies with up to # of their health.', { checkHp: 1 }, 4],
  ],
  // Protect
  [
    [1, 5, 'Second Helping', 'hot_meal', 'Whoever stands in front eats first: # more health.', { hpVal: 400 }],
    [2, 3, 'Shield First', 'checked_shield', 'It goes everywhere before you do: # more armour.', { defenseVal: 90 }],
    [1, 3, 'Elbow Room', 'elbow_pad', 'People keep their distance: Wide Sweep reaches # farther.', { range: 0.24 }, 3],
    [3, 4, 'Doorman', 'door_watcher', 'Only with an invitation: Shut Gate is ready # sooner.', { cd: 0.28 }],
    [0, 3, 'Iron Stomach', 'stomach', 'You have swallowed worse: Iron Hide costs # less.', { consumNuqiRate: -0.3 }],
    [2, 3, 'Crumbs for the Guard', 'bread_slice', 'You sweep up yourself: # of Wide Sweep’s harm comes back as health.', { drain: 0.15 }, 3],
    [1, 4, 'Sleeps in It', 'breastplate', 'Why take it off? Iron Hide is ready # sooner.', { cd: 0.5 }, 3],
    [3, 3, 'House Rules', 'gavel', 'They hang beside the door: Shut Gate hits # harder.', { damage: 0.3 }, 4],
    [0, 3, 'Deep Roots', 'tree_growth', 'Pushed, you look surprised: Earthsplitter hits # harder.', { damage: 0.24 }, 3],
    [1, 1, 'Stay a While', 'nailed_foot', 'You insist: Earthsplitter holds all whom it hits for # seconds.', { buff: 'rooted' }, 4],
  ],
];
