/*
 * Plays walks, casts and deaths of entities in a small world, and checks which animations follow
 * each other, where an entity ends up and whether it is still shown. `live` adds one entity at
 * cell 10, 10 and waits for its model. The tests then give it orders as the server would and let
 * the clock run with `passSeconds`. Most expectations are a string from `recordActions`, so they
 * depend on the order of the animations more than on exact times. Durations are multiples of
 * `ANIMATION_SECONDS`, the length of one animation of the served models.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { ActionType } from '../../core/constants/action-type';
import { SkillType, ThingType, VOCATION } from '../../core/constants/codes';
import { InterruptType } from '../../core/constants/const';
import { provideServices } from '../../core/declare-services';
import { MyLog } from '../../core/my-log';
import { NET_ATT } from '../../core/record/net-att';
import type { AttValue } from '../../core/record/net-data';
import { stage } from '../../engine/game';
import { waitForFiles } from '../../engine/testing/files';
import { worldServices } from '../services';
import { ActionData } from './action-data';
import { ANIMATION_SECONDS, createNetData, openWorld, passSeconds, serveModels } from './testing';
import type { Thing } from './thing';
import type { ThingMonster } from './thing-monster';

const { WALK, STAND, DIE, SKILL, SKILL1, SKILL3, ONE_HANDED, BOW2, YUAN2JIN, SPELL, LIAN_CHUO } = ActionType;
/**
 * Middle of cell 10, 10, where `live` puts the entity: 10 * 60 + 30 = 630 pixels.
 */
const START = { x: 630, y: 630 };
const SKILL_ROW = { id: 7, skillType: 3, rangeType: 0 };

beforeEach(() => serveModels('player/figure', 'monster/wolf'));

afterEach(() => {
  // All tests share the stage. Entities left on it would go on into the next test.
  for (const node of stage.nodes) node.destroy();
});

/**
 * The files must have arrived before time passes, because lengths of animations are read from the
 * loaded model. The short time afterwards lets the entity begin to stand. `values` come last, so a
 * test can replace the place too.
 */
async function live(values: Readonly<Record<number, AttValue>> = {}): Promise<Thing> {
  const place = { [NET_ATT.net_x]: 10, [NET_ATT.net_y]: 10 };
  const thing = openWorld().add(createNetData('1', { ...place, ...values })) as Thing;
  await waitForFiles();
  passSeconds(0.1);
  return thing;
}

const monster = { [NET_ATT.net_type]: ThingType.THING_MONSTER, [NET_ATT.net_resData]: 'monster/wolf' };

/** Lists the actions of an entity during some seconds, in their order. */
function recordActions(thing: Thing, seconds: number): string {
  // The current action comes first, before any time passes, so a change that an order makes at
  // once is already in the result. An action is added only if it differs from the last one; the
  // same animation twice in a row counts once.
  const seen = [thing.actionType];
  passSeconds(seconds, () => thing.actionType !== seen.at(-1) && seen.push(thing.actionType));
  return seen.join(' ');
}

/**
 * The target is measured from `START`, not from where the entity is now.
 */
const walk = (thing: Thing, length: number) => thing.notifyWalk(2, { x: 0, y: 0 }, { x: START.x + length, y: START.y });

describe('moves', () => {
  it.each([
    ['a walk', (thing: Thing) => walk(thing, 300), 1.5],
    ['a hit that pushes the entity back', (thing: Thing) => thing.notifyHitBack(STAND, START.x + 300, START.y), 0.5],
  ])('%s of 300 pixels at a speed of 200', async (_, go, seconds) => {
    const thing = await live();
    go(thing);
    // The walk takes 300 / 200 = 1.5 seconds. A push moves as a dash, three times as fast: 300 /
    // 600 = 0.5 seconds. The entity is checked 0.05 seconds before it is due, and again 0.05
    // seconds after. By then it must be exactly on the target, in cell 15, since 930 / 60 = 15.5.
    passSeconds(seconds - 0.05);
    expect(thing.node.x).toBeLessThan(START.x + 300);
    passSeconds(0.1);
    expect([thing.node.x, thing.logicX, thing.actionType]).toEqual([START.x + 300, 15, STAND]);
  });

  it('an entity without any speed stands', async () => {
    const thing = await live({ [NET_ATT.net_speed]: 0 });
    const error = vi.spyOn(MyLog, 'error');
    // Distance divided by a speed of 0 would give a walk without end. The move is refused before
    // the animation of walking starts.
    walk(thing, 300);
    expect(error).toHaveBeenCalledWith('Movement speed error');
    expect([thing.actionType, thing.actionComp.isMoving]).toEqual([STAND, false]);
  });

  it('a queued action follows the walk, unless another one is forced', async () => {
    const thing = await live();
    const push = () => thing.pushAction(Object.assign(ActionData.create(), { type: SPELL, dir: 2 }));
    walk(thing, 100);
    // The entity is walking, so the action waits in the queue until it arrives.
    push();
    expect(recordActions(thing, 2)).toBe(`${WALK} ${SPELL} ${STAND}`);
    walk(thing, 100);
    push();
    // A forced action ends the walk and also empties the queue, so `SPELL` is missing from the
    // result.
    thing.doForceAction(Object.assign(ActionData.create(), { type: SKILL, dir: 2 }));
    expect(recordActions(thing, 2)).toBe(`${SKILL} ${STAND}`);
  });

  it('a monster walks along all points of a path, but doesn’t move while a buff holds it', async () => {
    const thing = (await live(monster)) as ThingMonster;
    // The path turns back once, from 700 to 660, before it goes on to 800. An entity that went
    // straight to the last point would pass the final check too, but the stop halfway needs a walk
    // in progress.
    const way = [630, 700, 660, 800].map((px) => ({ x: Math.floor(px / 60), y: 10, px, py: START.y }));
    thing.addWalkPath(way);
    passSeconds(0.5);
    thing.setAttValue(NET_ATT.net_disable_move, 1);
    thing.updateBuffEff();
    const { x } = thing.node;
    // A path that arrives while the entity is held is dropped, not kept for later. After the hold
    // ends, the monster stays at `x` for a whole second, and moves only when it gets the path
    // again.
    thing.addWalkPath(way);
    thing.setAttValue(NET_ATT.net_disable_move, 0);
    passSeconds(1);
    expect([thing.node.x, thing.actionType]).toEqual([x, STAND]);
    thing.addWalkPath(way);
    passSeconds(2);
    expect(thing.node.x).toBe(800);
  });
});

describe('skills', () => {
  // The mage gets the same weapon type as the warrior, so only the vocation can explain their
  // different animations.
  const job = (vocation: number, weapon = 'attack') => ({
    [NET_ATT.net_job]: vocation,
    [NET_ATT.net_weapon_type]: weapon,
  });
  // Milliseconds, equal to four animations. `SKILL` takes one of them and `SKILL1` is held for the
  // other three. With `SKILL3` the cast lasts five, which fits into the seven that are recorded.
  const held = { [NET_ATT.net_castingTime]: ANIMATION_SECONDS * 4000 };

  it.each<[string, Readonly<Record<number, AttValue>>, string[], Partial<typeof SKILL_ROW>, string]>([
    ['without a time to cast the loop falls out', {}, [SKILL, SKILL1, SKILL3], {}, `${SKILL} ${SKILL3} ${STAND}`],
    ['with one it is held', held, [SKILL, SKILL1, SKILL3], {}, `${SKILL} ${SKILL1} ${SKILL3} ${STAND}`],
    ['a warrior strikes as his weapon asks', job(VOCATION.WARRIOR, 'attack'), [ONE_HANDED], {}, `attack ${STAND}`],
    ['a mage doesn’t', job(VOCATION.MAGE), [ONE_HANDED], {}, `${ONE_HANDED} ${STAND}`],
    ['a hunter shoots', job(VOCATION.HUNTER), [ONE_HANDED], { rangeType: 1 }, `${BOW2} ${STAND}`],
    ['or strikes', job(VOCATION.HUNTER), [ONE_HANDED], {}, `${YUAN2JIN} ${STAND}`],
  ])('%s', async (_, values, acts, row, expected) => {
    const thing = await live(values);
    thing.notifyUseSkill(acts, { ...SKILL_ROW, ...row }, START.x, START.y);
    expect(recordActions(thing, ANIMATION_SECONDS * 7)).toBe(expected);
  });

  it('an interrupted cast still plays its last phase, but walking ends it completely', async () => {
    const thing = await live(held);
    const cast = () => thing.notifyUseSkill([SKILL, SKILL1, SKILL3], SKILL_ROW, START.x, START.y);
    cast();
    // One and a half animations later `SKILL` is over and `SKILL1` is being held. The interruption
    // cuts the hold short, and `SKILL3` follows.
    passSeconds(ANIMATION_SECONDS * 1.5);
    thing.checkSkillInterrupt(InterruptType.NO_TARGET);
    expect(recordActions(thing, ANIMATION_SECONDS * 1.5)).toBe(`${SKILL1} ${SKILL3} ${STAND}`);
    cast();
    passSeconds(ANIMATION_SECONDS / 2);
    // Here the cast is still in its first phase. The walk discards the remaining ones, so not even
    // `SKILL3` is played.
    walk(thing, 200);
    expect(recordActions(thing, 2)).toBe(`${WALK} ${STAND}`);
  });

  it('a hunter lowers his bow when his target has died', async () => {
    const thing = await live({ ...job(VOCATION.HUNTER), ...held, [NET_ATT.net_curSkill]: '50003001' });
    // While a skill of this type lasts, a hunter's `STAND` is turned into `LIAN_CHUO`. Only the
    // interruption, which sets the skill's remaining time to 0, lets him really stand.
    provideServices(worldServices, { skillRow: () => ({ ...SKILL_ROW, skillType: SkillType.YINDAO2 }) });
    thing.notifyUseSkill([LIAN_CHUO], SKILL_ROW, START.x, START.y);
    // The shot is held for four animations, so after one it can't have ended by itself.
    passSeconds(ANIMATION_SECONDS);
    thing.checkSkillInterrupt(InterruptType.NO_TARGET);
    expect(recordActions(thing, ANIMATION_SECONDS / 2)).toBe(`${LIAN_CHUO} ${STAND}`);
  });
});

describe('death', () => {
  const others = { ...monster, [NET_ATT.net_can_relive]: true };

  it.each([
    ['a dead monster is removed', monster, false, [false, false]],
    ['a monster that can revive is hidden', others, false, [true, false]],
    ['a monster without a death animation is hidden', monster, true, [true, false]],
    ['a player stays where he has died', {}, false, [true, true]],
  ])('%s', async (_, values, hasNoDeath, expected) => {
    const thing = await live(values);
    const { home } = thing;
    // The death is shown 0.2 seconds later, so the entity still stands after 0.1. The second call
    // checks that a repeated report changes nothing.
    thing.notifyDead(0.2, hasNoDeath);
    thing.notifyDead(0.2, hasNoDeath);
    passSeconds(0.1);
    expect(thing.actionType).toBe(STAND);
    passSeconds(0.2 + ANIMATION_SECONDS);
    expect([home.get('1') === thing, thing.isValid && thing.isShown]).toEqual(expected);
    // Only the removed monster ends here. The others still exist, hidden or lying, and must be
    // able to revive.
    if (!thing.isValid) return;
    expect(thing.actionType).toBe(DIE);
    thing.notifyRelive();
    passSeconds(0.1);
    expect([thing.isShown, thing.actionType, thing.isDead()]).toEqual([true, STAND, false]);
  });

  it('an entity that dies while it walks stops, and plays its death once', async () => {
    const thing = await live();
    walk(thing, 300);
    thing.notifyDead(0.2);
    // `STAND` comes first because the walk stops at once, not when the delay is over. No `STAND`
    // follows `DIE`: the dead entity keeps its last pose.
    expect(recordActions(thing, 1)).toBe(`${STAND} ${DIE}`);
    const act = vi.spyOn(thing.spineComp, 'playAction');
    thing.notifyDead();
    passSeconds(0.1);
    expect(act).not.toHaveBeenCalled();
  });

  it('an entity that revives before its death is shown doesn’t play it', async () => {
    const thing = await live();
    thing.notifyDead(0.2);
    thing.notifyRelive();
    // The recorded second is longer than the delay of 0.2, so a death that was still pending would
    // show up here as `DIE`.
    expect(recordActions(thing, 1)).toBe(STAND);
  });
});
