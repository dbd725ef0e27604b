import { expect, test, vi } from 'vitest';
import { GlobalData } from '../../core/record/global-data';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { Button } from '../../ui/kit/button';
import { ThingUtils } from '../../world/geometry/thing-utils';
import { enterWorld, OWN_ID, setMaps } from '../../world/player/testing';
import { passSeconds } from '../../world/things/testing';
import { AIManager } from './ai-manager';
import './register';

test('after AFK hunting the character stands where the server has left him, and reports no position', async () => {
  setMaps('m1');
  const { player } = await enterWorld();
  const { x, y } = player.node;
  const pointAt = (px: number) => ({ ...ThingUtils.pixesPos2LogicPos(px, y), px, py: y });
  const hear = (id: 13 | 14, ...way: number[]) =>
    messages.deliver(id, { id: OWN_ID, mapId: 'm1', dir: 0, time: SvrTimeUtils.clientTime, points: way.map(pointAt) });
  const send = vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  const ask = vi.spyOn(NetClient, 'sendMsgCallBack').mockReturnValue();
  const button = new Button();
  AIManager.getInstance().startAfk(button);
  expect(player.isHeld).toBe(true);
  messages.deliver(MsgId.S2C_402, { it: 0 });
  // The dialog with the button closes when the message arrives.
  button.node.destroy();
  ask.mock.lastCall![2]({ it: 0 }, 0);
  hear(13, x, x + 400);
  passSeconds(1);
  expect(player.node.x).toBeGreaterThan(x + 100);
  send.mockClear();

  const way = [player.node.x];
  const end = player.node.x + 40;
  hear(14, end);
  messages.deliver(MsgId.S2C_402, { it: 1 });
  passSeconds(1, () => way.push(player.node.x));
  expect(way).toEqual(way.toSorted((one, other) => one - other));
  expect([way.at(-1), player.actions.isStanding]).toEqual([end, true]);
  expect([GlobalData.playerData.isAfk, player.isHeld]).toEqual([false, false]);
  expect(send.mock.calls.filter(([id]) => id === MsgId.C2S_13 || id === MsgId.C2S_14)).toEqual([]);
});
