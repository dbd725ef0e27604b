import type { Attributes } from '../../src/team/dummies/attributes.ts';
import type { Cell } from '../art/maps/grid.ts';

/** Map behind the training camp. Each team has it for itself. */
export const YARD = { id: 'fxlc1001', cols: 32, rows: 30, entry: { x: 12, y: 19 } } as const;

/** Defence of a training dummy. `dodge` and `block` are parts of all attacks. */
type DummyDefence = Readonly<{ armour?: number; resistance?: number; dodge?: number; block?: number }>;
/** Damage that a dummy can take before its health is refilled. The dummy's row holds half of it. */
const HEALTH = 840_000;
/** Part of all attacks that a dummy dodges by default. */
const DEFAULT_DODGE = 0.05;

const dummy = (
  id: string,
  stuff: string,
  at: Cell,
  { armour = 0, resistance = 0, dodge = DEFAULT_DODGE, block = 0 }: DummyDefence,
) => ({
  id,
  name: `${stuff} dummy`,
  model: `dummy_${stuff.toLowerCase()}`,
  subType: 109,
  mapId: YARD.id,
  initX: YARD.entry.x + at.x,
  initY: YARD.entry.y + at.y,
  maxHP: HEALTH / 2,
  pDefense: armour,
  shanBi: dodge,
  geDangRate: block,
  magicDefense1: resistance,
  magicDefense2: resistance,
  magicDefense3: resistance,
  magicDefense4: resistance,
  magicDefense5: resistance,
  magicDefense6: resistance,
});

/** Training dummies: straw has no defence, iron resists weapons, glass resists spells, and feather dodges. */
export const dummies = [
  dummy('20101', 'Straw', { x: 2, y: -2 }, {}),
  dummy('20102', 'Iron', { x: 4, y: 1 }, { armour: 1200, block: 0.12 }),
  dummy('20103', 'Glass', { x: 4, y: -5 }, { resistance: 1200 }),
  dummy('20104', 'Feather', { x: 2, y: -7 }, { dodge: 0.4 }),
] satisfies (Attributes & { id: string })[];

const { id: _id, name: _name, model: _model, ...columns } = dummies[0]!;
/** Empty values for all other monsters, which have the same columns. */
export const emptyDummyColumns = Object.fromEntries(
  Object.keys(columns).map((key) => [key, key === 'mapId' ? '' : null]),
);

export const dummyRow = (id: string) => dummies.find((row) => row.id === id);
