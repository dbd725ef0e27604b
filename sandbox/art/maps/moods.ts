import type { Hex } from '../draw/colour.ts';
import { deepMoods } from './deep-moods.ts';
import { farMoods } from './far-moods.ts';
import { raidMoods } from './raids/moods.ts';
import { gardenMoods } from './realm/moods.ts';

type Two = readonly [Hex, Hex];
type Three = readonly [Hex, Hex, Hex];
type Four = readonly [Hex, Hex, Hex, Hex];

/** Look of a landscape: its plants, water and colours. Lists of colours go from dark to light. */
export interface Mood {
  tree: 'round' | 'fir' | 'palm' | 'bare' | 'desert';
  /** Number of lakes and ridges on 50 × 40 cells. */
  lakes: number;
  ridges: number;
  /** Noise value above which woods grow. */
  grove: number;
  /** Probabilities that a spot of open ground has grass, and flowers. */
  tuft: number;
  bloom: number;
  litter?: { rate: number; colours: readonly Hex[] };
  reeds?: true;
  lilyPads?: Two;
  /** Stars are reflected in the water. */
  stars?: true;
  shadow: Hex;
  shadowAlpha: number;
  /** Colour in which the whole map is tinted, and the strength of that tint. */
  veil?: readonly [colour: Hex, alpha: number];
  ground: {
    grass: Four;
    wood: Hex;
    road: Hex;
    roadMid: Hex;
    roadEdge: Hex;
    ink: Hex;
    shore: Hex;
    bank: Hex;
    water: Three;
    waterDark: Hex;
    foam: Hex;
    cliff: Hex;
    cliffLight: Hex;
    cliffDark: Hex;
    cliffTop: Three;
    lip: Hex;
  };
  blade: Two;
  pebble: Two;
  flowers: readonly Hex[];
  flowerEye: Hex;
  leaf: readonly Four[];
  bush: Three;
  trunk: Two;
  rock: Three;
  cloth: Hex;
  stripes: Hex;
}

// biome-ignore format: a table, one key or row to a line
const landscapes = {
  ...farMoods,
  ...deepMoods,
  ...raidMoods,
  meadow: {
    tree: 'round', lakes: 3, ridges: 3, grove: 0.42, tuft: 0.62, bloom: 0.16, reeds: true,
    lilyPads: ['#2e6f70', '#8fca5c'],
    shadow: '#3a2f66', shadowAlpha: 0.42,
    ground: {
      grass: ['#72a65a', '#86b768', '#9bc777', '#b5d88c'], wood: '#47795a', road: '#dcc28c', roadMid: '#eadaae',
      roadEdge: '#94965a', ink: '#4a4258',
      shore: '#e6d5a4', bank: '#987055', water: ['#8ed4d6', '#66bac8', '#4a9cb6'], waterDark: '#3a7d9c',
      foam: '#e2f7ee',
      cliff: '#a0877c', cliffLight: '#cbb39c', cliffDark: '#6b5664', cliffTop: ['#a6cf7e', '#bddf92', '#deefb2'],
      lip: '#699a58',
    },
    blade: ['#5a9152', '#d0e89c'], pebble: ['#a98a63', '#efe0bd'],
    flowers: ['#fff4e0', '#f7c64b', '#e9788c', '#b99be8'], flowerEye: '#8a5a2a',
    leaf: [['#2f6b4f', '#478a52', '#6baa5c', '#9bcd78'], ['#2a5a52', '#3f8258', '#66aa5c', '#98c968'],
      ['#4c7442', '#6f9a48', '#9bbe58', '#cbdc7c']],
    bush: ['#35694a', '#5a9a4e', '#92c25a'], trunk: ['#5a3f3a', '#8a6248'], rock: ['#6e6074', '#a2949c', '#d0c4bc'],
    cloth: '#c8544a', stripes: '#ecd9b0',
  },
  autumn: {
    tree: 'round', lakes: 2, ridges: 3, grove: 0.4, tuft: 0.5, bloom: 0.05, reeds: true,
    lilyPads: ['#3a5a60', '#d99a42'],
    litter: { rate: 0.22, colours: ['#d9692e', '#e9a23b', '#b8452f', '#f0c45a'] },
    shadow: '#4a2a5a', shadowAlpha: 0.42,
    ground: {
      grass: ['#a28f50', '#b9a05a', '#ccb266', '#dec57a'], wood: '#7d5438', road: '#d8b088', roadMid: '#e6c69e',
      roadEdge: '#7d5a38', ink: '#5a3a48',
      shore: '#cfae7c', bank: '#7a5044', water: ['#7fb0a4', '#54898f', '#3c6a80'], waterDark: '#31506a',
      foam: '#f6ead0',
      cliff: '#97766e', cliffLight: '#c7a58e', cliffDark: '#644a5a', cliffTop: ['#c09a48', '#d6b458', '#f0d47c'],
      lip: '#94723e',
    },
    blade: ['#84682f', '#e6cc74'], pebble: ['#a07a5a', '#ecd8b8'], flowers: ['#fff0dc', '#c86a9a'],
    flowerEye: '#7a4a2a',
    leaf: [['#7c2f34', '#b4472f', '#dd7434', '#f3a94a'], ['#8a4a26', '#c87a2a', '#e9a838', '#f8d263'],
      ['#6a2a40', '#98384a', '#c6554a', '#e98a5c'], ['#5a5a34', '#86803c', '#b3a548', '#d9cb66']],
    bush: ['#8a3f34', '#c06a36', '#e8a04a'], trunk: ['#4e3440', '#7d5850'], rock: ['#66566a', '#988690', '#cdbab0'],
    cloth: '#3f6a7a', stripes: '#ecd9b0',
  },
  snow: {
    tree: 'fir', lakes: 3, ridges: 4, grove: 0.45, tuft: 0.2, bloom: 0.02,
    shadow: '#3a4a9a', shadowAlpha: 0.36,
    ground: {
      grass: ['#b9cbe4', '#cfdcee', '#e2eaf5', '#f3f6fa'], wood: '#9db4d6', road: '#b7a9a8', roadMid: '#cbbfba',
      roadEdge: '#a3b2cf', ink: '#55608c',
      shore: '#f7f9fc', bank: '#8f9cc0', water: ['#a9dcec', '#7fc0de', '#5b9cc8'], waterDark: '#4a7fb0',
      foam: '#ffffff',
      cliff: '#8d8aa8', cliffLight: '#b9bace', cliffDark: '#5d5a80', cliffTop: ['#e6edf7', '#f6f9fc', '#ffffff'],
      lip: '#a9bfe0',
    },
    blade: ['#8a94a8', '#a89f90'], pebble: ['#8f8a9c', '#e8e4e4'], flowers: ['#8fb8f0', '#ffffff'],
    flowerEye: '#5a6ab0',
    leaf: [['#28475e', '#3a6a72', '#5a8f86', '#f4f8fc'], ['#2a3f62', '#3d5f80', '#5d86a0', '#f4f8fc']],
    bush: ['#6f86b0', '#b9cbe6', '#f7fafd'], trunk: ['#4a3a4c', '#735a60'], rock: ['#5f6088', '#9093b4', '#f2f5fa'],
    cloth: '#4a62a8', stripes: '#ecdcc8',
  },
  desert: {
    tree: 'desert', lakes: 1, ridges: 6, grove: 0.48, tuft: 0.16, bloom: 0.02, lilyPads: ['#2e6f70', '#8fca5c'],
    shadow: '#5a2f6a', shadowAlpha: 0.4,
    ground: {
      grass: ['#d89f62', '#e4b070', '#eec081', '#f6d196'], wood: '#cf9660', road: '#f2d9a8', roadMid: '#f9e7c0',
      roadEdge: '#c48a58', ink: '#7a4450',
      shore: '#9ab45c', bank: '#a8664a', water: ['#7fd3c0', '#46b3b4', '#2f8fa4'], waterDark: '#2a6f8a',
      foam: '#f2ffee',
      cliff: '#c67a56', cliffLight: '#eaa676', cliffDark: '#8a4a50', cliffTop: ['#edb57a', '#f4c68c', '#ffe0a8'],
      lip: '#c07a50',
    },
    blade: ['#a98a48', '#8fa04e'], pebble: ['#b87a54', '#fae6c0'], flowers: ['#f26a6a', '#fff0dc'],
    flowerEye: '#8a3a2a',
    leaf: [['#2f5f50', '#4a8a58', '#79b060', '#b5d074'], ['#4a6a40', '#6f944c', '#9fb95a', '#cfd97a']],
    bush: ['#6f8040', '#9aa850', '#c9cc6c'], trunk: ['#7a4a3a', '#b07a50'], rock: ['#96545a', '#c98262', '#f0b486'],
    cloth: '#3f8a8a', stripes: '#f6e3b8',
  },
} satisfies Record<string, Mood>;

export const MOODS = { ...landscapes, ...gardenMoods(landscapes.meadow) };

export type MoodName = keyof typeof MOODS;
export const moodNames = Object.keys(MOODS) as MoodName[];
export const moodOf = (name: MoodName): Mood => MOODS[name];
