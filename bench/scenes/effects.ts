/*
 * Keeps a steady load of skill effects, buffs and trails on top of the fight of 40, once through
 * the game's own effect code and once with bare skeletons. Both versions walk through the fighters
 * with a counter and take the same pairs at the start: bolts first, then beams, then effects on
 * the ground. Bolts are replaced as they land, while ground effects are renewed at a fixed
 * interval. Changes to counts, order or timing have to be made on both sides, or the comparison no
 * longer holds.
 */
import type { Container } from 'pixi.js';
import { BuffManager } from '../../src/combat/buffs/buff-manager';
import type { EffectRequest } from '../../src/combat/effects/effect-request';
import { type EffectKind, type EffectList, showEffect } from '../../src/combat/effects/kinds';
import type { SkillDataRow } from '../../src/combat/skills/skill-table';
import { SkillTrailEffect } from '../../src/combat/trails/skill-trail-effect';
import { BUFFTAG, DIR } from '../../src/core/constants/codes';
import { NET_ATT } from '../../src/core/record/net-att';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import type { Point } from '../../src/world/geometry/thing-utils';
import type { BuffRow } from '../../src/world/things/tables';
import type { Thing } from '../../src/world/things/thing';
import type { Scene, Show } from '../scene';
import { attackSkill, FIGHTER_COUNT, fighterPosition, modelPath, openBareFight, openFight } from './fights';
import { countRedrawing } from './idle';
import { createSpine, loadModels } from './walkers';

/** Number of effects of each kind that exist at the same time. */
const BOLTS = 10;
const GROUNDS = 5;
const BEAMS = 5;
const TRAILS = 3;
/**
 * Ghosts for each trail in the bare version: 3 trails make 9 skeletons.
 */
const GHOSTS = 3;
/** Milliseconds that beams and effects on the ground last. */
const EFFECT_MS = 3000;
/**
 * 3000 milliseconds make 180 frames at 60 frames a second.
 */
const EFFECT_FRAMES = (EFFECT_MS / 1000) * 60;
/** Pixels that a projectile flies in a frame. */
const BOLT_SPEED = 20;

const BOLT = 'bolt_frost';
const GROUND = 'circle_frost';
const BEAM = 'ray_sun';
const GLOW = 'drift_sun';
const TIP = 'kongzhidian';

/**
 * Has its own ids, because it shares the skill table with attackSkill.
 */
const spell = { ...attackSkill, realId: '20001001', id: 20001, duration: EFFECT_MS } as SkillDataRow;
const glow: Partial<BuffRow> = {
  id: 'glow',
  lastTime: -1,
  pars: Object.values(BUFFTAG).map((tag) => Number(tag === BUFFTAG.EFFECT)),
  pars_0: [],
  buffEffect: [[GLOW, '0', '9', '2', '1']],
  hitEffect: [],
  removeEffect: [],
  buffAct: [],
  removeAct: [],
  addedMagic: [],
};

/** Indexes of the fighters with a trail. Only players can have one. */
const fightersWithTrail = Array.from({ length: TRAILS }, (_, i) => i * 2);
/**
 * Needs an even index, where modelPath returns a player; a monster's path would keep its folder.
 */
const ghostOf = (index: number): string => `effect/${modelPath(index).replace('player/', '')}_yc`;
/** Returns the index of a fighter on the other side of the field. */
const opponentAcross = (index: number): number => (index * 7 + 19) % FIGHTER_COUNT;

export const loadEffects = (): Promise<unknown> =>
  loadModels([...[BOLT, GROUND, BEAM, GLOW].map((name) => `effect/${name}`), ...fightersWithTrail.map(ghostOf)]);

export function openFightWithEffects(): Show {
  const fight = openFight();
  const { fighters } = fight;
  // Replaces the table that openFight has just set, so attackSkill must be listed again for the
  // ordinary attacks.
  setTable(DataFileName.SkillData, [attackSkill, spell]);
  setTable(DataFileName.BuffData, [glow]);
  for (const [i, thing] of fighters.entries()) {
    const buff = { tId: 'glow', type: 0, uuid: '', layer: 1, letfTime: -1, releaserId: thing.id, skillUUID: '' };
    // Odd indexes are the monsters, so twenty fighters glow. The bare version picks the same ones
    // with i * 2 + 1.
    if (i % 2) BuffManager.updateBuff({ id: thing.id, buffs: [buff] });
  }
  for (const i of fightersWithTrail) SkillTrailEffect.playEff(fighters[i]!.id);

  const open = { seeker: 0, beam: 0 };
  let next = 0;
  const cast = (kind: EffectKind, list: EffectList, onEnd?: () => void) => {
    const index = next++ % FIGHTER_COUNT;
    // Steps of 7 plus 19 lead from 0 to 19 and from 1 to 26. Even always meets odd, so a player is
    // paired with a monster and nobody with himself.
    const [thing, to] = [fighters[index]!, fighters[opponentAcross(index)]!] as [Thing, Thing];
    // Every attack resets the casting time.
    thing.getData().setValue(NET_ATT.net_castingTime, EFFECT_MS);
    const request: EffectRequest = {
      skillCfg: spell,
      thing,
      attackThing: thing,
      dir: DIR.DIR_RIGHT,
      target: to,
      targetX: to.node.x,
      targetY: to.node.y,
      actors: [],
      isArena: false,
    };
    showEffect(kind, { request, thing, list, dir: DIR.DIR_RIGHT, to, onEnd });
  };
  // Tops up one kind to its limit. The counter rises before the cast and falls in onEnd, so an
  // ended effect is replaced at the next frame; one that never reports its end would keep its
  // place.
  const fill = (kind: keyof typeof open, most: number, list: EffectList) => {
    while (open[kind] < most) {
      open[kind]++;
      cast(kind, list, () => open[kind]--);
    }
  };
  return {
    ...fight,
    frame(index) {
      fill('seeker', BOLTS, [[BOLT, '0', '9', '1', '1']]);
      fill('beam', BEAMS, [[BEAM, '0', '9', '1', '1']]);
      // Effects on the ground aren't counted. Five are cast at frames 0, 180, 360 and so on,
      // relying on the spell's duration to remove the previous ones.
      if (index % EFFECT_FRAMES === 0) for (let i = 0; i < GROUNDS; i++) cast('area', [[GROUND, '0', '-1', '2', '1']]);
      fight.frame(index);
    },
  };
}

/** Adds the same models. They are created as often as in the game's version. */
function addBareEffects(world: Container): (index: number) => void {
  const put = (path: string, { x, y }: Point, animation = 'animation') => {
    const figure = world.addChild(createSpine(path, animation));
    figure.position.set(x, y);
    // The world sorts its children by zIndex, so figures lower on the screen cover those above.
    figure.zIndex = y;
    return figure;
  };
  const still = [
    ...Array.from({ length: FIGHTER_COUNT / 2 }, (_, i) => put(`effect/${GLOW}`, fighterPosition(i * 2 + 1))),
    ...fightersWithTrail.flatMap((i) =>
      Array.from({ length: GHOSTS }, () => put(ghostOf(i), fighterPosition(i), 'idle')),
    ),
  ];
  let next = 0;
  const between = () => {
    const index = next++ % FIGHTER_COUNT;
    return [fighterPosition(index), fighterPosition(opponentAcross(index))] as const;
  };
  const makeBolt = () => {
    const [from, to] = between();
    return { figure: put(`effect/${BOLT}`, from), from, to, way: 0 };
  };
  const makeBeam = () => {
    const [from, to] = between();
    const figure = put(`effect/${BEAM}`, from);
    figure.rotation = Math.atan2(to.y - from.y, to.x - from.x);
    // The beam is turned towards its target, and its tip bone is later moved out by the distance.
    // Offsets of 300 and 400 give a length of 500.
    return { figure, tip: figure.skeleton.findBone(TIP)!, length: Math.hypot(to.x - from.x, to.y - from.y) };
  };
  const makeGround = () => put(`effect/${GROUND}`, between()[0]);
  // These three lines draw from one counter, so their order decides the pairs: bolts get 0 to 9,
  // beams 10 to 14, grounds 15 to 19.
  const bolts = Array.from({ length: BOLTS }, makeBolt);
  let beams = Array.from({ length: BEAMS }, makeBeam);
  let grounds = Array.from({ length: GROUNDS }, makeGround);
  return (index) => {
    // Frame 0 is left out because the first beams and grounds have only just been created.
    if (index && index % EFFECT_FRAMES === 0) {
      for (const figure of [...grounds, ...beams.map((beam) => beam.figure)]) figure.destroy();
      beams = beams.map(makeBeam);
      grounds = grounds.map(makeGround);
    }
    for (const [i, bolt] of bolts.entries()) {
      const { figure, from, to } = bolt;
      bolt.way += BOLT_SPEED;
      // The share of the way flown: over 400 pixels a bolt gains 0.05 a frame and lands after 20
      // frames.
      const part = bolt.way / Math.hypot(to.x - from.x, to.y - from.y);
      figure.position.set(from.x + (to.x - from.x) * part, from.y + (to.y - from.y) * part);
      if (part < 1) continue;
      figure.destroy();
      // Takes the same slot, so the number of bolts stays constant. The new one starts moving in
      // the next frame.
      bolts[i] = makeBolt();
    }
    // Set before the updates below, which compute the bones' positions from it.
    for (const { tip, length } of beams) tip.pose.x = length;
    // Gathered anew in each frame, since bolts, beams and grounds may just have been replaced and
    // destroyed figures mustn't be updated.
    for (const figure of [
      ...still,
      ...grounds,
      ...bolts.map((bolt) => bolt.figure),
      ...beams.map((beam) => beam.figure),
    ])
      figure.update(1 / 60);
  };
}

/** The fight of 40 with all kinds of effects that skills can add. */
export const fightWithEffects: Scene = {
  name: 'fight with effects',
  limit: 1.5,
  ours: openFightWithEffects,
  // openBareFight calls addBareEffects once with its world, then runs the returned function in
  // each frame before its own attacks.
  bare: () => openBareFight(addBareEffects),
  counts: countRedrawing,
};
