/*
 * Builds the table that gives each raid boss his moves, resistances and health factor, keyed by
 * the name he is shown under. The skills are registered once, while the module loads, and the
 * moves below refer to the returned rows. Moves that are simply dodged come from `warnedAttack`;
 * `seeds`, `toll`, `tide`, `weight` and `locks` supply the ones that a raid answers together, and
 * a spread adds flags to them where needed. `natures.ts` merges the table with those of other
 * bosses and looks up a boss by name, so a key must match the name in his figure exactly.
 */
import {
  addBossSkill,
  castColumns,
  effectOnce,
  laneAttack,
  ringAttack,
  spellOnAll,
  sweepAttack,
} from '../boss-skills.ts';
import type { BossBehaviours, BossMove, SummonedGroup } from './moves.ts';
import { FATE, heavy, locks, seeds, tide, toll, weight } from './team-moves.ts';

/** Attack with a warning, which players avoid by moving. `every`: seconds from one attack to the next. */
const warnedAttack = (skill: BossMove['skill'], every: number, text: string, more?: Partial<BossMove>): BossMove => ({
  skill,
  every,
  text,
  ...more,
});

/**
 * The hint must fit the shape of the attack. A ring falls on one player and a lane hits a long
 * line, so players step aside; a sweep hits everyone in front, so they get behind the boss.
 * Whoever changes a shape must also change the hint here and the card text of the move.
 */
const swell = addBossSkill('A swell! Step aside', 'wave_crest', 2450, ringAttack('frost'));
/**
 * Ebb uses this every 9 seconds and Flow uses `swell` every 10, so by these intervals alone the
 * two attacks coincide only every 90 seconds.
 */
const undertow = addBossSkill('Undertow! Get behind him', 'wave_strike', 2450, sweepAttack('frost'));
/**
 * Its move aims at the farthest player, as do those of `apples`, `blots` and `stamps`, so standing
 * far away is no protection. The other rings have no `whom` and fall on the player whom the boss
 * fights.
 */
const lantern = addBossSkill('A lantern! Step aside', 'lantern_flame', 2050, ringAttack('sun'));
/**
 * The list of effects is empty, so the cast itself harms nobody. What counts is `calls` on the
 * move, which brings the moths every 40 seconds.
 */
const minders = addBossSkill('Net Minders', 'fishing_net', [], castColumns(2.6), {
  selfEffect: effectOnce('rise_leaf'),
  tip: 'Moths first!',
});
/**
 * Shares its first words with `charge`, but this is a sweep, so the answer is to stand behind him.
 */
const boarding = addBossSkill('He charges! Get behind him', 'crossed_sabres', 1500, sweepAttack('leaf'));
const apples = addBossSkill('Apples! Step aside', 'shiny_apple', 2100, ringAttack('rose'));
/**
 * Shears and Rake both attack every 8.5 seconds, so their two warnings keep the same distance from
 * each other unless something delays one of them.
 */
const shears = addBossSkill('Shears! Get behind him', 'scissors', 2450, sweepAttack('leaf'));
const rake = addBossSkill('A rake! Step aside', 'rake', 2400, laneAttack('leaf'));
const press = addBossSkill('The press! Step aside', 'barrel', 1900, laneAttack('sun'));
const gnaw = addBossSkill('It gnaws! Step aside', 'worm_mouth', 2100, laneAttack('leaf'));
const blots = addBossSkill('Blots! Step aside', 'ink_swirl', 2200, ringAttack('dusk'));
/**
 * Two effects on every player: harm of 260 and one `silenced` buff. The move sets `breaks`, so a
 * stun during the cast prevents both. The 5 seconds in its card text are written by hand and must
 * be kept in step with that buff.
 */
const silence = addBossSkill(
  'Silence!',
  'silence',
  [
    ['harm', 260],
    ['buff', 1, 'silenced'],
  ],
  spellOnAll('dusk', 'burst_dusk'),
  { tip: 'Break it!' },
);
const stamps = addBossSkill('The stamp! Step aside', 'stamper', 2000, ringAttack('rose'));
const sparks = addBossSkill('Sparks! Step aside', 'anvil_impact', 2150, ringAttack('fire'));
/**
 * Belongs to the Apprentice, who is the Farrier's twin and so needs an entry under his own name
 * for this move.
 */
const bellows = addBossSkill('Bellows! Get behind him', 'bellows', 2200, sweepAttack('fire'));
const hooves = addBossSkill('Hooves! Get behind her', 'hoof', 1800, sweepAttack('dusk'));
/**
 * A lane, unlike `boarding`: getting behind him isn't needed, only leaving the line.
 */
const charge = addBossSkill('He charges! Step aside', 'horned_skull', 2000, laneAttack('frost'));
const spiral = addBossSkill('A spiral! Step aside', 'thorn_helix', 1900, ringAttack('frost'));

/**
 * Four monsters with 0.3 of the normal health each, so together they take as much damage as 1.2
 * normal ones. `gift` is left out because these fly round the boss and never have to reach him.
 */
const moths: SummonedGroup = {
  id: 'C410101',
  figure: ['Net minder', 'moth_net', 0.8],
  count: 4,
  health: 0.3,
  does: 'heal',
};

/** Settings for two bosses who must die together. */
const boundTwin = { rises: 10, isLord: true, text: FATE } as const;

/**
 * Raids are built as heroic, so only `heroicHealth` is given. `isAbyss` moves occur just at the
 * first two locations, the ones that `raids.ts` also builds for the abyss. A twin is described at
 * the first boss but has his moves under his own name; `rises` keeps the survivor from going
 * berserk. Fields after a spread win, which is how the Hornless replaces the shared twin text. His
 * locks work from 0.8 down to 0.35 of his health, and at 0.35 his horn appears, so the two phases
 * meet without overlapping.
 */
export const raidNatures: BossBehaviours = {
  // The Ebb Fort
  'Ebb and Flow': {
    heroicHealth: 0.42,
    body: { frost: 0.3, armor: 0.1 },
    twin: { ...boundTwin, id: 'C410102', figure: ['Flow', 'great_ogre_flow'], other: 'Ebb' },
    moves: [
      warnedAttack(undertow, 9, 'Hits everyone in front of him. Get behind him.'),
      { ...tide('Slack Water', 'low_tide', 'frost', 45), isAbyss: true },
    ],
  },
  Flow: {
    heroicHealth: 0.42,
    body: { frost: 0.3, armor: 0.1 },
    moves: [warnedAttack(swell, 10, 'A wave breaks over one player. Step aside.')],
  },
  'The Net Mother': {
    heroicHealth: 0.55,
    body: { shadow: 0.2, arcane: 0.1, dodge: 0.1 },
    moves: [
      warnedAttack(lantern, 7.5, 'A lantern falls on one player. Step aside.', { whom: 'farthest' }),
      seeds('Urchins', 'sea_urchin', 'rose', 26),
      { skill: minders, every: 40, calls: moths, text: 'Four moths fly round her and heal her. Kill them first.' },
      { ...toll('The Great Haul', 'fishing_net', 'frost', 30), isAbyss: true },
    ],
  },
  'Admiral Verdigris': {
    heroicHealth: 1.4,
    body: { armor: 0.3, frost: 0.2, hit: 0.05 },
    moves: [
      warnedAttack(boarding, 9, 'Hits everyone in front of him. Get behind him.'),
      tide('High Tide', 'high_tide', 'frost', 46),
      toll('Broadside', 'cannon', 'fire', 38),
      { ...seeds('Limpets', 'sea_urchin', 'rose', 30), isAbyss: true },
      { ...locks('Strongbox', 'padlock', { every: 90 }), isAbyss: true },
    ],
  },

  // The Cider Palace
  Windfall: {
    heroicHealth: 0.88,
    body: { armor: 0.2, nature: 0.3 },
    moves: [
      warnedAttack(apples, 6, 'Apples fall on one player. Step aside.', { whom: 'farthest' }),
      seeds('Pips', 'apple_seeds', 'leaf', 22),
      { ...toll('The Whole Tree', 'tree_roots', 'leaf', 36), isAbyss: true },
    ],
  },
  'The Two Gardeners': {
    heroicHealth: 0.44,
    body: { armor: 0.15, nature: 0.2 },
    blow: heavy,
    twin: { ...boundTwin, id: 'C420101', figure: ['Rake', 'great_ogre_rake'], other: 'Shears' },
    moves: [
      warnedAttack(shears, 8.5, 'Hits everyone in front of him. Get behind him.'),
      weight('Wheelbarrow', 'wheelbarrow', 'leaf', 24),
      { ...seeds('Grafts', 'plant_seed', 'leaf', 30), isAbyss: true },
    ],
  },
  Rake: {
    heroicHealth: 0.44,
    body: { armor: 0.15, nature: 0.2 },
    blow: heavy,
    moves: [warnedAttack(rake, 8.5, 'Hits a long line in front of him. Step aside.')],
  },
  'Queen Pippin': {
    heroicHealth: 1.65,
    body: { armor: 0.15, nature: 0.2, holy: 0.2, hit: 0.05 },
    moves: [
      warnedAttack(press, 7, 'Hits a long line in front of her. Step aside.'),
      toll('Toll', 'queen_crown', 'sun', 32),
      locks('Three Casks', 'barrel', { every: 75 }),
      { ...seeds('Pips', 'apple_seeds', 'leaf', 28), isAbyss: true },
      { ...tide('Cider', 'beer_stein', 'sun', 48), isAbyss: true },
    ],
  },

  // The Whispering Stacks
  'The Bookworm': {
    heroicHealth: 1.0,
    body: { armor: 0.05, shadow: 0.25 },
    blow: heavy,
    moves: [
      warnedAttack(gnaw, 6.5, 'Hits a long line in front of it. Step aside.'),
      weight('Collected Works', 'book_pile', 'dusk', 24),
      tide('Turn the Page', 'open_book', 'dusk', 44),
    ],
  },
  Overdue: {
    heroicHealth: 0.82,
    body: { arcane: 0.2, shadow: 0.2 },
    moves: [
      warnedAttack(blots, 6.5, 'Ink falls on one player. Step aside.', { whom: 'farthest' }),
      seeds('Reminders', 'love_letter', 'rose', 24),
      toll('Late Fee', 'coins', 'sun', 34),
    ],
  },
  'The Last Librarian': {
    heroicHealth: 2.4,
    body: { armor: 0.1, arcane: 0.3, holy: 0.1, hit: 0.05 },
    moves: [
      warnedAttack(stamps, 6, 'A stamp falls on one player. Step aside.', { whom: 'farthest' }),
      {
        skill: silence,
        every: 28,
        breaks: true,
        text: 'Hits everybody and blocks spells for 5 seconds. Stun her before she finishes.',
      },
      locks('Closed Stacks', 'bookshelf', { every: 70 }),
    ],
  },

  // The Last Stable
  'The Farrier': {
    heroicHealth: 0.48,
    body: { armor: 0.3, fire: 0.3 },
    blow: heavy,
    twin: { ...boundTwin, id: 'C440101', figure: ['The Apprentice', 'great_ogre_apprentice'], other: 'The Farrier' },
    moves: [
      warnedAttack(sparks, 9, 'Sparks fall on one player. Step aside.'),
      weight('Horseshoes', 'horseshoe', 'fire', 24),
    ],
  },
  'The Apprentice': {
    heroicHealth: 0.48,
    body: { armor: 0.2, fire: 0.3 },
    blow: heavy,
    moves: [warnedAttack(bellows, 10, 'Hits everyone in front of him. Get behind him.')],
  },
  'The Night Mare': {
    heroicHealth: 0.86,
    body: { frost: 0.1, shadow: 0.3, dodge: 0.1 },
    moves: [
      warnedAttack(hooves, 9, 'Kicks everyone in front of her. Get behind her.'),
      tide('Nightfall', 'night_sky', 'dusk', 42),
      seeds('Bad Dreams', 'night_sleep', 'dusk', 28),
    ],
  },
  'The Hornless': {
    heroicHealth: 1.4,
    body: { armor: 0.2, frost: 0.2, shadow: 0.2, hit: 0.1, critical: 0.1 },
    blow: heavy,
    twin: {
      ...boundTwin,
      id: 'C440201',
      figure: ['His Horn', 'great_shard_horn'],
      other: 'The Hornless',
      from: 0.35,
      text: 'Near the end his horn joins the fight. If only one of the two dies, it revives after 10 seconds. Kill them together.',
    },
    moves: [
      warnedAttack(charge, 6.5, 'Hits a long line in front of him. Step aside.'),
      weight('What he carried', 'horseshoe', 'frost', 30),
      toll('The Fare', 'coins', 'frost', 38),
      tide('Starless', 'night_sky', 'dusk', 55),
      seeds('Burrs', 'sea_urchin', 'rose', 34),
      locks('Stable Doors', 'padlock', { every: 80, from: 0.8, to: 0.35 }),
    ],
  },
  'His Horn': {
    heroicHealth: 0.9,
    body: { armor: 0.2, arcane: 0.2, holy: 0.2 },
    moves: [warnedAttack(spiral, 9, 'A spiral falls on one player. Step aside.')],
  },
};
