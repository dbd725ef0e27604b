/** Both sides of a fight: the attackers are blue, on the left, and the defenders red. */
export const sides = {
  left: { ground: 'Teal', bar: 'vigour', order: 'row', edge: 'left', name: 'blue' },
  right: { ground: 'Rose', bar: 'health', order: 'row-reverse', edge: 'right', name: 'red' },
} as const;
export type Side = keyof typeof sides;
export const bothSides: readonly Side[] = ['left', 'right'];
