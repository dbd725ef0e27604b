import { create } from '@bufbuild/protobuf';
import type { Container } from 'pixi.js';
import { CopyMapMonsterSchema, TeamFuBenPlayerSchema } from '../../proto/generated/index';
import { MonsterSkillType, warnings } from '../../src/combat/ground/monster-shapes';
import { SkillBossYuJingEffect } from '../../src/combat/ground/skill-boss-yu-jing-effect';
import { EventCenter } from '../../src/core/events/event-center';
import { GlobalData } from '../../src/core/record/global-data';
import { NET_ATT } from '../../src/core/record/net-att';
import { SetManager } from '../../src/core/set-manager';
import { DataFileName } from '../../src/core/tables/data-file-name';
import { setTable } from '../../src/core/tables/testing';
import { drawFrame, stage } from '../../src/engine/game';
import { MsgId } from '../../src/net/message-proto';
import { messages } from '../../src/net/messages';
import { RaidRoster } from '../../src/team/raids/run/raid-roster';
import { TeamMapFubenView } from '../../src/team/raids/run/team-map-fuben-view';
import type { Point } from '../../src/world/geometry/thing-utils';
import type { Scene, Show } from '../scene';
import { bareTwin } from '../twin';
import { type Field, openBareFight, openFight } from './fights';
import { bareFigure, loadModels, PLAYERS } from './walkers';

const MAP = 'f4101';
const RAIDERS = 30;
const TEAM = 5;
const BOSS = 'great_ogre';
const MIDDLE: Point = { x: 400, y: 640 };
/** Frames between two looks at the roster, in which some are hurt and others healed. */
const NEWS = 15;
/** Milliseconds that a warning lasts. */
const LASTS = 2000;
const LASTS_FRAMES = (LASTS / 1000) * 60;

const shapes = [
  { shape: MonsterSkillType.ROUND, at: { x: 250, y: 780 }, size: { x: 15, y: 15 } },
  { shape: MonsterSkillType.TOGETHER, at: MIDDLE, size: { x: 26, y: 26 } },
  { shape: MonsterSkillType.RECTANGE, at: MIDDLE, size: { x: 40, y: 8 } },
];

/** Rings of raiders round their boss. */
const field: Field = {
  count: RAIDERS + 1,
  pathOf: (index) => (index === RAIDERS ? `monster/${BOSS}` : `player/${PLAYERS[index % PLAYERS.length]}`),
  placeOf(index) {
    if (index === RAIDERS) return MIDDLE;
    const far = 150 + (index % 3) * 70;
    const angle = (index / RAIDERS) * 2 * Math.PI;
    return { x: MIDDLE.x + Math.cos(angle) * far, y: MIDDLE.y + Math.sin(angle) * far };
  },
  foeOf: (index) => (index === RAIDERS ? 1 : RAIDERS),
  isSeen: (index) => index < TEAM || index === RAIDERS,
};

export const loadRaid = (): Promise<unknown> => loadModels([`monster/${BOSS}`]);

function tellTeams(): void {
  const players = Array.from({ length: RAIDERS / TEAM }, (_, team) => ({
    iszhuzhan: Number(team === 5),
    teamGroup: Array.from({ length: TEAM }, (_, i) => ({
      id: `walker${team * TEAM + i}`,
      name: `${i}`,
      vocation: 1 + i,
    })),
  }));
  const roster = create(TeamFuBenPlayerSchema, { players, leaderId: 'walker0' });
  messages.deliver(MsgId.S2C_330, roster);
  EventCenter.instance.emit(MsgId.S2C_330, 0, roster);
}

function openRaid(): Show & { view: TeamMapFubenView } {
  setTable(DataFileName.FubenConfig, [{ id: MAP, mainType: 1, boss: [BOSS] }]);
  setTable(DataFileName.MonsterData, [{ id: BOSS, name: BOSS, monsteHead: '', mainType: 10004 }]);
  const fight = openFight(field);
  const { fighters } = fight;
  const boss = fighters[RAIDERS]!;
  boss.getData().setValue(NET_ATT.net_template_id, BOSS);
  GlobalData.playerData.curMapId = MAP;
  const view = new TeamMapFubenView();
  stage.addChild(view.node);
  view.refresh();
  // Both sides are seen from as near.
  SetManager.setSceneZoom(1);
  const run = create(CopyMapMonsterSchema, { bossInfo: [{ tId: BOSS, death: 0 }], leftime: 900_000 });
  EventCenter.instance.emit(MsgId.S2C_321, 0, run);
  tellTeams();
  view.node.find('roleTeamLayout')!.getComponent(RaidRoster)!.headStatus = true;
  return {
    ...fight,
    view,
    frame(index) {
      if (index % LASTS_FRAMES === 0)
        for (const { shape, at, size } of shapes)
          SkillBossYuJingEffect.play(boss.id, shape, at.x, at.y, 2, 0, size, LASTS);
      if (index % NEWS === 0)
        for (let i = (index / NEWS) % 4; i < RAIDERS; i += 4)
          fighters[i]!.getData().setValue(NET_ATT.net_currHp, 20 + ((index + i * 7) % 80));
      fight.frame(index);
    },
    end() {
      view.destroy();
      GlobalData.playerData.curMapId = 'meadow';
      fight.end();
    },
  };
}

/** The same pictures over the world, and the same warnings, made anew as often. */
function addBareRaid(world: Container): (index: number) => void {
  const show = openRaid();
  drawFrame(0);
  const roster = world.addChild(bareTwin(show.view.node));
  show.end();
  Object.assign(roster, { zIndex: 10_000, isRenderGroup: true });
  let lying: ReturnType<typeof bareFigure>[] = [];
  return (index) => {
    if (index % LASTS_FRAMES === 0) {
      for (const figure of lying) figure.destroy();
      lying = shapes.map(({ shape, at }) => {
        const figure = world.addChild(bareFigure(`effect/${warnings[shape]!.effectId}`, 'animation'));
        figure.position.copyFrom(at);
        return figure;
      });
    }
    for (const figure of lying) figure.update(1 / 60);
  };
}

/** Thirty before one boss, who takes aim, with all of them in the roster. */
export const raid: Scene = {
  name: 'raid',
  limit: 1.5,
  ours: openRaid,
  bare: () => openBareFight(addBareRaid, field),
};
