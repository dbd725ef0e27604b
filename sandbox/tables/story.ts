/** What to do, how often, with what; and who or what is to be looked for, when that is something else. */
export type Task = readonly [
  kind: 'kill' | 'killAny' | 'killHere' | 'gather' | 'gatherAny' | 'bring' | 'reach' | 'finish' | 'talk',
  count: number,
  what: string,
  near?: string,
];

export interface Quest {
  name: string;
  lv: number;
  /** Who gives it, and who takes it back. The last one is missing when it is handed in on the spot. */
  by: readonly [from: string, to?: string];
  /** None: he only has to go there. */
  task?: Task;
  /** The lord of a dungeon who leaves what is to be brought, to nobody but those who have the quest. */
  leftBy?: string;
  /** What he hears when it is offered, and when it is done. */
  words: readonly [string, string?];
  /** Percent of what his level takes. */
  exp?: number;
  gold?: number;
  goods?: readonly [name: string, count: number];
  /** Where to hunt when nothing follows yet. */
  spot?: string;
  every?: 'day' | 'week';
  limit?: number;
}

/** Whatever grows. */
export const PLANTS = 'Plants and ores';

/** For each vocation its own. */
export const POTIONS = 'potions by vocation';
export const BOOTS = 'boots by vocation';
export const VEST = 'vests by vocation';

export const story: readonly Quest[] = [
  {
    name: 'A Place at the Fire',
    lv: 1,
    by: ['Hale', 'Orla'],
    words: [
      'You came alone, on that road? Ten more steps, then. Show yourself to Orla before you fall over.',
      'Tired, hungry, both ears on. You will do.',
    ],
    exp: 100,
    gold: 50,
    spot: 'Pebble imp',
  },
  {
    name: 'Something in the Stores',
    lv: 1,
    by: ['Orla', 'Hale'],
    task: ['kill', 5, 'Marsh hopper'],
    words: [
      'Every night marsh hoppers come over the fence and eat what we saved for winter. Five fewer would help.',
      'Five! The cook wants to name a soup after you.',
    ],
    exp: 60,
    gold: 80,
    goods: ['Roast Ham', 3],
    spot: 'Pebble imp',
  },
  {
    name: 'Bitter Medicine',
    lv: 2,
    by: ['Orla', 'Orla'],
    task: ['gather', 3, 'Silverleaf'],
    words: [
      'Three sentries have a fever and speak in rhymes. Ground fine, Silverleaf makes them talk like people again.',
      'Not an hour too soon. The rhymes were getting worse.',
    ],
    exp: 60,
    gold: 80,
    goods: [POTIONS, 5],
    spot: 'Pebble imp',
  },
  {
    name: 'Teeth on the Path',
    lv: 2,
    by: ['Brannoch', 'Brannoch'],
    task: ['kill', 6, 'Pebble imp'],
    words: [
      'Nobody gets to the quarry. Pebble imps sit on the path and go for the ankles.',
      'I heard them from here. My ankles thank you.',
    ],
    exp: 50,
    gold: 100,
    spot: 'Pebble imp',
  },
  {
    name: 'Boots That Know the Way',
    lv: 3,
    by: ['Brannoch', 'Brannoch'],
    task: ['bring', 4, 'Thick Hide', 'Marsh hopper'],
    words: [
      'Winter comes in through every seam. Four thick hides off marsh hoppers, and your feet will never be lost again.',
      'Left foot. The other left foot. Now walk.',
    ],
    exp: 50,
    goods: [BOOTS, 1],
    spot: 'Brook boar',
  },
  {
    name: 'The Pale Rider',
    lv: 4,
    by: ['Quillon', 'Quillon'],
    task: ['kill', 8, 'Brook boar'],
    words: [
      'A white rider passed in the night, and since then the brook boars have his eyes. Lay eight of them to rest.',
      'The eyes went out when they fell? Then it is true.',
    ],
    exp: 40,
    gold: 150,
    spot: 'Brook boar',
  },
  {
    name: 'Sealed, Not Read',
    lv: 5,
    by: ['Quillon', 'Hale'],
    words: [
      'All that I know of the rider is in this letter. Take it to Hale and leave the seal alone: you want to sleep tonight.',
      'You read it. It is all over your face.',
    ],
    exp: 40,
    gold: 100,
    spot: 'Brook boar',
  },
  {
    name: 'Through the Gate',
    lv: 5,
    by: ['Hale', 'Tobin'],
    words: [
      'He rode east, through the gate. In Cogwell ask for Tobin. Run.',
      'White horse, white coat? He paid me in hay. I should have known.',
    ],
    exp: 50,
    gold: 100,
    goods: ['Scroll of the Way Home', 2],
    spot: 'Cog moth',
  },
  {
    name: 'Eyes at the Window',
    lv: 6,
    by: ['Tobin', 'Mirelle'],
    task: ['kill', 6, 'Cog moth'],
    words: [
      "Since he came through, the cog moths come right up to the houses, by day, and stare. Mirelle hasn't slept for a week.",
      'Listen. Nothing. How lovely.',
    ],
    exp: 50,
    gold: 150,
    spot: 'Cog moth',
  },
  {
    name: "A Light He Can't Blow Out",
    lv: 7,
    by: ['Pip', 'Pip'],
    task: ['gather', 4, 'Copper vein'],
    words: [
      'I am building a lamp for the road. It only burns red things. Four handfuls from a Copper vein, please, no crumbs.',
      'Stand back. Further. Further!',
    ],
    exp: 40,
    gold: 150,
    spot: 'Cog moth',
  },
  {
    name: 'A Ring Round the Well',
    lv: 7,
    by: ['Mirelle', 'Tobin'],
    task: ['kill', 8, 'Meadow wolf'],
    words: [
      'Nobody fetches water any more. Meadow wolves sit round the well in a ring, very quiet, and wait for somebody.',
      'For you, it seems. Their mistake.',
    ],
    exp: 40,
    gold: 200,
    goods: ['Fernhollow Cloak', 1],
    spot: 'Meadow wolf',
  },
  {
    name: 'Nothing Sleeps',
    lv: 8,
    by: ['Pip', 'Pip'],
    task: ['kill', 6, 'Rust imp'],
    words: [
      'The lamp works. It works so well that every rust imp with a bad conscience comes running.',
      'I may have to build it smaller.',
    ],
    exp: 60,
    gold: 200,
    spot: 'Meadow wolf',
  },
  {
    name: 'What He Lost',
    lv: 9,
    by: ['Tobin', 'Quillon'],
    words: [
      "This lay where he turned his horse: a horn, wound like a shell. Quillon should see it. I don't want it in the house.",
      'Warm. Horns that are done with are cold.',
    ],
    exp: 100,
    gold: 200,
    spot: 'Meadow wolf',
  },
  {
    name: 'A Name in the Roll',
    lv: 10,
    by: ['Hale'],
    task: ['reach', 12, 'Level', 'Meadow wolf'],
    words: ['Whoever follows him goes into the roll of the watch. The roll begins at level 12.'],
    // The next one opens at level 15 only.
    exp: 100,
    gold: 500,
    goods: ['Sunfold Ring', 1],
    spot: 'Meadow wolf',
  },
  {
    name: 'The Silent Barrow',
    lv: 15,
    by: ['Hale', 'Hale'],
    task: ['finish', 1, 'f1001'],
    words: [
      'Sleep with the horn under your pillow, and you wake facing north. There is only one thing in the north.',
      'So the king sleeps, and the horn still hums. Then it was never his.',
    ],
    gold: 1000,
    spot: 'Orchard moth',
  },

  // From here on each land has its part.
  {
    name: 'Where It Points',
    lv: 15,
    by: ['Hale', 'Hodge'],
    words: [
      'Now the horn pulls towards Amberfield, like a dog that smells dinner. Ask Hodge who has passed there.',
      'White horse, no rider. It looked back all the time.',
    ],
    exp: 30,
    gold: 500,
    spot: 'Orchard moth',
  },
  {
    name: 'All Facing One Way',
    lv: 16,
    by: ['Hodge', 'Hodge'],
    task: ['kill', 10, 'Amber boar'],
    words: [
      'Since it passed, the amber boars stand on the road and stare after it. Ten fewer, and I can get to my own door.',
      'Now the others stare at you. I like that better.',
    ],
    exp: 30,
    gold: 600,
    spot: 'Orchard moth',
  },
  {
    name: 'Where a Hoof Has Stood',
    lv: 17,
    by: ['Hodge', 'Pippin'],
    task: ['killHere', 12, 'Monsters of Amberfield', 'Orchard moth'],
    words: [
      'Wherever it has stood, things wake up hungry. Twelve of them, whichever you like. Then see Pippin: you will be hungry, too.',
      'Still ten fingers? Then sit down and eat.',
    ],
    exp: 30,
    gold: 700,
    spot: 'Orchard moth',
  },
  {
    name: 'Softly, Please',
    lv: 19,
    by: ['Pippin', 'Isolde'],
    words: [
      "It ate out of my hand and went on to Oakhollow. Ask for Isolde there. And don't stamp: it hears that.",
      'It was here at dusk. It limps.',
    ],
    exp: 30,
    gold: 800,
    spot: 'Hollow bat',
  },
  {
    name: 'The Smell of a Limp',
    lv: 20,
    by: ['Isolde', 'Isolde'],
    task: ['kill', 12, 'Oak stag'],
    words: [
      'Something limps, and the oak stags turn their heads for miles. Keep twelve of them off its track.',
      'It waited until you were done. Then it went.',
    ],
    exp: 30,
    gold: 1000,
    spot: 'Hollow bat',
  },
  {
    name: 'Two Boots Behind',
    lv: 25,
    by: ['Isolde', 'Corby'],
    words: [
      'Up in Thornmoor the ground forgets who has walked on it. Corby never does.',
      'Four hooves, and behind them two boots. So he fell off, and wants it back.',
    ],
    exp: 30,
    gold: 1200,
    spot: 'Dusk moth',
  },
  {
    name: 'He Whistles',
    lv: 26,
    by: ['Corby', 'Corby'],
    task: ['kill', 12, 'Moor wolf'],
    words: [
      'At night he whistles, and all moor wolves come running. Take his choir away.',
      'Listen. He whistles, and nobody comes. Almost sad.',
    ],
    exp: 30,
    gold: 1400,
    spot: 'Dusk moth',
  },
  {
    name: 'A Guest at the Door',
    lv: 32,
    by: ['Corby', 'Anselm'],
    words: [
      'The hooves lead to the door of Anselm, and the boots as well. Be there before the boots.',
      'It stood on my doorstep all night. I pretended to be asleep.',
    ],
    exp: 30,
    gold: 1600,
    spot: 'Peak guard',
  },
  {
    name: 'Sitting Down for a Moment',
    lv: 36,
    by: ['Anselm', 'Camber'],
    task: ['kill', 15, 'Sand boar'],
    words: [
      'No one with a limp should cross Dustreach, so it will. Clear the sand boars out of its way, and ask Old Camber.',
      'It passed this morning. I would have got up, but you know how it is.',
    ],
    exp: 30,
    gold: 2000,
    spot: 'Sun bird',
  },
  {
    name: 'The One Dry Place',
    lv: 40,
    by: ['Camber', 'Oon'],
    task: ['kill', 15, 'Mire hopper'],
    words: [
      'In all of Mirefen there is one dry place, and there it sleeps. The mire hoppers have noticed. Oon will show you.',
      'Hush. It sleeps. So does he, on the other side of the reeds.',
    ],
    exp: 30,
    gold: 2500,
    spot: 'Bog brute',
  },
  {
    name: 'A Head Start',
    lv: 45,
    by: ['Oon', 'Vey'],
    task: ['kill', 15, 'Ash hound'],
    words: [
      'It has gone to warm its leg on the Ashen Steps, and he has set the ash hounds on it. Run. Vey keeps a fire there.',
      'Fifteen? Then it has a head start. It also has my blanket.',
    ],
    exp: 30,
    gold: 3000,
    spot: 'Slag brute',
  },
  {
    name: 'No More Tracks',
    lv: 50,
    by: ['Vey', 'Runa'],
    words: [
      'Ice keeps a hoofprint for a hundred years, and he can read. Runa, in Frostmere, could build something on top.',
      'A staircase, I thought. It leads nowhere. He will love it.',
    ],
    exp: 30,
    gold: 3500,
    spot: 'Ice shard',
  },
  {
    name: 'What Was Only Lent',
    lv: 55,
    by: ['Runa', 'Muro'],
    words: [
      'Muro sits at Starfall Rim and waits for somebody with a warm horn. He has waited for long. Go.',
      'Lay it down. Step back. See how it bows its head? It only wanted to know who would bring it.',
    ],
    exp: 30,
    gold: 5000,
    spot: 'Rim warden',
  },
];

/** For the Accord alone, and long after all others. */
export const crown: Quest = {
  name: 'Nobody Should Wear This',
  lv: 60,
  by: ['Hale', 'Hale'],
  task: ['bring', 1, "Barrow King's Crown"],
  leftBy: 'The Barrow King',
  words: [
    'The crown from the barrow whispers to whoever wears it. Bring it to me, and the marsh shall have it.',
    'Did you hear that? It said goodbye.',
  ],
  exp: 50,
  gold: 5000,
  spot: 'Meadow wolf',
};

export const errands: readonly Quest[] = [
  {
    name: 'Learning to Walk',
    lv: 2,
    by: ['Brannoch'],
    task: ['reach', 5, 'Level', 'Pebble imp'],
    words: ['Come back when the road is a little afraid of you.'],
    gold: 200,
    goods: [VEST, 1],
  },
  {
    name: "Healer's Errand",
    lv: 3,
    by: ['Orla', 'Orla'],
    task: ['gather', 6, 'Silverleaf'],
    words: ['More Silverleaf, for whoever falls ill next. Somebody always does.', 'You are getting a nose for it.'],
    exp: 30,
    goods: [POTIONS, 5],
  },
  {
    name: 'Night Watch',
    lv: 4,
    by: ['Hale', 'Hale'],
    task: ['killAny', 12, 'Monsters', 'Brook boar'],
    words: ['Somebody has to walk the fence, every night anew. Twelve of whatever you find.', 'A quiet night, then.'],
    exp: 30,
    gold: 150,
    goods: ['Blue Crystal', 2],
    every: 'day',
  },
  {
    name: 'Soup for Tobin',
    lv: 5,
    by: ['Orla', 'Tobin'],
    words: [
      'Now it is soup. In ninety seconds it is a rumour. Run!',
      'Still steaming! That has never happened before.',
    ],
    exp: 30,
    goods: ['Orchard Apple', 5],
    limit: 90,
  },
  {
    name: 'An Honest Answer',
    lv: 6,
    by: ['Mirelle', 'Brannoch'],
    words: [
      'Ask Brannoch whether the offer still stands. Just that.',
      'After all these years? Tell nobody that I smiled.',
    ],
    exp: 30,
    gold: 200,
  },
  // No button leads to the garden. He is shown the first one that doesn't come again each day: so this stands before others.
  {
    name: 'Seen in a Mirror',
    lv: 18,
    by: ['Mirelle', 'Wenna'],
    words: [
      'Behind the eastern gate is a garden with three mirrors. Yesterday I saw you in one of them. You were here, with me.',
      'The other one has gone in already. Step up to the mirror and follow! Each floor that you win fills the chest faster, even while you sleep.',
    ],
    exp: 30,
    gold: 500,
    goods: ['Blue Crystal', 4],
    every: 'week',
  },
  {
    name: 'More Red',
    lv: 7,
    by: ['Pip', 'Pip'],
    task: ['gather', 8, 'Copper vein'],
    words: [
      'The lamp is hungry for another Copper vein. I may have built it too well.',
      'It purrs. Do you hear it purr?',
    ],
    exp: 30,
    gold: 300,
    goods: ['Red Crystal', 2],
    every: 'week',
  },
  {
    name: 'Counting Goats',
    lv: 12,
    by: ['Hale', 'Hale'],
    task: ['kill', 12, 'Meadow wolf'],
    words: [
      'Meadow wolves count our goats at night, and each time they come to a smaller number.',
      'The goats would like to thank you. They ate the letter.',
    ],
    exp: 30,
    gold: 300,
    goods: ['Blue Crystal', 4],
    every: 'day',
  },
  {
    name: 'Songs for the Fire',
    lv: 10,
    by: ['Orla', 'Orla'],
    task: ['gather', 5, 'Silverleaf'],
    words: [
      'The fire likes songs, and we have run out of verses. Bring me Silverleaf for the smoke, and I will teach you one.',
      'Deep breath. It goes like this. No, lower.',
    ],
    exp: 30,
    gold: 300,
    every: 'day',
  },

  // Whoever gives these thinks better of him afterwards, and keeps a shop for friends.
  {
    name: 'Ten for the Kettle',
    lv: 16,
    by: ['Tansy', 'Tansy'],
    task: ['gatherAny', 10, PLANTS],
    words: ['Anything that grows. It all goes into the kettle, and the kettle decides.', 'The kettle says thank you.'],
    exp: 20,
    goods: ['Orchard Blossom', 250],
    every: 'day',
  },
  {
    name: 'Room to Breathe',
    lv: 30,
    by: ['Hild', 'Hild'],
    task: ['killHere', 10, 'Monsters of Glasspeak', 'Silver wolf'],
    words: [
      'They come closer with every night. Ten fewer, and we can sleep with the door open.',
      'Hear that? Nothing.',
    ],
    exp: 20,
    goods: ['Carved Horn', 250],
    every: 'day',
  },
  {
    name: 'Something That Glows',
    lv: 30,
    by: ['Tilly', 'Tilly'],
    task: ['bring', 5, 'Copper Ore'],
    words: ['Five lumps of Copper Ore. I promise that it will not explode today.', 'Stand over there. Further.'],
    exp: 20,
    goods: ['Copper Button', 250],
    every: 'day',
  },
  {
    name: 'News for the Wells',
    lv: 35,
    by: ['Zahra', 'Zahra'],
    task: ['talk', 3, 'People'],
    words: [
      'Water I have. News I have not. Ask three people how they are, and bring it to me.',
      'Alive, all of them? Good.',
    ],
    exp: 20,
    goods: ['Lantern Spark', 250],
    every: 'day',
  },
];

/** What the Clans have in place of it. Of creatures there are also several, and in the middle of a sentence. */
export const clanWords: Readonly<Record<string, string>> = {
  Hale: 'Garra',
  Orla: 'Sefa',
  Brannoch: 'Moki',
  Quillon: 'Ilu',
  Tobin: 'Asa',
  Mirelle: 'Kolo',
  Pip: 'Nan',
  Tansy: 'Ama',
  Hild: 'Tuk',
  Tilly: 'Bao',
  Hodge: 'Rill',
  Pippin: 'Bo',
  Isolde: 'Nuo',
  Corby: 'Djenna',
  Wenna: 'Shu',
  Anselm: 'Uro',
  Cogwell: 'Windgrass',
  Amberfield: 'Drumrock',
  Oakhollow: 'Kelpshore',
  Thornmoor: 'Sunspire',
  Glasspeak: 'Drumrock',
  'Silver wolf': 'Gorge bat',
  'Marsh hopper': 'Mesa hopper',
  'Pebble imp': 'Dust boar',
  'Brook boar': 'Red bird',
  'Cog moth': 'Grass wolf',
  'Meadow wolf': 'Wind moth',
  'Rust imp': 'Steppe stag',
  'Amber boar': 'Drum ogre',
  'Orchard moth': 'Gorge bat',
  'Oak stag': 'Kelp hopper',
  'Hollow bat': 'Tide brute',
  'Moor wolf': 'Spire bird',
  'Dusk moth': 'Dune crawler',
  'Peak guard': 'Glow moth',
  Silverleaf: 'Moon crystal',
  'Copper vein': 'Redcap',
};
