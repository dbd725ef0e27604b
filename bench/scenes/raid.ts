/*
 * Measures a fight of thirty raiders against a boss, with a roster over the world and warnings on
 * the ground. openRaid fills the tables, opens the fight and the view, and then sends the run and
 * the teams as messages. Its frame changes health and starts warnings before it runs the fight's
 * own frame. For the bare version, addBareRaid opens the whole raid once to copy the roster,
 * closes it, and then creates and updates the warnings itself.
 */
import { create } from '@bufbuild/protobuf';
import type { Container } from 'pixi.js';
import { CopyMapMonsterSchema, TeamFuBenPlayerSchema } from '../../proto/generated/index';
import { MonsterSkillType, warningPictures } from '../../src/combat/ground/monster-shapes';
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
import { copyPictures } from '../plain-copy';
import type { Scene, Show } from '../scene';
import { type Field, openBareFight, openFight } from './fights';
import { createSpine, loadModels, PLAYERS } from './walkers';

const MAP = 'f4101';
/**
 * Raiders have the indices 0 to 29 and the boss has index 30. The field, the fighters and the ids
 * in sendTeams share this numbering. The count has to be a multiple of TEAM_SIZE, or the last
 * raiders would be in no team.
 */
const RAIDER_COUNT = 30;
const TEAM_SIZE = 5;
const BOSS = 'great_ogre';
const MIDDLE: Point = { x: 400, y: 640 };
/** Frames between two changes of the health in the roster. */
const HEALTH_FRAMES = 15;
/** Milliseconds that a warning on the ground lasts. */
const WARNING_MS = 2000;
/**
 * 2000 ms at 60 frames a second are 120 frames, so new warnings start when the previous ones have
 * run their time.
 */
const WARNING_FRAMES = (WARNING_MS / 1000) * 60;

/**
 * The bare version uses only shape and at; size matters to the game's effect alone.
 */
const shapes = [
  { shape: MonsterSkillType.ROUND, at: { x: 250, y: 780 }, size: { x: 15, y: 15 } },
  { shape: MonsterSkillType.TOGETHER, at: MIDDLE, size: { x: 26, y: 26 } },
  { shape: MonsterSkillType.RECTANGE, at: MIDDLE, size: { x: 40, y: 8 } },
];

/** Rings of raiders round their boss. */
const field: Field = {
  count: RAIDER_COUNT + 1,
  pathOf: (index) => (index === RAIDER_COUNT ? `monster/${BOSS}` : `player/${PLAYERS[index % PLAYERS.length]}`),
  placeOf(index) {
    if (index === RAIDER_COUNT) return MIDDLE;
    // Neighbours alternate between three rings with radii of 150, 220 and 290. Raider 10 is in the
    // second one at 120 degrees, so x = 400 - 110 = 290 and y is about 640 + 191 = 831.
    const far = 150 + (index % 3) * 70;
    const angle = (index / RAIDER_COUNT) * 2 * Math.PI;
    return { x: MIDDLE.x + Math.cos(angle) * far, y: MIDDLE.y + Math.sin(angle) * far };
  },
  foeOf: (index) => (index === RAIDER_COUNT ? 1 : RAIDER_COUNT),
  isSeen: (index) => index < TEAM_SIZE || index === RAIDER_COUNT,
};

export const loadRaid = (): Promise<unknown> => loadModels([`monster/${BOSS}`]);

function sendTeams(): void {
  const players = Array.from({ length: RAIDER_COUNT / TEAM_SIZE }, (_, team) => ({
    iszhuzhan: Number(team === 5),
    teamGroup: Array.from({ length: TEAM_SIZE }, (_, i) => ({
      id: `walker${team * TEAM_SIZE + i}`,
      name: `${i}`,
      vocation: 1 + i,
    })),
  }));
  const roster = create(TeamFuBenPlayerSchema, { players, leaderId: 'walker0' });
  // The roster goes out on two separate paths, to the entry points in messages and to the
  // listeners of the event centre.
  messages.deliver(MsgId.S2C_330, roster);
  EventCenter.instance.emit(MsgId.S2C_330, 0, roster);
}

function openRaid(): Show & { view: TeamMapFubenView } {
  setTable(DataFileName.FubenConfig, [{ id: MAP, mainType: 1, boss: [BOSS] }]);
  setTable(DataFileName.MonsterData, [{ id: BOSS, name: BOSS, monsteHead: '', mainType: 10004 }]);
  const fight = openFight(field);
  const { fighters } = fight;
  const boss = fighters[RAIDER_COUNT]!;
  // Ties the fighter to its row in MonsterData. The same id stands in the boss list of the map and
  // in the run's bossInfo, and all of them have to agree.
  boss.getData().setValue(NET_ATT.net_template_id, BOSS);
  GlobalData.playerData.curMapId = MAP;
  const view = new TeamMapFubenView();
  stage.addChild(view.node);
  view.refresh();
  // Both versions have to be zoomed in alike.
  SetManager.setSceneZoom(1);
  const run = create(CopyMapMonsterSchema, { bossInfo: [{ tId: BOSS, death: 0 }], leftime: 900_000 });
  EventCenter.instance.emit(MsgId.S2C_321, 0, run);
  sendTeams();
  view.node.find('roleTeamLayout')!.getComponent(RaidRoster)!.headStatus = true;
  return {
    ...fight,
    view,
    frame(index) {
      if (index % WARNING_FRAMES === 0)
        for (const { shape, at, size } of shapes)
          SkillBossYuJingEffect.play(boss.id, shape, at.x, at.y, 2, 0, size, WARNING_MS);
      // Changes a quarter of the raiders at a time, so each one gets a new value every 60 frames.
      // In frame 30 the loop starts at raider 2 and goes on with 6, 10 and so on up to 26. Raider
      // 2 then gets 20 + (30 + 14) % 80 = 64; values stay between 20 and 99.
      if (index % HEALTH_FRAMES === 0)
        for (let i = (index / HEALTH_FRAMES) % 4; i < RAIDER_COUNT; i += 4)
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

/** Adds the same interface over the world and the same warnings. They are created as often as in the game's version. */
function addBareRaid(world: Container): (index: number) => void {
  const show = openRaid();
  drawFrame(0);
  // Copied after a drawn frame and before show.end(), which destroys the view.
  const roster = world.addChild(copyPictures(show.view.node));
  show.end();
  // Warnings join the world later than the roster and would cover it without the high zIndex.
  Object.assign(roster, { zIndex: 10_000, isRenderGroup: true });
  let lying: ReturnType<typeof createSpine>[] = [];
  return (index) => {
    if (index % WARNING_FRAMES === 0) {
      // In the first frame the list is empty. Later on, the old figures have to go before their
      // replacements come, or they would pile up in the world.
      for (const figure of lying) figure.destroy();
      lying = shapes.map(({ shape, at }) => {
        const figure = world.addChild(createSpine(`effect/${warningPictures[shape]!.effectId}`, 'animation'));
        figure.position.copyFrom(at);
        return figure;
      });
    }
    for (const figure of lying) figure.update(1 / 60);
  };
}

/** Thirty players against a boss that warns of its attacks, with all players in the roster. */
export const raid: Scene = {
  name: 'raid',
  limit: 1.5,
  ours: openRaid,
  // Gets the same field as openRaid, so the figures have the same models and places in both
  // versions.
  bare: () => openBareFight(addBareRaid, field),
};
