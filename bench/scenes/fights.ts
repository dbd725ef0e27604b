import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { type BitmapText, Container } from 'pixi.js';
import { FightControl } from '../../src/combat/casting/fight-control';
import { SkillNetworkManager } from '../../src/combat/casting/skill-network-manager';
import { numberStyleFor, numberText } from '../../src/combat/numbers/fonts';
import { SkillManager } from '../../src/combat/skills/skill-manager';
import type { SkillDataRow } from '../../src/combat/skills/skill-table';
import { SkillType, ThingType } from '../../src/core/constants/codes';
import { TextureCache } from '../../src/core/content/texture-cache';
import { GlobalConfig } from '../../src/core/global-config';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame } from '../../src/engine/game';
import type { Thing } from '../../src/world/things/thing';
import { copyPictures, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { countRedrawing } from './idle';
import { createAttributes, createSpine, loadModels, openEmptyWorld, PLAYERS, startOf } from './walkers';

export const FIGHTER_COUNT = 40;
/** Frames between two attacks of a fighter: 1.5 seconds. */
const ATTACK_FRAMES = 90;
const SWING_MS = 260;
const OPPONENT_DISTANCE = 60;
/** Seconds in which one animation blends into the next. */
const BLEND_SECONDS = 0.1;
const HIT_EFFECT = 'slash_sun';
const MONSTERS = ['wolf', 'boar', 'ogre', 'sprout'];
const ATTACK_ID = '10000001';

export const attackSkill: Partial<SkillDataRow> = {
  realId: ATTACK_ID,
  id: 10000,
  lv: 1,
  skillType: SkillType.NORMAL_ATK,
  mainAttrScope: 'T1',
  mainAttrScopePars: [],
  needTarget: 1,
  distance: 12,
  releaseCon: [],
  releaseConPars: [],
  expend: [],
  delayHp: SWING_MS,
  action: ['one_handed'],
  sound: [],
  selfEffect: [],
  hitEffect: [[HIT_EFFECT, '0', '9', '2', '0']],
  bulletEffect: [],
  areaEffect: [],
  effectOrder: [],
  effectType: [],
  vocation: ['-1'],
};

/** Returns the model of a fighter. Players and monsters alternate. */
export const modelPath = (index: number): string =>
  index % 2
    ? `monster/${MONSTERS[(index >> 1) % MONSTERS.length]}`
    : `player/${PLAYERS[(index >> 1) % PLAYERS.length]}`;

export const fighterPosition = (index: number) => {
  const { x, y } = startOf(index - (index % 2), FIGHTER_COUNT);
  return { x: x + (index % 2) * OPPONENT_DISTANCE, y: y * 1.6 - 60 };
};

/** Positions and opponents of the fighters. */
export interface Field {
  count: number;
  pathOf: (index: number) => string;
  placeOf: typeof fighterPosition;
  foeOf: (index: number) => number;
  /** Whether other players see the effects of this fighter's attacks. */
  isSeen: (index: number) => boolean;
}

const duels: Field = {
  count: FIGHTER_COUNT,
  pathOf: modelPath,
  placeOf: fighterPosition,
  foeOf: (index) => index ^ 1,
  isSeen: () => true,
};

const isAttackFrame = (index: number, frame: number, count: number): boolean =>
  frame % ATTACK_FRAMES === Math.floor((index * ATTACK_FRAMES) / count);

export async function loadFights(): Promise<void> {
  await loadModels([...MONSTERS.map((name) => `monster/${name}`), `effect/${HIT_EFFECT}`]);
  // Loads the weapons in advance. Otherwise they would arrive in the middle of a fight.
  const see = (name: string) =>
    new Promise<unknown>((done) => TextureCache.getInstance().loadRemoteTexture(`images/weapon/${name}.png`, done));
  await Promise.all(['sword1', 'round1', 'gong1'].map(see));
}

/** Attacks, by the same message as from the server. */
function attack(by: Thing, on: Thing): void {
  // The health is reset each time, so that nobody dies or is healed.
  on.getData().setValue(NET_ATT.net_currHp, 100);
  const actor = { id: on.id, status: 1, attackResult: 0, dispX: 0, dispY: 0, monsterExp: 0, death: 0 };
  SkillNetworkManager.getInstance().useSkillResp({
    id: by.id,
    skillId: ATTACK_ID,
    castingTime: 0,
    startSing: -1,
    source: 0,
    targetId: on.id,
    dir: by.node.x < on.node.x ? 2 : 6,
    targetX: on.node.x,
    targetY: on.node.y,
    releaseX: by.node.x,
    releaseY: by.node.y,
    actors: [{ ...actor, curHp: 93 }],
  });
}

/**
 * Opens a fight, by default of twenty players and twenty monsters. The first fighter is the player's own character, in
 * auto-battle.
 */
export function openFight({ count, pathOf, placeOf, foeOf } = duels): Show & { fighters: readonly Thing[] } {
  setTable(DataFileName.SkillData, [attackSkill]);
  const { around, set } = openEmptyWorld();
  const { playerData } = GlobalData;
  const targetId = `walker${foeOf(0)}`;
  Object.assign(playerData, { id: 'walker0', curMapId: 'meadow', targetId, isAutoFighting: true });
  const fighters = Array.from({ length: count }, (_, i) => {
    const bag = createAttributes(i, pathOf(i));
    if (!i) bag.setValue(NET_ATT.net_type, ThingType.THING_SELF);
    const thing = set.add(bag) as Thing;
    const { x, y } = placeOf(i);
    thing.setPositionByMove(x, y);
    // Shows the health bar for a while after the fighter was selected, as in any fight.
    thing.mHead?.doSelected(true);
    if (thing.id !== targetId) thing.mHead?.doSelected(false);
    return thing;
  });
  GlobalData.player = fighters[0]!;
  SkillManager.getInstance().setSkills([{ id: '10000', lv: 1, exp: 0, type: 1, releaseNum: 1, cdLeft: 0 }]);
  FightControl.getInstance();
  GlobalConfig.IS_IN_GAME = true;
  return {
    fighters,
    frame(index) {
      for (const [i, thing] of fighters.entries())
        if (isAttackFrame(i, index, count)) attack(thing, fighters[foeOf(i)]!);
      drawFrame(1 / 60);
    },
    end() {
      GlobalConfig.IS_IN_GAME = playerData.isAutoFighting = false;
      GlobalData.player = null;
      around.destroy();
    },
  };
}

/**
 * Records what doesn't change during the fight: the ground, the name plates, and the gear and animations of each
 * fighter.
 */
function recordFight(sharedFight: Field) {
  const ground = copyPictures();
  const { fighters, end } = openFight(sharedFight);
  drawFrame(0);
  const plates = copyPictures(fighters[0]!.home.scene.headNode);
  const bodies = fighters.map(({ spineComp: { node } }) => node.children.find((child) => child instanceof Spine)!);
  const doing = () => bodies.map(({ state }) => state.tracks[0]?.animation?.name);
  const stands = doing();
  for (const [i, thing] of fighters.entries()) attack(thing, fighters[sharedFight.foeOf(i)]!);
  const swings = doing();
  const worn = bodies.map(({ skeleton }) => skeleton.skin!);
  end();
  // These don't move, so PixiJS needn't prepare them again in each frame.
  ground.isRenderGroup = plates.isRenderGroup = true;
  return {
    ground,
    plates,
    fighters: worn.map((skin, i) => ({ skin, stand: stands[i]!, swing: swings[i] ?? stands[i]! })),
  };
}

/**
 * Draws the same pictures. Each attack creates, moves and destroys a skeleton and a number. `more` can add something.
 */
export function openBareFight(more?: (world: Container) => (index: number) => void, field = duels): Show {
  const { ground, plates, fighters } = recordFight(field);
  const { count, pathOf, placeOf, isSeen } = field;
  const world = new Container({ sortableChildren: true });
  const figures = fighters.map(({ skin, stand }, i) => {
    const figure = createSpine(pathOf(i), stand);
    const { x, y } = placeOf(i);
    figure.state.data.defaultMix = BLEND_SECONDS;
    figure.skeleton.setSkin(skin);
    figure.position.set(x, y);
    figure.zIndex = y;
    world.addChild(figure);
    return figure;
  });
  const blows = new Set<{ effect: Spine; number: BitmapText; frames: number }>();
  const moveMore = more?.(world);
  return repeatDrawing(new Container({ children: [ground, world, plates] }), (index) => {
    moveMore?.(index);
    for (const [i, { x, y, state }] of figures.entries()) {
      if (!isAttackFrame(i, index, count)) continue;
      const { swing, stand } = fighters[i]!;
      state.setAnimation(0, swing);
      state.addAnimation(0, stand, true);
      if (!isSeen(i)) continue;
      const effect = createSpine(`effect/${HIT_EFFECT}`, 'animation');
      const number = numberText(numberStyleFor(0, '-7'));
      number.text = '-7';
      effect.position.set(x, y);
      number.position.set(x, y - 60);
      world.addChild(effect, number);
      blows.add({ effect, number, frames: 0 });
    }
    for (const blow of blows) {
      const { effect, number } = blow;
      if (!effect.destroyed) {
        effect.update(1 / 60);
        if (effect.state.tracks[0]!.isComplete()) effect.destroy();
      }
      number.y--;
      if (++blow.frames < 45) continue;
      number.destroy();
      blows.delete(blow);
    }
    for (const figure of figures) figure.update(1 / 60);
  });
}

export const fightOf40: Scene = {
  name: 'fight of 40',
  limit: 1.4,
  ours: openFight,
  bare: () => openBareFight(),
  counts: countRedrawing,
};

let field: ReturnType<typeof openFight> | undefined;

/** Lets everybody attack once, and waits until all effects have ended. */
export function attackWithAll(): void {
  field ??= openFight();
  for (const [i, thing] of field.fighters.entries()) attack(thing, field.fighters[i ^ 1]!);
  for (let i = 0; i < ATTACK_FRAMES; i++) drawFrame(1 / 60);
}
