import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const hunter: Pages = [
  // Beast
  [
    [1, 5, 'Good Nose', 'sniffing_dog', 'Somebody shows you where: Piercing Shot hits # harder.', { damage: 0.3 }],
    [2, 3, 'Wet Dog', 'hound', 'Nobody stays close for long: # more dodge.', { shanDuoVal: 360 }],
    [0, 3, 'Leftovers', 'dog_bowl', 'He would have come anyway: Good Company costs # less.', { consumFaliRate: -0.3 }],
    [2, 4, 'Winning Smile', 'fangs_circle', 'He has shown you every tooth: Whistle bites # harder.', { damage: 0.4 }, 3],
    [1, 3, 'Fetch!', 'wood_stick', 'Some arrows come back wet: Split Arrow is ready # sooner.', { cd: 0.24 }, 5],
    [3, 3, 'Winter Coat', 'fur_shirt', 'Half of it is his: # more health.', { hpVal: 300 }],
    [0, 4, 'Knows the Way Home', 'dog_house', 'And the way back: Good Company is ready # sooner.', { cd: 0.5 }, 3],
    [2, 3, 'Good Boy', 'paw_heart', 'He was waiting for it: Whistle is ready # sooner.', { cd: 0.24 }, 4],
    [3, 3, 'The Whole Pack', 'direwolf', 'They carry the quivers: Arrow Rain hits # harder.', { damage: 0.24 }, 2],
    [2, 1, 'And His Brothers', 'wolf_head', 'They have heard it too: Whistle works # more times in a row.', { skillCount: 2 }, 3],
  ],
  // Survival
  [
    [0, 4, 'Blisters', 'boot_prints', 'You have walked here, from there: # more health.', { hpVal: 480 }],
    [3, 4, 'Sharpened Twigs', 'barbed_arrow', 'It passes the time: Piercing Shot hits # harder.', { damage: 0.4 }],
    [1, 3, 'Biscuit Bait', 'cookie', 'Nobody can resist: Frost Snare is ready # sooner.', { cd: 0.24 }],
    [3, 3, 'Spare String', 'bow_string', 'There is one in each pocket: Piercing Shot costs # less.', { consumFaliRate: -0.24 }, 2],
    [0, 3, 'Mud and Leaves', 'falling_leaf', 'Your tailor is a ditch: # more dodge.', { shanDuoVal: 600 }, 4],
    [2, 4, 'Ash Wood', 'birch_trees', 'It was a good tree: Long Spear hits # harder.', { damage: 0.4 }],
    [1, 4, 'Mind Your Feet', 'mantrap', 'You have put up a sign: Frost Snare catches # wider.', { range: 0.5 }, 3],
    [3, 3, 'Berries for Lunch', 'berry_bush', 'They leave both hands free: Quickfire hits # harder.', { damage: 0.3 }, 3],
    [2, 3, 'Two Steps Back', 'return_arrow', 'It is all in the run-up: Long Spear is ready # sooner.', { cd: 0.3 }, 4],
    [1, 1, 'One for the Neighbour', 'box_trap', 'He never returns them: Frost Snare works # more time in a row.', { skillCount: 1 }, 4],
  ],
  // Marksman
  [
    [1, 5, 'One Eye Shut', 'semi_closed_eye', 'The other one works for two: Piercing Shot hits # harder.', { damage: 0.2 }],
    [2, 3, 'Goose Feathers', 'goose', 'The goose has been asked: Quickfire hits # harder.', { damage: 0.18 }],
    [1, 3, 'Beeswax', 'honeycomb', 'Now the string hums as well: Piercing Shot is ready # sooner.', { cd: 0.21 }, 3],
    [3, 4, 'Far Sight', 'spyglass', 'You have waved, and nobody saw it: # more attack power.', { attackStrenVal: 8 }],
    [0, 3, 'Slow Count', 'metronome', 'To three, and not a number farther: Held Breath costs # less.', { consumFaliRate: -0.3 }],
    [2, 3, 'One behind the Ear', 'arrow_flights', 'And the rest in the quiver: Arrow Rain is ready # sooner.', { cd: 0.24 }, 3],
    [1, 3, 'Room in the Air', 'arrow_cluster', 'Split Arrow calls on # more, and hits # harder.', { targetAdd: 2, damage: 0.15 }, 3],
    [3, 4, 'Apple, Please', 'william_tell', 'Now hold very still: Held Breath hits # harder.', { damage: 0.24 }, 4],
    [0, 3, 'Weather Forecast', 'heavy_rain', 'Arrows, later more arrows: Arrow Rain hits # harder.', { damage: 0.24 }, 3],
    [1, 1, 'Breathe Later', 'lungs', 'There will be time for it: Held Breath takes # less time.', { cast: 1 }, 3],
  ],
];
