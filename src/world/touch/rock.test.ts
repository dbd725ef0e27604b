/*
 * Tests touches on the world from the finger to the character: simulated touches go through the
 * stage to a real `Rock`, and the tests check where the character, the pad and the knob end up.
 * Before each test, a new world is entered and a new `Rock` is put on the stage. Time advances
 * only through `passSeconds`, so the expected positions follow from walking speed and elapsed
 * time; the character covers 100 pixels in 0.5 seconds. The last tests cover the teleport button,
 * which has its own confirm dialog and position.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { services } from '../../core/services';
import { stage, touches } from '../../engine/game';
import { make } from '../../engine/make';
import { tap } from '../../engine/testing/finger';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { MsgManager } from '../../ui/messages/msg-manager';
import '../heads/register';
import { mapRequests } from '../maps/map-requests';
import type { PlayerControl } from '../player/player-control';
import { enterWorld, OWN_ID, setMaps } from '../player/testing';
import type { ThingPlayer } from '../player/thing-player';
import { worldServices } from '../services';
import { passSeconds } from '../things/testing';
import { PlayerChuansong } from './player-chuansong';
import { Rock } from './rock';

vi.spyOn(MyLog, 'error').mockReturnValue();
const toast = vi.spyOn(MsgManager, 'showText').mockReturnValue();

let player: ThingPlayer;
let control: PlayerControl;
beforeEach(async () => {
  setMaps('m1', 'm2');
  ({ player, control } = await enterWorld());
  const rock = new Rock();
  stage.addChild(rock.node);
  // `Rock` stays invisible until this event, so it has to be sent before the first touch.
  EventCenter.instance.emit(EventType.MAINUI_INIT_FINISH);
  passSeconds(0.1);
  // The spy is shared by all tests, so texts from earlier tests or from entering the world must
  // not count.
  toast.mockClear();
});

/**
 * Centre of a node in stage coordinates, the same ones that touches use. Rounded, so that results
 * can be compared exactly.
 */
const middleOf = (name: string) => {
  const node = stage.find(name)!;
  const { x, y } = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
  return [Math.round(x), Math.round(y)];
};
const place = () => ({ x: Math.round(player.node.x), y: Math.round(player.node.y) });
const start = { x: 330, y: 330 };

/** Taps a point of the map. */
function tapMap(x: number, y: number): void {
  // Touches are in stage coordinates, so the camera's offset is subtracted. It is read for each
  // tap, because the view can change while the character walks.
  const { view } = player.home.scene.camera;
  tap(x - view.x, y - view.y);
  passSeconds(0.1);
}

test('the joystick moves to the finger that drags, and the character follows it until the finger is lifted', () => {
  touches.start(1, 400, 800);
  // 20 pixels give a squared distance of 400, below the limit of 500, so this isn't a drag yet and
  // the pad stays in its corner. The next move makes it 23 pixels, 529 squared, and steering
  // starts.
  touches.move(1, 420, 800);
  passSeconds(0.2);
  expect([middleOf('rocker'), place()]).toEqual([[136, 1020], start]);
  touches.move(1, 423, 800);
  passSeconds(0.5);
  expect([middleOf('rocker'), place(), GlobalConfig.rockTouched]).toEqual([[423, 800], { x: 430, y: 330 }, true]);
  touches.move(1, 423, 1000);
  // Other fingers are ignored.
  touches.start(2, 100, 500);
  touches.end(2, 100, 500);
  passSeconds(0.5);
  // The finger is 200 pixels below the pad's centre, but the knob stops at its maximum of 80: 800
  // + 80 = 880.
  expect([middleOf('hand'), place()]).toEqual([[423, 880], { x: 430, y: 430 }]);
  touches.end(1, 423, 1000);
  passSeconds(0.5);
  expect([middleOf('rocker'), place(), GlobalConfig.rockTouched]).toEqual([[136, 1020], { x: 430, y: 430 }, false]);
});

test('a touch on the joystick itself steers only after leaving its centre', () => {
  touches.start(1, 150, 1010);
  // The touch began on the pad, which therefore moved to the finger at once. This move is only
  // about 3.6 pixels long, within the dead zone of 8, so the character stays where he is.
  touches.move(1, 152, 1007);
  passSeconds(0.3);
  expect([middleOf('rocker'), place()]).toEqual([[150, 1010], start]);
  touches.move(1, 150, 980);
  passSeconds(0.3);
  expect(place()).toEqual({ x: 330, y: 270 });
});

test.each<[string, string, () => void]>([
  ['AFK', 'Cannot perform this action while auto-battling!', () => (GlobalData.playerData.tuoGuanStatus = 1)],
  ['following', 'Cannot control movement while following', () => (GlobalData.playerData.followTargetId = 'leader')],
  [
    'controlled in a dungeon',
    'Cannot operate while auto-battling!',
    () => (GlobalData.playerData.isFubenAutoGo = true),
  ],
  [
    'waiting for a fight',
    'Cannot control movement before combat starts',
    () => (GlobalData.playerData.isBattleStart = false),
  ],
  ['dead', '', () => services.thingDie(OWN_ID)],
])('while the character is %s, touches don’t steer him, and a running one ends', (_, words, happens) => {
  const drag = () => {
    touches.start(1, 400, 800);
    touches.move(1, 500, 800);
    passSeconds(0.2);
  };
  drag();
  happens();
  // The refusal is checked again on each move, so the drag that is already running has no more
  // effect. No text is shown for it, as only the start of a touch does that.
  touches.move(1, 400, 900);
  touches.end(1, 400, 900);
  passSeconds(0.1);
  expect([player.isMoving(), player.isFollowMousing(), middleOf('rocker')]).toEqual([false, false, [136, 1020]]);
  const there = place();
  drag();
  touches.end(1, 500, 800);
  tap(300, 700);
  passSeconds(0.3);
  expect(place()).toEqual(there);
  // One text for the second drag and one for the tap; the moves in between add none. A dead
  // character is refused without words.
  expect(toast.mock.calls.flat()).toEqual(words ? [words, words] : []);
});

test('a character who dies during a drag doesn’t walk on after his revival', () => {
  touches.start(1, 400, 800);
  touches.move(1, 500, 800);
  passSeconds(0.2);
  services.thingDie(OWN_ID);
  passSeconds(0.2);
  expect(middleOf('rocker')).toEqual([136, 1020]);
  player.notifyRelive();
  const there = place();
  // The finger has been down since before the death. `Rock` keeps ignoring it after the revival,
  // until a new touch starts.
  touches.move(1, 400, 900);
  passSeconds(0.3);
  expect(place()).toEqual(there);
  touches.end(1, 400, 900);
  touches.start(1, 400, 800);
  touches.move(1, 500, 800);
  passSeconds(0.2);
  expect(player.isMoving()).toBe(true);
});

test('a tap sends the character to a position, but during a walk the first tap only shows a warning', () => {
  tapMap(630, 330);
  expect([player.isMoving(), toast.mock.calls.length]).toEqual([true, 0]);
  tapMap(330, 750);
  expect(toast.mock.lastCall).toEqual(['Click again to cancel auto-pathfinding']);
  // The second short tap in a row confirms the warning. A tap held for 1500 ms or longer would
  // start the count again and only repeat it.
  tapMap(330, 750);
  passSeconds(5);
  expect([place(), control.autoMovePos]).toEqual([
    { x: 330, y: 750 },
    { x: -1, y: -1 },
  ]);
});

test('a tap needs no confirmation while an attack is about to hit', () => {
  // Auto-battle alone would cause a warning, but the announced attack is checked first and
  // suppresses it.
  GlobalData.playerData.isAutoFighting = true;
  const spy = vi.spyOn(worldServices, 'isAttackAnnounced').mockReturnValue(true);
  tapMap(630, 330);
  expect([player.isMoving(), GlobalData.playerData.isAutoFighting, toast.mock.calls.length]).toEqual([true, false, 0]);
  // The spy sits on a shared object, so without this later tests would get no warnings either.
  spy.mockRestore();
});

test('the teleport button works immediately, whatever the character is doing', () => {
  const button = make(PlayerChuansong, { dataSource: { type: 'flypos', info: { mapId: 'm1', x: 20, y: 20 } } });
  button.node.position.set(430, 400);
  // `Rock` finds the button through this field and asks it when the touch starts, before it is
  // known whether this is a tap. That is why the running walk causes no warning here.
  GlobalData.playerChuangsong = button;
  player.node.parentNode!.addChild(button.node);
  const fly = vi.spyOn(mapRequests, 'flyToCell').mockReturnValue();
  // A low level, so that the teleport happens without the confirm dialog.
  player.getData().setValue(NET_ATT.net_lv, 1);
  control.startAutoMove('m1', 20, 20);
  tapMap(440, 410);
  passSeconds(0.2);
  expect([fly.mock.lastCall?.[0], player.isMoving()]).toEqual([{ mapId: 'm1', x: 20, y: 20 }, false]);
});

test('the confirm dialog for a teleport closes when the character has arrived on foot', () => {
  const open = new Set<string>();
  // Stands in for the dialog layers and only records which dialogs are open.
  const layers = { showDlg: (name: string) => open.add(name), closeDlg: (name: string) => open.delete(name) };
  LayerManager.instance = layers as never;
  GlobalData.playerData.level = 60;
  control.startAutoMove('m1', 8, 5);
  EventCenter.instance.emit(EventType.SHOW_CHUANSONG, { type: 'flypos', info: { mapId: 'm1', x: 8, y: 5 } });
  (GlobalData.playerChuangsong as PlayerChuansong).fly();
  passSeconds(0.1);
  expect([...open]).toEqual(['OtherPopDlg']);
  // Long enough to reach the cell. The offer then ends, which makes the button withdraw its
  // question.
  passSeconds(5);
  expect([...open]).toEqual([]);
  LayerManager.instance = undefined;
});

test('the teleport button stays at the character’s feet when he mounts', () => {
  EventCenter.instance.emit(EventType.SHOW_CHUANSONG, { type: 'flypos', info: { mapId: 'm1', x: 20, y: 20 } });
  const { node } = GlobalData.playerChuangsong as PlayerChuansong;
  // Distance on the stage from the character's origin down to the middle of the button. It must
  // stay the same when riding changes his height.
  const depth = () =>
    Math.round(node.toGlobal({ x: 0, y: node.height / 2 }).y - player.node.toGlobal({ x: 0, y: 0 }).y);
  const before = depth();
  player.isRiding = true;
  player.updateHeight();
  expect([before, depth()]).toEqual([40, 40]);
});
