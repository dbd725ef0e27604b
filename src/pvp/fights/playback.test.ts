/*
 * Replays a fight that the player loses while his character also stands in the world, and checks
 * that the character there keeps its health, position, buffs and target. The second side of the
 * sample log is the one that loses, so the player's id goes there. World and scene then hold a
 * thing with the same id.
 */
import '../../net/schemas';
import { expect, test, vi } from 'vitest';
import '../../combat/feature';
import { BuffManager } from '../../combat/buffs/buff-manager';
import { EventCenter } from '../../core/events/event-center';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { stage } from '../../engine/game';
import { Node } from '../../engine/node';
import { enterWorld, OWN_ID, setMaps } from '../../world/player/testing';
import { passSeconds } from '../../world/things/testing';
import { RingScene } from './ring-scene';
import { sampleTeams } from './sample-fighters';
import { sampleLog } from './sample-log';

const lists = { selfEffect: [], hitEffect: [], bulletEffect: [], areaEffect: [], effectOrder: [], effectType: [] };
/**
 * The only row of the skill table. Level 1, class 1 and a last action other than '1' let it
 * through the filter in `sampleLog`.
 */
const blow = {
  realId: '10000001',
  id: 10000,
  lv: 1,
  name: 'Blow',
  vocation: ['1'],
  action: ['attack'],
  sound: [],
  ...lists,
};

test('a replay of the player’s own defeat doesn’t change his character on the map', async () => {
  setMaps('m1');
  setTable(DataFileName.SkillData, [blow]);
  setTable(DataFileName.BuffData, [
    { id: 'ward', pars: [], pars_0: [], buffEffect: [], buffAct: [], removeAct: [], addedMagic: [] },
  ]);
  const { player } = await enterWorld();
  const ward = { tId: 'ward', type: 0, uuid: '', layer: 1, letfTime: 9000, releaserId: '', skillUUID: '' };
  BuffManager.updateBuff({ id: OWN_ID, buffs: [ward] });
  GlobalData.playerData.targetId = OWN_ID;
  const describe = () => [
    player.getData().getNumber(NET_ATT.net_currHp),
    player.isDead(),
    player.getLogicPos(),
    [...player.buffData.keys()],
    GlobalData.playerData.targetId,
  ];
  const before = describe();

  const [attackers, defenders] = sampleTeams();
  const scene = new RingScene();
  const around = stage.addChild(new Node('around'));
  around.setSize(750, 1334);
  around.addChild(scene.node);
  // Class 1 gives the left fighter the blow above; with no row for his class he would never
  // strike. His attacks at 1500, 3000 and 4500 ms leave the victim 91, 82 and 0 health.
  scene.open(sampleLog([[{ ...defenders[0]!, vocation: 1 }], [{ ...attackers[0]!, id: OWN_ID }]], 6000));
  // Spies only after `open`, which already shows the messages of time 0, so their events aren't
  // counted.
  const emit = vi.spyOn(EventCenter.instance, 'emit');
  while (!scene.isOver) {
    scene.advance(0.1);
    passSeconds(0.1);
  }
  BuffManager.updateBuff({ id: OWN_ID, buffs: [{ ...ward, type: 1 }] }, true);
  expect(scene.home.getThing(OWN_ID)!.isDead()).toBe(true);
  expect(describe()).toEqual(before);
  const told = new Set(emit.mock.calls.map(([event]) => event));
  expect([...told].sort()).toEqual(['ATTR_ROBOT_CHANGE', 'THING_MOVE_END', 'UPDATE_ROBOT_BUFF_EFF']);
});
