import type { Mood } from '../moods.ts';

/**
 * Landscapes of the garden, one behind each mirror, each in a light of its own. The sky shows where parts of the garden
 * are missing.
 */
export const gardenMoods = (meadow: Mood) => {
  const floating = { ...meadow, lilyPads: undefined, reeds: undefined, stars: true } as const;
  const { ground } = meadow;
  return {
    dayGarden: {
      ...floating,
      ground: {
        ...ground,
        shore: '#cfe0a4',
        bank: '#8a7468',
        foam: '#ffffff',
        water: ['#b4e0f6', '#84c0ea', '#5f9fdc'],
        waterDark: '#4a84c8',
      },
    },
    duskGarden: {
      ...floating,
      tuft: 0.4,
      ground: {
        ...ground,
        grass: ['#a48cb4', '#b29abe', '#c0aac8', '#d4c2d4'],
        shore: '#d8c4c0',
        bank: '#6a4a78',
        foam: '#f6cfe0',
        water: ['#a67fd8', '#7a5cba', '#54409c'],
        waterDark: '#3c2e82',
      },
      veil: ['#8a5cc0', 0.16],
    },
    nightGarden: {
      ...floating,
      tuft: 0.2,
      bloom: 0.04,
      ground: {
        ...ground,
        grass: ['#727c92', '#808aa0', '#9099ae', '#a6aec2'],
        shore: '#9aa4c4',
        bank: '#3c3f6c',
        foam: '#c8d8ff',
        water: ['#3a3f86', '#2a2d6c', '#1e2056'],
        waterDark: '#191a48',
      },
      veil: ['#4a5ca8', 0.3],
    },
  } as const satisfies Record<string, Mood>;
};
