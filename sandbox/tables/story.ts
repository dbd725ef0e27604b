/** Task of a quest: its kind, the number, the monster or item; and the one to look for, if that is another. */
export type Task = readonly [
  kind: 'kill' | 'killAny' | 'killHere' | 'gather' | 'gatherAny' | 'bring' | 'reach' | 'finish' | 'talk',
  count: number,
  what: string,
  near?: string,
];

export interface Quest {
  name: string;
  lv: number;
  /**
   * NPC who gives the quest, and NPC to whom the player returns. Without the second one the quest is handed in on the
   * spot.
   */
  by: readonly [from: string, to?: string];
  /** Task of the quest. `undefined`: the player only has to go to the NPC. */
  task?: Task;
  /** Dungeon boss who drops the item, only for players who have the quest. */
  leftBy?: string;
  /** Texts when the quest is offered, and when it is completed. */
  words: readonly [string, string?];
  /** Experience in percent of what the player's level needs. */
  exp?: number;
  gold?: number;
  goods?: readonly [name: string, count: number];
  /** Monster to hunt while no quest follows. */
  spot?: string;
  every?: 'day' | 'week';
  limit?: number;
}

/** Any plant or ore. */
export const PLANTS = 'Plants and ores';

/** Rewards that are different for each class. */
export const POTIONS = 'potions by vocation';
export const BOOTS = 'boots by vocation';
export const VEST = 'vests by vocation';

export const story: readonly Quest[] = [
  {
    name: 'A Place at the Fire',
    lv: 1,
    by: ['Hale', 'Orla'],
    words: [
      'You came alone, on that road? Ten more steps, then. Go and see Orla before you fall over.',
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
      'Three sentries have a fever and speak in rhymes. Bring me some Silverleaf: ground fine, it cures both.',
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
      'Nobody gets to the quarry: pebble imps sit on the path and bite our ankles. Beat six of them, please.',
      'I heard the fight from here. My ankles thank you.',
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
      'Winter gets in through your boots. Bring me four thick hides off marsh hoppers, and I will make you better ones.',
      'Here are your boots. Left foot. The other left foot. Now walk.',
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
      'A white rider passed in the night. Since then the eyes of the brook boars glow like his. Lay eight of them to rest.',
      'Their eyes went dark when they fell? Then it is true: the rider did this.',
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
      'All that I know of the rider is in this letter. Take it to Hale, and leave the seal alone if you want to sleep tonight.',
      'You read the letter. It is all over your face.',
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
      'The white rider went east, through the gate to Cogwell. Run after him, and ask for Tobin there.',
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
      'Since the rider came through, cog moths stare in at our windows. Beat six, then tell Mirelle that it is safe to sleep.',
      'Nobody at the window! How lovely. Good night.',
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
      'I am building a lamp for the road. It only burns red things. Bring me four handfuls from a Copper vein, no crumbs.',
      'I am lighting the lamp. Stand back. Further. Further!',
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
      'Nobody fetches water any more: meadow wolves sit round the well and wait for somebody. Beat eight, then tell Tobin.',
      'So it was you they were waiting for at the well. Their mistake.',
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
      'My lamp works! It draws every rust imp with a bad conscience, and that is all of them. Beat six for me.',
      'I may have to build a smaller lamp.',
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
      "The rider lost this: a horn, wound like a shell. Take it to Quillon, please. I don't want it in the house.",
      'The horn is still warm. So somebody will want it back.',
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
    words: [
      'Whoever hunts the white rider has to be in the roll of the watch. Reach level 12, and I write your name in it.',
    ],
    // The next quest only unlocks at level 15.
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
      'Sleep with the horn under your pillow, and you wake facing the Silent Barrow. Beat the king in there: it may be his horn.',
      'The Barrow King has fallen, and the horn still hums? Then it was never his.',
    ],
    gold: 1000,
    spot: 'Orchard moth',
  },

  // From here on the quests lead through each zone.
  {
    name: 'Where It Points',
    lv: 15,
    by: ['Hale', 'Hodge'],
    words: [
      'Now the horn pulls towards Amberfield, like a dog that smells dinner. Ask Hodge who has passed there.',
      'A white horse came by, without its rider. It looked back all the time.',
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
      'The amber boars stand on the road and stare after the white horse. Beat ten, and I can get to my own door.',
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
      'Wherever the white horse has stood, monsters wake up hungry. Beat any twelve, then see Pippin: you will be hungry, too.',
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
      "The white horse ate out of my hand and went on to Oakhollow. Ask for Isolde there. And don't stamp: it scares easily.",
      'The white horse? It was here at dusk. It limps.',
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
      'The white horse limps, and oak stags can smell a limp for miles. Keep twelve of them off its track.',
      'The horse waited until you were done. Then it went on.',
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
      'The horse went up to Thornmoor, where the ground forgets who has walked on it. Ask Corby, who never forgets.',
      'I found hoofprints, and bootprints behind them. So the rider fell off, and wants his horse back.',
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
      'At night the white rider whistles, and all moor wolves come running. Take twelve of them out of his choir.',
      'Listen. The rider whistles, and nobody comes. Almost sad.',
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
      'The horse is on its way to Anselm, and the rider is right behind it. Be there before he is.',
      'The white horse stood on my doorstep all night. I pretended to be asleep.',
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
      'Nobody should cross Dustreach with a limp. The horse does. Beat the sand boars in its way, then ask Old Camber.',
      'The horse passed this morning. I would have got up, but you know how it is.',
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
      'The horse sleeps in the one dry place of Mirefen, and the mire hoppers have noticed. Beat fifteen, then see Oon.',
      'Hush. The horse sleeps. So does its rider, on the other side of the reeds.',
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
      'The horse is on the Ashen Steps, and the rider has set the ash hounds on it. Beat fifteen, then see Vey at the fire.',
      'Fifteen hounds? Then the horse has a head start. It also has my blanket.',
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
      'The horse went to Frostmere, where ice keeps every hoofprint. Ask Runa to hide the tracks before the rider sees them.',
      'I will build a staircase on top of the tracks. It leads nowhere. The rider will love it.',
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
      'Muro sits at Starfall Rim and waits for somebody with a warm horn. You have one. Go, he has waited long enough.',
      'Lay the horn down. Step back. See how the white horse bows its head? It only wanted to know who would bring it back.',
    ],
    exp: 30,
    gold: 5000,
    spot: 'Rim warden',
  },
];

/** Last quest, only for the Accord. */
export const crown: Quest = {
  name: 'Nobody Should Wear This',
  lv: 60,
  by: ['Hale', 'Hale'],
  task: ['bring', 1, "Barrow King's Crown"],
  leftBy: 'The Barrow King',
  words: [
    "The Barrow King's crown whispers to whoever wears it. Take it from him, and I will sink it in the marsh.",
    'There it sinks. Did you hear that? The crown said goodbye.',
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
    words: ['Reach level 5, and I have something for you to wear. By then the road should be a little afraid of you.'],
    gold: 200,
    goods: [VEST, 1],
  },
  {
    name: "Healer's Errand",
    lv: 3,
    by: ['Orla', 'Orla'],
    task: ['gather', 6, 'Silverleaf'],
    words: [
      'Bring me more Silverleaf, for whoever falls ill next. Somebody always does.',
      'So much, and so soon? You are getting a nose for it.',
    ],
    exp: 30,
    goods: [POTIONS, 5],
  },
  {
    name: 'Night Watch',
    lv: 4,
    by: ['Hale', 'Hale'],
    task: ['killAny', 12, 'Monsters', 'Brook boar'],
    words: [
      'Somebody has to guard the camp every night. Tonight it is you. Beat any twelve monsters.',
      'Only twelve? A quiet night, then.',
    ],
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
      'Take this soup to Tobin. Now it is hot. In ninety seconds it is a rumour. Run!',
      'Soup, and still steaming! That has never happened before.',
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
      'Ask Brannoch whether that old offer to me still stands. Just that.',
      'My offer, after all these years? It stands. Tell nobody that I smiled.',
    ],
    exp: 30,
    gold: 200,
  },
  // No button leads to the garden. The client points at the first quest that isn't daily, so this one stands before the
  // others.
  {
    name: 'Seen in a Mirror',
    lv: 18,
    by: ['Mirelle', 'Wenna'],
    words: [
      'Behind the eastern gate is a garden with three mirrors. I saw you in one, while you stood here with me. Ask Wenna.',
      'The other you has gone in already. Step up to the mirror and follow! Each floor that you win fills the chest faster, even while you sleep.',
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
      'My lamp is hungry again. Bring it eight handfuls from a Copper vein. I may have built it too well.',
      'Do you hear that? My lamp purrs.',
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
      'Meadow wolves count our goats every night, and each time there are fewer. Beat twelve, before no goat is left.',
      'The goats wrote you a letter of thanks. Then they ate it.',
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
      'Deep breath. The song goes like this. No, lower.',
    ],
    exp: 30,
    gold: 300,
    every: 'day',
  },

  // These quests raise the reputation with NPCs who have a shop for friends.
  {
    name: 'Ten for the Kettle',
    lv: 16,
    by: ['Tansy', 'Tansy'],
    task: ['gatherAny', 10, PLANTS],
    words: [
      'Bring me any ten plants or ores. They all go into the kettle, and the kettle decides.',
      'The kettle says thank you.',
    ],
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
      'The monsters of Glasspeak come closer every night. Beat ten, and we can sleep with the door open.',
      'Hear that? Not a single growl. Good night.',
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
    words: [
      'Bring me five lumps of Copper Ore. I promise that nothing will explode today.',
      'Thank you. Now stand over there. Further.',
    ],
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
      'I have water, but no news. Talk to any three people, then tell me how they are.',
      'Alive, all of them? Good.',
    ],
    exp: 20,
    goods: ['Lantern Spark', 250],
    every: 'day',
  },
];

/** Words of the Accord's quests, and those that replace them for the Clans. Plurals and lower case are derived. */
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
