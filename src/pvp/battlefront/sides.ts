/** Both sides of the battleground. Red is on the left, in all lists and on the main screen. */
export const sides = {
  1: { name: 'Red', flag: 'redFlag', bar: 'health', onInk: '#FF9B88', onVellum: '#B92F29', at: 'left' },
  2: { name: 'Blue', flag: 'blueFlag', bar: 'mana', onInk: '#94D5FF', onVellum: '#2566B0', at: 'right' },
} as const;
export type Side = keyof typeof sides;
export const bothSides = [1, 2] as const;
