import { farMoods } from '../far-moods.ts';
import type { Mood } from '../moods.ts';

const { coast, glimmer, starlight, steppe } = farMoods;

/** Landscapes of the raids. Their floors are plain, as thirty players fight there. */
// biome-ignore format: a table, one key or row to a line
const lit = {
  ebb: {
    ...coast,
    tuft: 0, bloom: 0, reeds: undefined,
    ground: {
      ...coast.ground,
      grass: ['#c6b896', '#d0c4a2', '#d9cead', '#e4dabd'], wood: '#a8a888',
      shore: '#efe6cc', bank: '#7d7f9e', water: ['#9fe0d8', '#5cbcc2', '#3993aa'], waterDark: '#2c7090',
      foam: '#ffffff',
    },
    bush: ['#4a7a74', '#72a290', '#b0cdb4'], rock: ['#6c7090', '#989cb6', '#d0d0da'],
  },
  orchard: {
    ...steppe,
    tuft: 0.05, bloom: 0, reeds: undefined, lilyPads: undefined,
    litter: { rate: 0.03, colours: ['#d9962e', '#efb73a', '#c8622f'] },
    shadow: '#4a2a5a', shadowAlpha: 0.4,
    ground: {
      ...steppe.ground,
      grass: ['#c0a562', '#c9af6b', '#d2b975', '#dcc684'], wood: '#96703c',
      ink: '#5a3844',
      shore: '#d8b47c', bank: '#7a4a3c', water: ['#fbdf8c', '#f2b548', '#dc8f34'], waterDark: '#b96a30',
      foam: '#fff6d8',
      cliff: '#a8705a', cliffLight: '#d09a76', cliffDark: '#6c4452', cliffTop: ['#b4924a', '#c4a252', '#e6ca78'],
      lip: '#8a6a38',
    },
    blade: ['#a08238', '#ecd88a'],
    leaf: [['#a05e24', '#d08c2c', '#efb63c', '#fbdc74'], ['#8a3c2c', '#b8542c', '#dd7c34', '#f4ac50'],
      ['#ac6c28', '#dc9c30', '#f4c248', '#fde48a'], ['#6c6430', '#94883a', '#bfac48', '#e2d070']],
    bush: ['#9c6428', '#d09434', '#f0c454'], trunk: ['#5a3a38', '#8a5c48'],
  },
  stacks: {
    ...glimmer,
    tuft: 0, bloom: 0, reeds: undefined, lilyPads: undefined,
    ground: {
      ...glimmer.ground,
      grass: ['#94797f', '#9c8187', '#a4898e', '#ae9498'], wood: '#5c4668', ink: '#221a3e',
      cliff: '#4a3560', cliffLight: '#6a4f7c', cliffDark: '#2c2148', cliffTop: ['#2a2148', '#2e254e', '#4a3a6a'],
      lip: '#3c2e5a',
    },
  },
  stable: {
    ...starlight,
    tuft: 0.04, bloom: 0,
    ground: {
      ...starlight.ground,
      grass: ['#9db2d2', '#a8bcda', '#b4c6e1', '#c6d5ea'], wood: '#8298c2', ink: '#38457e',
      cliff: '#6f84b4', cliffLight: '#a0b4d8', cliffDark: '#445288', cliffTop: ['#8ea6cc', '#9db4d6', '#d8e4f2'],
      lip: '#6a80b0',
    },
    leaf: [['#22346a', '#34528c', '#5478ac', '#e6f0fa'], ['#283a74', '#3f5c98', '#6486b8', '#f0f6fc']],
    rock: ['#4c5c94', '#8298c6', '#e0e9f6'],
  },
} satisfies Record<string, Mood>;

const inAbyss = (mood: Mood): Mood => ({ ...mood, veil: ['#64459c', 0.62] });

export const raidMoods = { ...lit, ebbAbyss: inAbyss(lit.ebb), orchardAbyss: inAbyss(lit.orchard) };
