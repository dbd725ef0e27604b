import type { Pages } from './talents.ts';

// biome-ignore format: a table, one talent to a line
export const hunter: Pages = [
  // Beast
  [
    [1, 5, 'Good Nose', 'sniffing_dog', 'Piercing Shot deals # more damage. Your wolf sniffs out the weak spots.', { damage: 0.3 }],
    [2, 3, 'Wet Dog', 'hound', '# more dodge. Nobody stays close for long.', { shanDuoVal: 360 }],
    [0, 3, 'Leftovers', 'dog_bowl', 'Good Company costs # less. The wolf would have come anyway.', { consumFaliRate: -0.3 }],
    [2, 4, 'Winning Smile', 'fangs_circle', 'Whistle deals # more damage. The wolf smiles with every tooth.', { damage: 0.4 }, 3],
    [1, 3, 'Fetch!', 'wood_stick', 'Split Arrow has a # shorter cooldown. Your wolf brings the arrows back.', { cd: 0.24 }, 5],
    [3, 3, 'Winter Coat', 'fur_shirt', '# more health. At night the wolf keeps you warm.', { hpVal: 300 }],
    [0, 4, 'Knows the Way Home', 'dog_house', 'Good Company has a # shorter cooldown. The wolf always finds you.', { cd: 0.5 }, 3],
    [2, 3, 'Good Boy', 'paw_heart', 'Whistle has a # shorter cooldown. The wolf was waiting for it.', { cd: 0.24 }, 4],
    [3, 3, 'The Whole Pack', 'direwolf', 'Arrow Rain deals # more damage. The wolves carry your arrows.', { damage: 0.24 }, 2],
    [2, 1, 'And His Brothers', 'wolf_head', 'Whistle can be used # more times in a row. The wolf has brothers.', { skillCount: 2 }, 3],
  ],
  // Survival
  [
    [0, 4, 'Blisters', 'boot_prints', '# more health. You have walked all the way here.', { hpVal: 480 }],
    [3, 4, 'Sharpened Twigs', 'barbed_arrow', 'Piercing Shot deals # more damage. You sharpen arrows when you are bored.', { damage: 0.4 }],
    [1, 3, 'Biscuit Bait', 'cookie', 'Frost Snare has a # shorter cooldown. Nobody can resist a biscuit.', { cd: 0.24 }],
    [3, 3, 'Spare String', 'bow_string', 'Piercing Shot costs # less. You have string in every pocket.', { consumFaliRate: -0.24 }, 2],
    [0, 3, 'Mud and Leaves', 'falling_leaf', '# more dodge. Your tailor is a ditch.', { shanDuoVal: 600 }, 4],
    [2, 4, 'Ash Wood', 'birch_trees', 'Long Spear deals # more damage. It used to be a very hard tree.', { damage: 0.4 }],
    [1, 4, 'Mind Your Feet', 'mantrap', 'Frost Snare covers a # wider area. You even put up a warning sign.', { range: 0.5 }, 3],
    [3, 3, 'Berries for Lunch', 'berry_bush', 'Quickfire deals # more damage. Lunch is berries, so your hands are free.', { damage: 0.3 }, 3],
    [2, 3, 'Two Steps Back', 'return_arrow', 'Long Spear has a # shorter cooldown. It is all in the run-up.', { cd: 0.3 }, 4],
    [1, 1, 'One for the Neighbour', 'box_trap', 'Frost Snare can be used # more time in a row. Your neighbour wanted one, too.', { skillCount: 1 }, 4],
  ],
  // Marksman
  [
    [1, 5, 'One Eye Shut', 'semi_closed_eye', 'Piercing Shot deals # more damage. The open eye works for two.', { damage: 0.2 }],
    [2, 3, 'Goose Feathers', 'goose', 'Quickfire deals # more damage. The goose gave you its best feathers.', { damage: 0.18 }],
    [1, 3, 'Beeswax', 'honeycomb', 'Piercing Shot has a # shorter cooldown. The waxed string hums like a bee.', { cd: 0.21 }, 3],
    [3, 4, 'Far Sight', 'spyglass', '# more attack power. You see them long before they see you.', { attackStrenVal: 8 }],
    [0, 3, 'Slow Count', 'metronome', 'Held Breath costs # less. You only count to three.', { consumFaliRate: -0.3 }],
    [2, 3, 'One behind the Ear', 'arrow_flights', 'Arrow Rain has a # shorter cooldown. The next arrow is behind your ear.', { cd: 0.24 }, 3],
    [1, 3, 'Room in the Air', 'arrow_cluster', 'Split Arrow hits # more enemies and deals # more damage.', { targetAdd: 2, damage: 0.15 }, 3],
    [3, 4, 'Apple, Please', 'william_tell', 'Held Breath deals # more damage. You have practised on apples.', { damage: 0.24 }, 4],
    [0, 3, 'Weather Forecast', 'heavy_rain', 'Arrow Rain deals # more damage. Today: arrows. Tonight: more arrows.', { damage: 0.24 }, 3],
    [1, 1, 'Breathe Later', 'lungs', 'Held Breath takes # less time to cast. You can breathe when it is over.', { cast: 1 }, 3],
  ],
];
