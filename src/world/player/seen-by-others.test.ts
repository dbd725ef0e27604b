import { expect, test, vi } from 'vitest';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { FRAME } from '../../engine/testing/finger';
import { type AnswerGiven, MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { bagOf, pass } from '../things/testing';
import { enterWorld, setMaps } from './testing';

const SPEED = 200;
/** Seconds by which others see him late, at most. */
const LATENESS = 0.5;

function makeDice(seed: number) {
  let last = seed;
  return (end: number) => {
    last = (last * 16807) % 2147483647;
    return last % end;
  };
}

test.each([1, 2, 3])(
  'half a minute of zigzag looks the same to others, however late they hear of it: %d',
  async (seed) => {
    setMaps('m1');
    const { player } = await enterWorld();
    const echo = player.home.add(bagOf('echo', { [NET_ATT.net_x]: 5, [NET_ATT.net_y]: 5 }))!;
    const dice = makeDice(seed);
    const mail: { id: 13 | 14; arrival: number; body: AnswerGiven<13> }[] = [];
    vi.spyOn(NetClient, 'sendMsg').mockImplementation((id, body) => {
      if (id !== MsgId.C2S_13 && id !== MsgId.C2S_14) return;
      const arrival = Math.max(mail.at(-1)?.arrival ?? 0, SvrTimeUtils.clientTime + 150 + dice(100));
      mail.push({ id, arrival, body: { ...(body as AnswerGiven<13>), id: 'echo' } });
    });

    let restedAt = 0;
    let now = 0;
    const halts: number[] = [];
    const steps: number[] = [];
    let { x, y } = echo.node;
    const play = (seconds: number) =>
      pass(seconds, () => {
        now += FRAME;
        while (mail[0] && mail[0].arrival <= SvrTimeUtils.clientTime) {
          const { id, body } = mail.shift()!;
          messages.deliver(id, body);
        }
        if (player.isStanding) restedAt = now;
        if ((echo as typeof player).isStanding && now - restedAt > LATENESS) halts.push(now);
        steps.push(Math.hypot(echo.node.x - x, echo.node.y - y) / (SPEED * FRAME));
        ({ x, y } = echo.node);
      });
    while (now < 30) {
      if (dice(8)) player.touchMoveByOffsetPos({ x: dice(121) - 60, y: dice(121) - 60 });
      else player.touchMoveEnd();
      play(dice(60) / 100);
    }
    player.touchMoveEnd();
    play(1);
    expect([halts, Math.max(...steps)]).toEqual([[], expect.closeTo(1, 0)]);
    expect([echo.node.x, echo.node.y]).toEqual([player.node.x, player.node.y]);
  },
);
