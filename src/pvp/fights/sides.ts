/** Blue is the left side, the attacker's, and red the right one. */
export const sides = {
  left: { ground: 'Teal', bar: 'vigour', order: 'row', edge: 'left', name: 'blue' },
  right: { ground: 'Rose', bar: 'health', order: 'row-reverse', edge: 'right', name: 'red' },
} as const;
export type Side = keyof typeof sides;
export const bothSides: readonly Side[] = ['left', 'right'];
