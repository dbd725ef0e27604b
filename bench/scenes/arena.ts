import '../../src/net/schemas';
import { Spine } from '@esotericsoftware/spine-pixi-v8';
import { BitmapText, Container } from 'pixi.js';
import '../../sandbox/tables/role-creation';
import '../../sandbox/tables/skills';
import { tables } from '../../sandbox/tables/tables';
import type { SkillDataRow } from '../../src/combat/skills/skill-table';
import { ConfigManager } from '../../src/core/tables/config-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { step } from '../../src/engine/frame';
import { drawFrame, stage } from '../../src/engine/game';
import { ArenaBattleView } from '../../src/pvp/fights/arena-battle-view';
import { ArenaPkManager } from '../../src/pvp/fights/arena-pk-manager';
import type { Entrant } from '../../src/pvp/fights/entrants';
import { sampleTeams } from '../../src/pvp/fights/sample-fighters';
import { sampleLog } from '../../src/pvp/fights/sample-log';
import { MainScene } from '../../src/world/scene/main-scene';
import { copyPictures, figureMaker, pairBars, repeatDrawing } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { loadModels } from './walkers';

/** Milliseconds from the beginning of the fight to the first hits. */
const PRELUDE_MS = 1400;
/** More frames than the benchmark ever draws. */
const FRAMES = 110;

/** Skills without sounds, as those would be downloaded whenever they are played. */
const rows = (tables.get(DataFileName.SkillData) as readonly SkillDataRow[]).map((row) => ({ ...row, sound: [] }));

export function loadArena(): Promise<unknown> {
  setTable(DataFileName.CreatePlayerData, tables.get(DataFileName.CreatePlayerData)!);
  const figures = sampleTeams()
    .flat()
    .map(({ vocation, playerInfo }) => ConfigManager.getPlayerSpineRes(playerInfo!.playerMsg!.race, vocation)!);
  return loadModels(figures);
}

/** Opens a fight of three against three, after the first hits. */
function openArenaFight(): Show & { view: ArenaBattleView } {
  setTable(DataFileName.SkillData, rows);
  const teams = sampleTeams();
  const sides = teams.map((fighters): Entrant => ({ rank: 1, score: 1000, isRobot: false, fighters }));
  Object.assign(ArenaPkManager.getInstance(), { sides, log: sampleLog(teams) });
  const view = new ArenaBattleView();
  // The map would load during the measurement, and only in this version.
  view.scene.map.open = () => {};
  stage.addChild(view.node);
  view.refresh();
  while (view.state.time < PRELUDE_MS) step(1 / 30);
  // Hides the world behind the fight, as the main screen does in the game.
  const { node: world } = MainScene.instance!;
  world.renderable = false;
  const end = () => {
    view.destroy();
    world.renderable = true;
  };
  return { view, frame: () => drawFrame(1 / 60), end };
}

/** A skeleton or a text that is seen for some frames: its position and animation in each of them. */
interface Actor {
  make: () => Spine | BitmapText;
  from: number;
  places: { x: number; y: number; act?: string }[];
}

const isActor = (node: Container): node is Spine | BitmapText => node instanceof Spine || node instanceof BitmapText;

function* findVisible<One extends Container>(
  node: Container,
  isWanted: (node: Container) => node is One,
): Generator<One> {
  if (!node.visible) return;
  if (isWanted(node)) yield node;
  else for (const child of node.children) yield* findVisible(child, isWanted);
}

function makerOf(seen: Spine | BitmapText): Actor['make'] {
  const { a: size } = seen.getGlobalTransform();
  if (seen instanceof BitmapText) {
    const { text, style } = seen;
    return () => new BitmapText({ text, style, anchor: 0.5, scale: size });
  }
  const makeFigure = figureMaker(seen);
  return () => {
    const figure = makeFigure();
    figure.scale.set(size, Math.abs(size));
    return figure;
  };
}

function recordFight() {
  const show = openArenaFight();
  const { scene } = show.view;
  const plates = copyPictures(scene.headNode);
  scene.headNode.visible = false;
  const panels = copyPictures(show.view.node);
  const bars = pairBars(show.view.node, panels);
  scene.headNode.visible = true;
  // Plates and panels lie over the figures and hardly change, so they are drawn as separate groups.
  panels.isRenderGroup = plates.isRenderGroup = true;
  const actors = new Map<object, Actor>();
  for (let frame = 0; frame < FRAMES; frame++) {
    show.frame(frame);
    for (const { bar, widths } of bars) widths[frame] = bar.width;
    for (const layer of [scene.mapEffectNode, scene.thingNode, scene.effectNode, scene.topNode]) {
      for (const one of findVisible(layer, isActor)) {
        const actor = actors.get(one) ?? { make: makerOf(one), from: frame, places: [] };
        const { tx: x, ty: y } = one.getGlobalTransform();
        const act = one instanceof Spine ? one.state.tracks[0]?.animation?.name : undefined;
        actor.places[frame - actor.from] = { x, y, act };
        actors.set(one, actor);
      }
    }
  }
  show.end();
  return { plates, panels, bars, actors: [...actors.values()] };
}

/** Draws the same pictures. Each one is created when it appears. */
function openBareFight(): Show {
  const { plates, panels, bars, actors } = recordFight();
  const [figures, numbers] = [new Container({ isRenderGroup: true }), new Container({ isRenderGroup: true })];
  const shown = new Map<Actor, Spine | BitmapText>();
  let frame = 0;
  return repeatDrawing(new Container({ children: [figures, plates, numbers, panels] }), () => {
    for (const { copy, widths } of bars) if (copy.width !== widths[frame]) copy.width = widths[frame]!;
    for (const actor of actors) {
      const place = actor.places[frame - actor.from];
      const before = shown.get(actor);
      if (!place) {
        before?.destroy();
        shown.delete(actor);
        continue;
      }
      const one = before ?? actor.make();
      if (!before) (one instanceof Spine ? figures : numbers).addChild(one);
      shown.set(actor, one);
      one.position.set(place.x, place.y);
      if (!(one instanceof Spine)) continue;
      if (place.act && one.state.tracks[0]?.animation?.name !== place.act) one.state.setAnimation(0, place.act, true);
      one.update(1 / 60);
    }
    frame++;
  });
}

/** A recorded fight of two teams. */
export const arena: Scene = { name: 'arena', limit: 1.5, ours: openArenaFight, bare: openBareFight };
