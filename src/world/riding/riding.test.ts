/*
 * Checks riding from the outside: attributes, walks and server messages go in, requests to the
 * server and visible models come out. Before each test, the player enters a world and gets a mount
 * that can be ridden, but is still on foot. `sendMsg` is replaced by a spy, so nothing answers a
 * request, and the tests deliver the server's messages themselves.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { ActionType } from '../../core/constants/action-type';
import { NET_ATT } from '../../core/record/net-att';
import { DataFileName } from '../../core/tables/data-file-name';
import { setTable } from '../../core/tables/testing';
import { waitForFiles } from '../../engine/testing/files';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { SpineComponent } from '../../ui/model/spine-component';
import { AUTOMOVE_TYPE } from '../geometry/thing-const';
import { enterWorld, OWN_ID, setMaps } from '../player/testing';
import type { ThingPlayer } from '../player/thing-player';
import { passSeconds, serveModels } from '../things/testing';
import './register';

const { net_mountId, net_speed } = NET_ATT;
let player: ThingPlayer;
const send = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();

beforeEach(async () => {
  // `Riding` attaches a model to the bone named by the last part of its path, here `seat` and
  // `body`. A third model, the lower half of the mount, needs no socket.
  const sockets = [
    ['player', 'root/body/seat'],
    ['mount', 'root/body'],
  ];
  setTable(DataFileName.MountSystemData, [
    { id: '1', resId: 'stag', isRide: 1, sockets },
    { id: '2', resId: 'statue', isRide: 0, sockets },
  ]);
  setMaps('m1');
  ({ player } = await enterWorld());
  serveModels('mounts/stag_ride', 'mounts/stag_ride2', 'player/figure_ride');
  // Forgets what was sent while entering the world, so that the tests count only their own
  // requests.
  send.mockClear();
  player.setAttValue(net_mountId, 1);
  // Other models wait up to 10 seconds for the ground of the map, which doesn't exist here.
  passSeconds(10);
});

const sentRequests = () =>
  send.mock.calls.map(([id]) => id).filter((id) => id === MsgId.C2S_686 || id === MsgId.C2S_687);
/**
 * The player's id comes second, so he must also be found behind others in the list.
 */
const tell = (id: number) => messages.deliver(id, { strs: ['somebody else', OWN_ID] });

/** Visible models of the player, each with its animation. */
function visibleModels(): string[] {
  const models = player.node.nodes.flatMap((node) => [node, ...node.nodes]).filter(({ isShown }) => isShown);
  return models.flatMap((node) => {
    const comp = node.getComponent(SpineComponent);
    // The empty array makes `flatMap` drop nodes without a model.
    return comp ? `${comp.resId} ${comp.skeleton.animation}` : [];
  });
}

it('a walking character requests his mount once, and not in a fight', () => {
  const way = (x: number) => player.startAutoMove2Pos(x, 5, AUTOMOVE_TYPE.move_to_pos);
  player.IsCombat = true;
  way(8);
  expect(sentRequests()).toEqual([]);
  player.IsCombat = false;
  way(7);
  way(9);
  expect(sentRequests()).toEqual([MsgId.C2S_686]);
  // Mount 2 has `isRide: 0`, so walking again must not add a second request.
  player.setAttValue(net_mountId, 2);
  passSeconds(3);
  way(5);
  expect(sentRequests()).toEqual([MsgId.C2S_686]);
});

it('three models replace the body of a rider, and the body reappears in the current action', async () => {
  const [foot, { walk, idle }] = ['player/figure', { walk: ActionType.WALK, idle: ActionType.STAND }];
  player.setAttValue(net_speed, 60);
  player.startAutoMove2Pos(12, 5, AUTOMOVE_TYPE.move_to_pos);
  tell(MsgId.S2C_686);
  // The models for riding are still loading. Until the last one is there, the body stays visible,
  // so that the character never disappears.
  expect(visibleModels()).toEqual([`${foot} ${walk}`]);
  await waitForFiles();
  passSeconds(0.1);
  expect(visibleModels()).toEqual([
    `mounts/stag_ride ${walk}`,
    `player/figure_ride ${walk}`,
    `mounts/stag_ride2 ${walk}`,
  ]);
  tell(MsgId.S2C_687);
  passSeconds(0.1);
  expect(visibleModels()).toEqual([`${foot} ${walk}`]);

  // No wait for files this time: the same three models were loaded before.
  tell(MsgId.S2C_686);
  player.stopAutoMove();
  passSeconds(0.1);
  expect(visibleModels()).toEqual([
    `mounts/stag_ride ${idle}`,
    `player/figure_ride ${idle}`,
    `mounts/stag_ride2 ${idle}`,
  ]);
});

it('a rider dismounts when he dies, or changes to a mount that can’t be ridden', async () => {
  tell(MsgId.S2C_686);
  await waitForFiles();
  // The body returns at once, without waiting for the server's message.
  player.setAttValue(net_mountId, 2);
  expect([sentRequests(), visibleModels()]).toEqual([[MsgId.C2S_687], ['player/figure idle']]);
  player.setAttValue(net_mountId, 1);
  player.notifyDead();
  tell(MsgId.S2C_687);
  // A message that puts the dead character back on his mount leads to the third request to
  // dismount.
  tell(MsgId.S2C_686);
  expect(sentRequests()).toEqual([MsgId.C2S_687, MsgId.C2S_687, MsgId.C2S_687]);
});
