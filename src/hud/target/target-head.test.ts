/*
 * Plays hits, taps and casts in a small world and reads from the plates what the player would see.
 * Before each test the world is entered anew, a view goes on the stage and a monster stands ready.
 * The tests choose targets through `control` and then let time pass, since the view follows
 * delayed hits, casts and lost targets only in `update` and by timers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { ThingType } from '../../core/constants/codes';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { tap } from '../../engine/testing/finger';
import { ProgressBar } from '../../ui/kit/bar';
import { uiServices } from '../../ui/services';
import { MapManager } from '../../world/maps/map-manager';
import { enterWorld, setMaps } from '../../world/player/testing';
import { MainScene } from '../../world/scene/main-scene';
import { createNetData, passSeconds } from '../../world/things/testing';
import type { Thing } from '../../world/things/thing';
import { percentText } from './health-bar';
import { LookUp } from './look-up';
import { TargetHeadView } from './target-head';
import { TargetPlate } from './target-plate';

const { instance: events } = EventCenter;
let view: TargetHeadView;
let hopper: Thing;
let control: Awaited<ReturnType<typeof enterWorld>>['control'];

/**
 * `more` comes last and so overrides the defaults. The id serves as the name, too, so the name on
 * the plate tells which thing is shown.
 */
const stand = (id: string, more = {}) =>
  control.player!.home.add(
    createNetData(id, {
      [NET_ATT.net_type]: ThingType.THING_MONSTER,
      [NET_ATT.net_template_id]: 'M1',
      [NET_ATT.net_monster_type]: 1,
      [NET_ATT.net_name]: id,
      [NET_ATT.net_x]: 7,
      [NET_ATT.net_y]: 5,
      ...more,
    }),
  ) as Thing;

/** Returns the name and the health on the small plate. */
function shown(): string[] {
  if (!view.visible) return [];
  // Both plates name their parts alike, so the name is searched for only in the column around the
  // bar that was found.
  const labels = view.node.find('barHp')!.parentNode!;
  const texts = ['txtName'].map((name) => labels.find(name)!);
  return texts.map(({ components }) => (components[0] as unknown as { text: string }).text).concat(health());
}
const health = (): string => {
  // Index 0 is the small plate because `view` lists it first.
  const plate = view.node.nodes[0]!.getComponent(TargetPlate)!;
  return (plate as unknown as { health: { label: { text: string } } }).health.label.text;
};

beforeEach(async () => {
  setMaps('m1');
  const row = { monsteHead: 'hopper', lv: 2, isDeadAct: 1 };
  // The rows differ in id and `mainType` only: things of template Lord get the plate of a boss,
  // those of M1 the small one.
  setTable(DataFileName.MonsterData, [
    { id: 'M1', mainType: 10001, ...row },
    { id: 'Lord', mainType: 10005, ...row },
  ]);
  ({ control } = await enterWorld());
  view = new TargetHeadView();
  stage.addChild(view.node);
  hopper = stand('Marsh hopper');
});

/**
 * The health is lowered at once, but the event says that the hit lands `delay` seconds later. With
 * 0 left, the death is reported as well.
 */
const strike = (left: number, delay: number) => {
  hopper.setAttValue(NET_ATT.net_currHp, left);
  events.emit(EventType.THING_INJURY, hopper.id, left, delay);
  if (!left) MapManager.getInstance().thingDie(hopper.id, '', delay);
};

test('the health bar moves when the hit lands, and the last hit is visible before the next target appears', () => {
  control.doThingClick(hopper);
  expect(shown()).toEqual(['Marsh hopper', '100%']);
  strike(30, 0.5);
  passSeconds(0.4);
  expect(shown()).toEqual(['Marsh hopper', '100%']);
  passSeconds(0.2);
  expect(shown()).toEqual(['Marsh hopper', '30%']);

  strike(0, 0.5);
  control.doThingClick(stand('Brook boar'));
  // The last hit holds its target for 0.5 + 0.6 = 1.1 seconds: after 0.7 the boar still waits in
  // `next`, after 1.3 it has taken over.
  passSeconds(0.7);
  expect(shown()).toEqual(['Marsh hopper', '0%']);
  passSeconds(0.6);
  expect(shown()).toEqual(['Brook boar', '100%']);
  expect(GlobalData.playerData.targetId).toBe('Brook boar');
});

test('a tap on the plate opens the menu of a player, but nothing for a monster', () => {
  const open = vi.spyOn(uiServices, 'openPlayerMenu').mockReturnValue();
  const player = stand('Bram', { [NET_ATT.net_type]: ThingType.THING_USER, [NET_ATT.net_serverid]: 's1' });
  for (const thing of [hopper, player]) {
    control.doThingClick(thing);
    const { x, y } = view.node.find('txtName')!.toGlobal({ x: 5, y: 5 });
    tap(x, y);
    passSeconds(0.1);
  }
  // One call is expected although both plates were tapped, as a monster's has no `onTap`.
  expect(open.mock.calls.map(([who]) => who)).toMatchObject([{ id: 'Bram', name: 'Bram', serverId: 's1' }]);
});

test('handles a target without maximum health, and one that disappears', () => {
  control.doThingClick(stand('Statue', { [NET_ATT.net_maxHp]: 0, [NET_ATT.net_currHp]: 0 }));
  // With a maximum of 0 the share is set to 0, without a division.
  expect(shown()).toEqual(['Statue', '0%']);
  control.player!.home.remove('Statue');
  passSeconds(0.1);
  expect(shown()).toEqual([]);
  expect(GlobalData.playerData.targetId).toBeNull();
});

test('the cast of a boss is shown until its end, also to a player who steps aside without a target', () => {
  const king = stand('King', { [NET_ATT.net_template_id]: 'Lord' });
  const cast = () => {
    const isShown = view.visible && view.node.find('songName')!.isShown;
    return isShown && Math.round((view.node.find('songBar')!.getComponent(ProgressBar)!.part ?? 0) * 10) / 10;
  };
  control.doThingClick(king);
  passSeconds(0.1);
  expect(cast()).toBe(false);
  king.cast.progress = { name: 'Falling Crag', isChannel: false, begunAt: SvrTimeUtils.getSvrTime(), length: 2000 };
  passSeconds(1);
  expect(cast()).toBe(0.5);
  control.takeOver();
  passSeconds(0.6);
  // 1.6 of 2 seconds are over, which gives 0.8. The player's target is cleared already, but the
  // view keeps the king as its `thing`.
  expect([GlobalData.playerData.targetId, cast()]).toEqual([null, 0.8]);
  passSeconds(0.6);
  expect([view.visible, cast()]).toEqual([true, false]);
  // Each update during the cast restarts the stay of 2.5 seconds, so it runs from the end of the
  // cast at 2 seconds: at 2.2 the plate is still there, at 4.7 it is gone.
  passSeconds(2.5);
  expect(view.visible).toBe(false);
});

test('the plate of a boss that casts nothing stays for a moment, too', () => {
  control.doThingClick(stand('King', { [NET_ATT.net_template_id]: 'Lord' }));
  passSeconds(0.1);
  control.takeOver();
  passSeconds(2);
  expect([GlobalData.playerData.targetId, view.visible]).toEqual([null, true]);
  passSeconds(1);
  expect(view.visible).toBe(false);
});

test("the camera moves up while the plate of a boss would cover the boss's head, and back afterwards", () => {
  stage.addChild(make(LookUp, {}).node);
  const lord = stand('Old Sieve', { [NET_ATT.net_template_id]: 'Lord', [NET_ATT.net_x]: 5, [NET_ATT.net_y]: 0 });
  control.doThingClick(lord);
  passSeconds(0.1);
  expect(view.coveredBossPixels).toBeGreaterThan(2);
  passSeconds(3);
  expect(view.coveredBossPixels).toBeLessThan(1);
  control.player!.home.remove(lord.id);
  passSeconds(3);
  // Exactly 0, because a remaining way of less than 1 is covered in one step.
  expect(MainScene.instance!.camera.lift).toBe(0);
});

test('remaining health never reads 0%', () => {
  // 0.07 * 100 is slightly more than 7 and would become 8% without the tolerance, while 0.071 is
  // rounded up to 8% as intended.
  expect([0, 0.004, 0.07, 0.071, 1].map(percentText)).toEqual(['0%', '1%', '7%', '8%', '100%']);
});

test('hiding the plate clears the target', () => {
  control.doThingClick(hopper);
  view.visible = false;
  expect(GlobalData.playerData.targetId).toBeNull();
});
