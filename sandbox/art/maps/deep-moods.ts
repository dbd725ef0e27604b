import { farMoods } from './far-moods.ts';
import type { Mood } from './moods.ts';

const { ash, glimmer, starlight } = farMoods;

/** Landscapes below the ground, and others without sunlight. */
// biome-ignore format: a table, one key or row to a line
export const deepMoods = {
  barrow: {
    ...glimmer,
    tree: 'bare', tuft: 0.1, bloom: 0.04,
    ground: {
      ...glimmer.ground,
      grass: ['#736d74', '#827c80', '#938c8c', '#a8a09a'], wood: '#5c566a', road: '#a49c94', roadMid: '#b6aea4',
      roadEdge: '#6a6470',
      cliff: '#665c66', cliffLight: '#8f8488', cliffDark: '#40384e', cliffTop: ['#6c7a6c', '#7c8a78', '#a0ac94'],
      lip: '#4f5e56',
    },
    blade: ['#5c6c64', '#a4b8a4'],
    leaf: [['#3a4450', '#50605c', '#70806c', '#9cac8c'], ['#443c58', '#5e5474', '#80769a', '#b0a6c4']],
  },
  slag: {
    ...ash,
    tuft: 0, bloom: 0,
    ground: {
      ...ash.ground,
      grass: ['#94766a', '#a38475', '#b39382', '#c6a694'], wood: '#7a5c58',
      cliff: '#8a5650', cliffLight: '#b07a68', cliffDark: '#553a48', cliffTop: ['#6c5058', '#7a5c60', '#9a7874'],
      lip: '#50404c',
    },
  },
  banquet: {
    ...glimmer,
    tuft: 0, bloom: 0, reeds: undefined, lilyPads: undefined,
    ground: {
      ...glimmer.ground,
      grass: ['#a98aa8', '#b394b0', '#bd9eb9', '#cbb0c6'], wood: '#7a5a8c', ink: '#2e2250',
      cliff: '#7a52a8', cliffLight: '#a67cc8', cliffDark: '#46307a', cliffTop: ['#4a3a86', '#54429a', '#8a70c4'],
      lip: '#5f489c',
    },
    leaf: [['#3c2c6e', '#5a4494', '#8468ba', '#c4a4e0'], ['#5a3272', '#834c98', '#b478bc', '#eab6dc']],
    bush: ['#4c3880', '#7c5cae', '#b894d8'],
  },
  starwell: {
    ...starlight,
    stars: true,
    ground: {
      ...starlight.ground,
      grass: ['#7f86ba', '#8d94c6', '#9ea5d2', '#b3badf'],
      shore: '#8f94c8', bank: '#4a4488', water: ['#3a3f86', '#2a2d6c', '#1e2056'], waterDark: '#191a48',
      foam: '#c8d8ff',
    },
  },
} satisfies Record<string, Mood>;
