import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const hunter: Pages = [
  // Beast
  [
    [1, 5, 'Good Nose', 'sniffing_dog', 'Piercing Shot deals # more damage. Somebody shows you where.', { damage: 0.3 }],
    [2, 3, 'Wet Dog', 'hound', '# more dodge. Nobody stays close for long.', { shanDuoVal: 360 }],
    [0, 3, 'Leftovers', 'dog_bowl', 'Good Company costs # less. He would have come anyway.', { consumFaliRate: -0.3 }],
    [2, 4, 'Winning Smile', 'fangs_circle', 'Whistle deals # more damage. He has shown you every tooth.', { damage: 0.4 }, 3],
    [1, 3, 'Fetch!', 'wood_stick', 'Split Arrow has a # shorter cooldown. Some arrows come back wet.', { cd: 0.24 }, 5],
    [3, 3, 'Winter Coat', 'fur_shirt', '# more health. Half of it is his.', { hpVal: 300 }],
    [0, 4, 'Knows the Way Home', 'dog_house', 'Good Company has a # shorter cooldown. And the way back.', { cd: 0.5 }, 3],
    [2, 3, 'Good Boy', 'paw_heart', 'Whistle has a # shorter cooldown. He was waiting for it.', { cd: 0.24 }, 4],
    [3, 3, 'The Whole Pack', 'direwolf', 'Arrow Rain deals # more damage. They carry the quivers.', { damage: 0.24 }, 2],
    [2, 1, 'And His Brothers', 'wolf_head', 'Whistle can be used # more times in a row. They have heard it too.', { skillCount: 2 }, 3],
  ],
  // Survival
  [
    [0, 4, 'Blisters', 'boot_prints', '# more health. You have walked here, from there.', { hpVal: 480 }],
    [3, 4, 'Sharpened Twigs', 'barbed_arrow', 'Piercing Shot deals # more damage. It passes the time.', { damage: 0.4 }],
    [1, 3, 'Biscuit Bait', 'cookie', 'Frost Snare has a # shorter cooldown. Nobody can resist.', { cd: 0.24 }],
    [3, 3, 'Spare String', 'bow_string', 'Piercing Shot costs # less. There is one in each pocket.', { consumFaliRate: -0.24 }, 2],
    [0, 3, 'Mud and Leaves', 'falling_leaf', '# more dodge. Your tailor is a ditch.', { shanDuoVal: 600 }, 4],
    [2, 4, 'Ash Wood', 'birch_trees', 'Long Spear deals # more damage. It was a good tree.', { damage: 0.4 }],
    [1, 4, 'Mind Your Feet', 'mantrap', 'Frost Snare covers a # wider area. You have put up a sign.', { range: 0.5 }, 3],
    [3, 3, 'Berries for Lunch', 'berry_bush', 'Quickfire deals # more damage. They leave both hands free.', { damage: 0.3 }, 3],
    [2, 3, 'Two Steps Back', 'return_arrow', 'Long Spear has a # shorter cooldown. It is all in the run-up.', { cd: 0.3 }, 4],
    [1, 1, 'One for the Neighbour', 'box_trap', 'Frost Snare can be used # more time in a row. He never returns them.', { skillCount: 1 }, 4],
  ],
  // Marksman
  [
    [1, 5, 'One Eye Shut', 'semi_closed_eye', 'Piercing Shot deals # more damage. The other one works for two.', { damage: 0.2 }],
    [2, 3, 'Goose Feathers', 'goose', 'Quickfire deals # more damage. The goose has been asked.', { damage: 0.18 }],
    [1, 3, 'Beeswax', 'honeycomb', 'Piercing Shot has a # shorter cooldown. Now the string hums as well.', { cd: 0.21 }, 3],
    [3, 4, 'Far Sight', 'spyglass', '# more attack power. You have waved, and nobody saw it.', { attackStrenVal: 8 }],
    [0, 3, 'Slow Count', 'metronome', 'Held Breath costs # less. To three, and not a number farther.', { consumFaliRate: -0.3 }],
    [2, 3, 'One behind the Ear', 'arrow_flights', 'Arrow Rain has a # shorter cooldown. And the rest in the quiver.', { cd: 0.24 }, 3],
    [1, 3, 'Room in the Air', 'arrow_cluster', 'Split Arrow hits # more enemies and deals # more damage.', { targetAdd: 2, damage: 0.15 }, 3],
    [3, 4, 'Apple, Please', 'william_tell', 'Held Breath deals # more damage. Now hold very still.', { damage: 0.24 }, 4],
    [0, 3, 'Weather Forecast', 'heavy_rain', 'Arrow Rain deals # more damage. Arrows, later more arrows.', { damage: 0.24 }, 3],
    [1, 1, 'Breathe Later', 'lungs', 'Held Breath takes # less time to cast. There will be time for it.', { cast: 1 }, 3],
  ],
];
