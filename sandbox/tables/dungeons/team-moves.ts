/*
 * Builds the boss moves that call for several teams. The factories pass a boss's own name and icon
 * to `addBossSkill` and return a `BossMove` that joins this skill to fixed texts and to a marker
 * such as `shares`, `floods` or `locks`. These markers only describe the move; nothing here acts
 * on them. The buffs are added once, when the module loads, and skills and moves refer to them by
 * id.
 */
import type { SkillDataRow } from '../../../src/combat/skills/skill-table.ts';
import {
  addBossSkill,
  castColumns,
  effectOnce,
  halfRoomAttack,
  normalAttack,
  type ringAttack,
  sharedAttack,
} from '../boss-skills.ts';
import { addBuff, HARMFUL, HELPFUL, loopingEffect, NO_TIME_LIMIT, singleEffect, VIOLET } from '../buffs.ts';
import type { BossMove } from './moves.ts';

// Moves that only several teams can counter. Each boss has his own name for them, but the hint for players is always
// the same.

type Element = Parameters<typeof ringAttack>[0];

// Fate: of two bosses, the dead one revives

export const fate = addBossSkill('Revives', 'heart_plus', [], {
  ...castColumns(10),
  action: [],
  tip: 'Kill the other one!',
});
/**
 * The 10 seconds are written out by hand and match `castColumns(10)` in `fate`, so change both
 * together.
 */
export const FATE = 'If only one of the two bosses dies, he revives after 10 seconds. Split up and kill them together.';

// Toll: one hit that all players share

export const toll = (name: string, icon: string, element: Element, every: number): BossMove => ({
  skill: addBossSkill(name, icon, 450, sharedAttack(element), { tip: 'Stand together!' }),
  every,
  shares: true,
  shout: 'Into the ring, all of you!',
  text: 'One blow, shared by everyone in the golden ring. The more players stand in it, the less it hurts.',
});

// Seeds: they burst over the players who carry them

const SEED = 'burr';
// Added once and shared by all moves that `seeds` makes, whatever their element. `lasts` has to
// agree with `seconds: 6` there.
addBuff(SEED, {
  name: 'Burr',
  desc: 'Will burst and hit everyone near you. Keep away from the others!',
  icon: 'sea_urchin',
  causeType: HARMFUL,
  lasts: 6,
  color: VIOLET,
  effect: [loopingEffect('halo_rose', -1), loopingEffect('spinner_rose')],
  end: [singleEffect('crag_rose')],
});

/**
 * The skill itself doesn't name the burr: `marks` ties the buff to the move. The element only
 * picks the effect, so 'rise_' plus its name must be an effect that exists.
 */
export const seeds = (name: string, icon: string, element: Element, every: number): BossMove => ({
  skill: addBossSkill(name, icon, 1100, castColumns(2.6), {
    selfEffect: effectOnce(`rise_${element}`),
    tip: 'Keep apart!',
  }),
  every,
  marks: { buff: SEED, seconds: 6, isForEachTeam: true },
  shout: 'Burrs! Keep away from the others!',
  text: 'Cling to one player of each team, then burst and hit everyone near. If they are on you, keep away from the others.',
});

// Tide: one half of the floor, then the other half

export const tide = (name: string, icon: string, element: Element, every: number, floods = 2): BossMove => ({
  skill: addBossSkill(name, icon, 1500, halfRoomAttack(element), { tip: 'Change sides!' }),
  every,
  floods,
  shout: 'Other side, quick!',
  text: 'Hits one half of the floor, then the other. Change sides each time.',
});

// Weight: it grows with each hit

export const WEIGHT = 'weighed_down';
// `harmTaken` is a factor: 1.2 is the 20% that the description promises, so change them together.
addBuff(
  WEIGHT,
  {
    name: 'Weighed Down',
    desc: 'Takes 20% more damage with each hit. Let another tank take over!',
    icon: 'weight_crush',
    causeType: HARMFUL,
    lasts: 20,
    color: VIOLET,
    effect: [loopingEffect('drift_dusk')],
  },
  { harmTaken: 1.2, most: 8 },
);

/** Normal attack of the boss, which adds weight. */
export const heavy: SkillDataRow = addBossSkill(
  'Heavy Hand',
  'weight_crush',
  [
    ['harm', 100],
    ['buff', 1, WEIGHT],
  ],
  normalAttack,
);

/**
 * This skill hits for 900 but doesn't add `WEIGHT`. Here only `heavy` does that, so the move needs
 * `weighs` to be linked with those hits.
 */
export const weight = (name: string, icon: string, element: Element, every: number): BossMove => ({
  skill: addBossSkill(name, icon, 900, castColumns(3), {
    tip: 'Another tank!',
    areaEffect: effectOnce(`crag_${element}`),
  }),
  every,
  weighs: true,
  shout: 'Next tank, take over!',
  text: 'Each hit makes the tank take more damage from the next. Let another tank take over in time.',
});

// Locks: stones that players must light at the same time

export const LOCKED = 'locked';
// A factor of 0 cancels all damage. The buff doesn't run out by itself, so it has to be taken off
// once the stones glow.
addBuff(
  LOCKED,
  {
    name: 'Locked',
    desc: 'Takes no damage until all keystones glow at the same time.',
    icon: 'padlock',
    causeType: HELPFUL,
    lasts: NO_TIME_LIMIT,
    effect: [loopingEffect('shield_sun')],
    end: [singleEffect('burst_sun')],
  },
  { harmTaken: 0 },
);
export const LIT = 'lit';
// These 5 seconds are the time limit that the text of `locks` gives. Stones hit at 0, 2 and 4
// seconds glow together, but with a last hit at 6 seconds the first is already dark.
addBuff(LIT, {
  name: 'Struck',
  desc: 'Glows for five seconds.',
  icon: 'candle_light',
  causeType: HELPFUL,
  lasts: 5,
  effect: [loopingEffect('aura_sun', -1), loopingEffect('spinner_sun')],
});

export const keystone = { id: 'C400001', figure: ['Keystone', 'lock', 1.5] } as const;

/**
 * Takes no element, as its effect is always the sun one, like those of the two buffs above. The
 * list of hits is empty, so the cast does no damage of its own. The text speaks of three groups,
 * one for each stone.
 */
export const locks = (name: string, icon: string, rest: Pick<BossMove, 'every' | 'from' | 'to'>): BossMove => ({
  skill: addBossSkill(name, icon, [], castColumns(2.6), { selfEffect: effectOnce('rise_sun'), tip: 'To the corners!' }),
  ...rest,
  locks: true,
  shout: 'One team to each stone!',
  text: 'The boss takes no damage until all stones in the corners are hit within 5 seconds. Split into three groups.',
});
