import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { type BitmapText, Container } from 'pixi.js';
import { FightControl } from '../../src/combat/casting/fight-control';
import { SkillNetworkManager } from '../../src/combat/casting/skill-network-manager';
import { numberLook, numberText } from '../../src/combat/numbers/fonts';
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
import type { Scene, Show } from '../scene';
import { bareShow, bareTwin } from '../twin';
import { redone } from './idle';
import { bagOf, bareFigure, homeOf, loadModels, openMeadow, PLAYERS } from './walkers';

export const COUNT = 40;
/** Frames between two blows of somebody: 1.5 seconds. */
const BEAT = 90;
const SWING = 260;
const REACH = 60;
/** Seconds in which one animation passes into the next. */
const BLEND = 0.1;
const EFFECT = 'slash_sun';
const MONSTERS = ['wolf', 'boar', 'ogre', 'sprout'];
const BLOW = '10000001';

export const blow: Partial<SkillDataRow> = {
  realId: BLOW,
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
  delayHp: SWING,
  action: ['one_handed'],
  sound: [],
  selfEffect: [],
  hitEffect: [[EFFECT, '0', '9', '2', '0']],
  bulletEffect: [],
  areaEffect: [],
  effectOrder: [],
  effectType: [],
  vocation: ['-1'],
};

/** A player and a monster beside each other, again and again. */
export const pathOf = (index: number): string =>
  index % 2
    ? `monster/${MONSTERS[(index >> 1) % MONSTERS.length]}`
    : `player/${PLAYERS[(index >> 1) % PLAYERS.length]}`;

export const placeOf = (index: number) => {
  const { x, y } = homeOf(index - (index % 2), COUNT);
  return { x: x + (index % 2) * REACH, y: y * 1.6 - 60 };
};

/** Who fights whom, and where. */
export interface Field {
  count: number;
  pathOf: (index: number) => string;
  placeOf: typeof placeOf;
  foeOf: (index: number) => number;
  /** Whether others see what his blows do. */
  isSeen: (index: number) => boolean;
}

const duels: Field = { count: COUNT, pathOf, placeOf, foeOf: (index) => index ^ 1, isSeen: () => true };

const isTurnOf = (index: number, frame: number, count: number): boolean =>
  frame % BEAT === Math.floor((index * BEAT) / count);

export async function loadFights(): Promise<void> {
  await loadModels([...MONSTERS.map((name) => `monster/${name}`), `effect/${EFFECT}`]);
  // Or they would come in the middle of a fight.
  const see = (name: string) =>
    new Promise<unknown>((done) => TextureCache.getInstance().loadRemoteTexture(`images/weapon/${name}.png`, done));
  await Promise.all(['sword1', 'round1', 'gong1'].map(see));
}

/** As the server tells of it. */
function strike(by: Thing, on: Thing): void {
  // Nobody falls, and nobody is healed.
  on.getData().setValue(NET_ATT.net_currHp, 100);
  const actor = { id: on.id, status: 1, attackResult: 0, dispX: 0, dispY: 0, monsterExp: 0, death: 0 };
  SkillNetworkManager.getInstance().useSkillResp({
    id: by.id,
    skillId: BLOW,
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

/** Mostly twenty players and twenty monsters; the first is the player's own character, who fights by himself. */
export function openFight({ count, pathOf, placeOf, foeOf } = duels): Show & { fighters: readonly Thing[] } {
  setTable(DataFileName.SkillData, [blow]);
  const { around, set } = openMeadow();
  const { playerData } = GlobalData;
  const targetId = `walker${foeOf(0)}`;
  Object.assign(playerData, { id: 'walker0', curMapId: 'meadow', targetId, isAutoFighting: true });
  const fighters = Array.from({ length: count }, (_, i) => {
    const bag = bagOf(i, pathOf(i));
    if (!i) bag.setValue(NET_ATT.net_type, ThingType.THING_SELF);
    const thing = set.add(bag) as Thing;
    const { x, y } = placeOf(i);
    thing.setPositionByMove(x, y);
    // For a while after that its health still shows, as in any fight.
    thing.mHead?.doSelected(true);
    if (thing.id !== targetId) thing.mHead?.doSelected(false);
    return thing;
  });
  GlobalData.player = fighters[0]!;
  SkillManager.getInstance().learnAll([{ id: '10000', lv: 1, exp: 0, type: 1, releaseNum: 1, cdLeft: 0 }]);
  FightControl.getInstance();
  GlobalConfig.IS_IN_GAME = true;
  return {
    fighters,
    frame(index) {
      for (const [i, thing] of fighters.entries()) if (isTurnOf(i, index, count)) strike(thing, fighters[foeOf(i)]!);
      drawFrame(1 / 60);
    },
    end() {
      GlobalConfig.IS_IN_GAME = playerData.isAutoFighting = false;
      GlobalData.player = null;
      around.destroy();
    },
  };
}

/** What is seen of a fight besides blows: the ground, plates, and what each fighter wears and does. */
function noteFight(field: Field) {
  const ground = bareTwin();
  const { fighters, end } = openFight(field);
  drawFrame(0);
  const plates = bareTwin(fighters[0]!.home.scene.headNode);
  const bodies = fighters.map(({ spineComp: { node } }) => node.children.find((child) => child instanceof Spine)!);
  const doing = () => bodies.map(({ state }) => state.tracks[0]?.animation?.name);
  const stands = doing();
  for (const [i, thing] of fighters.entries()) strike(thing, fighters[field.foeOf(i)]!);
  const swings = doing();
  const worn = bodies.map(({ skeleton }) => skeleton.skin!);
  end();
  // Nothing moves there: PixiJS needn't prepare it again.
  ground.isRenderGroup = plates.isRenderGroup = true;
  return {
    ground,
    plates,
    fighters: worn.map((skin, i) => ({ skin, stand: stands[i]!, swing: swings[i] ?? stands[i]! })),
  };
}

/** The same pictures; a blow is one more skeleton and a number, made, moved and destroyed. `more` adds to them. */
export function openBareFight(more?: (world: Container) => (index: number) => void, field = duels): Show {
  const { ground, plates, fighters } = noteFight(field);
  const { count, pathOf, placeOf, isSeen } = field;
  const world = new Container({ sortableChildren: true });
  const figures = fighters.map(({ skin, stand }, i) => {
    const figure = bareFigure(pathOf(i), stand);
    const { x, y } = placeOf(i);
    figure.state.data.defaultMix = BLEND;
    figure.skeleton.setSkin(skin);
    figure.position.set(x, y);
    figure.zIndex = y;
    world.addChild(figure);
    return figure;
  });
  const blows = new Set<{ effect: Spine; number: BitmapText; frames: number }>();
  const moveMore = more?.(world);
  return bareShow(new Container({ children: [ground, world, plates] }), (index) => {
    moveMore?.(index);
    for (const [i, { x, y, state }] of figures.entries()) {
      if (!isTurnOf(i, index, count)) continue;
      const { swing, stand } = fighters[i]!;
      state.setAnimation(0, swing);
      state.addAnimation(0, stand, true);
      if (!isSeen(i)) continue;
      const effect = bareFigure(`effect/${EFFECT}`, 'animation');
      const number = numberText(numberLook(0, '-7'));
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
  counts: redone,
};

let field: ReturnType<typeof openFight> | undefined;

/** Everybody strikes once, and it is over. */
export function strikeAll(): void {
  field ??= openFight();
  for (const [i, thing] of field.fighters.entries()) strike(thing, field.fighters[i ^ 1]!);
  for (let i = 0; i < BEAT; i++) drawFrame(1 / 60);
}
