import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import { cast, halfOf, lash, type ringOf, seen, teach, togetherOf } from '../boss-skills.ts';
import { add, ever, FOREVER, HARMS, HELPS, once, VIOLET } from '../buffs.ts';
import type { Move } from './moves.ts';

// What only several teams can answer. Each boss has a name of his own for it, but the call to all is always the same.

type Element = Parameters<typeof ringOf>[0];

// Fate: of two, the one who has fallen gets up again

export const fate = teach('Revives', 'heart_plus', [], {
  ...cast(10),
  action: [],
  tip: 'Kill the other one!',
});
export const FATE = 'If only one of the two bosses dies, he revives after 10 seconds. Split up and kill them together.';

// Toll: one blow for all

export const toll = (name: string, icon: string, element: Element, every: number): Move => ({
  skill: teach(name, icon, 450, togetherOf(element), { tip: 'Stand together!' }),
  every,
  shares: true,
  shout: 'Into the ring, all of you!',
  text: 'One blow, shared by everyone in the golden ring. The more players stand in it, the less it hurts.',
});

// Seeds: they burst over whoever bears them

const SEED = 'burr';
add(SEED, {
  name: 'Burr',
  desc: 'Will burst and hit everyone near you. Keep away from the others!',
  icon: 'sea_urchin',
  causeType: HARMS,
  lasts: 6,
  color: VIOLET,
  effect: [ever('halo_rose', -1), ever('spinner_rose')],
  end: [once('crag_rose')],
});

export const seeds = (name: string, icon: string, element: Element, every: number): Move => ({
  skill: teach(name, icon, 1100, cast(2.6), { selfEffect: seen(`rise_${element}`), tip: 'Keep apart!' }),
  every,
  marks: { buff: SEED, seconds: 6, isForEachTeam: true },
  shout: 'Burrs! Keep away from the others!',
  text: 'Clings to one player of each team, then bursts and hits everyone near. If it is on you, keep away from the others.',
});

// Tide: half of the floor, then the other half

export const tide = (name: string, icon: string, element: Element, every: number, floods = 2): Move => ({
  skill: teach(name, icon, 1500, halfOf(element), { tip: 'Change sides!' }),
  every,
  floods,
  shout: 'Other side, quick!',
  text: 'Hits one half of the floor, then the other. Change sides each time.',
});

// Weight: it grows with each blow

export const WEIGHT = 'weighed_down';
add(
  WEIGHT,
  {
    name: 'Weighed Down',
    desc: 'Takes 20% more damage with each hit. Let another tank take over!',
    icon: 'weight_crush',
    causeType: HARMS,
    lasts: 20,
    color: VIOLET,
    effect: [ever('drift_dusk')],
  },
  { harmTaken: 1.2, most: 8 },
);

/** What his usual blows are like. */
export const heavy: SkillDataRow = teach(
  'Heavy Hand',
  'weight_crush',
  [
    ['harm', 100],
    ['buff', 1, WEIGHT],
  ],
  lash,
);

export const weight = (name: string, icon: string, element: Element, every: number): Move => ({
  skill: teach(name, icon, 900, cast(3), {
    tip: 'Another tank!',
    areaEffect: seen(`crag_${element}`),
  }),
  every,
  weighs: true,
  shout: 'Next tank, take over!',
  text: 'Each hit makes the tank take more damage from the next. Let another tank take over in time.',
});

// Locks: stones that have to glow together

export const LOCKED = 'locked';
add(
  LOCKED,
  {
    name: 'Locked',
    desc: 'Takes no damage until all keystones glow at the same time.',
    icon: 'padlock',
    causeType: HELPS,
    lasts: FOREVER,
    effect: [ever('shield_sun')],
    end: [once('burst_sun')],
  },
  { harmTaken: 0 },
);
export const LIT = 'lit';
add(LIT, {
  name: 'Struck',
  desc: 'Glows for five seconds.',
  icon: 'candle_light',
  causeType: HELPS,
  lasts: 5,
  effect: [ever('aura_sun', -1), ever('spinner_sun')],
});

export const keystone = { id: 'C400001', figure: ['Keystone', 'lock', 1.5] } as const;

export const locks = (name: string, icon: string, rest: Pick<Move, 'every' | 'from' | 'to'>): Move => ({
  skill: teach(name, icon, [], cast(2.6), { selfEffect: seen('rise_sun'), tip: 'To the corners!' }),
  ...rest,
  locks: true,
  shout: 'One team to each stone!',
  text: 'The boss takes no damage until all stones in the corners are hit within 5 seconds. Split into three groups.',
});
