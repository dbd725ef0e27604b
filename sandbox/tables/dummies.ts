import type { Attributes } from '../../src/team/dummies/attributes.ts';
import type { Cell } from '../art/maps/grid.ts';

/** The yard behind the training camp, where a party is by itself. */
export const YARD = { id: 'fxlc1001', cols: 32, rows: 30, entry: { x: 12, y: 19 } } as const;

/** What makes it hard to strike it. The last two are parts of all blows. */
type Stuff = Readonly<{ armour?: number; resistance?: number; dodge?: number; block?: number }>;
/** What each of them can take before it is stuffed anew. Its row holds the half. */
const HEALTH = 840_000;
/** Somebody always stumbles. */
const LUCK = 0.05;

const dummy = (
  id: string,
  stuff: string,
  at: Cell,
  { armour = 0, resistance = 0, dodge = LUCK, block = 0 }: Stuff,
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

/** Straw takes everything, iron minds no blade, glass turns spells away, and feather is seldom where it was. */
export const dummies = [
  dummy('20101', 'Straw', { x: 2, y: -2 }, {}),
  dummy('20102', 'Iron', { x: 4, y: 1 }, { armour: 1200, block: 0.12 }),
  dummy('20103', 'Glass', { x: 4, y: -5 }, { resistance: 1200 }),
  dummy('20104', 'Feather', { x: 2, y: -7 }, { dodge: 0.4 }),
] satisfies (Attributes & { id: string })[];

const { id: _id, name: _name, model: _model, ...columns } = dummies[0]!;
/** What all other monsters have in their columns. */
export const noDummy = Object.fromEntries(Object.keys(columns).map((key) => [key, key === 'mapId' ? '' : null]));

export const dummyRow = (id: string) => dummies.find((row) => row.id === id);
