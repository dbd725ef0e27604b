/*
 * Lets one character walk at random and compares him with a second entity in the same world, which
 * moves only by the first one's messages. Outgoing messages are caught, delayed irregularly and
 * delivered to the second entity while time passes frame by frame. Each frame also measures how
 * long the copy stands wrongly and how far it jumps.
 */
import { expect, test, vi } from 'vitest';
import { NET_ATT } from '../../core/record/net-att';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { FRAME_SECONDS } from '../../engine/testing/finger';
import { MsgId, type PartialAnswerBody } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { NetClient } from '../../net/net-client';
import { seededRandom } from '../../ui/kit/random';
import { createNetData, passSeconds } from '../things/testing';
import type { Thing } from '../things/thing';
import { enterWorld, setMaps } from './testing';

const PIXELS_PER_FRAME = 200 * FRAME_SECONDS;
/** Seconds by which others may notice late that the character stands. */
const MAX_DELAY_SECONDS = 0.5;

test.each([1, 2, 3])(
  'others see a zigzag walk correctly, however irregularly its messages arrive: %d',
  async (seed) => {
    setMaps('m1');
    const { player } = await enterWorld();
    const seen = player.home.add(createNetData('seen', { [NET_ATT.net_x]: 5, [NET_ATT.net_y]: 5 })) as Thing;
    const random = seededRandom(seed);
    const mail: { id: 13 | 14; arrival: number; body: PartialAnswerBody<13> }[] = [];
    vi.spyOn(NetClient, 'sendMsg').mockImplementation((id, body) => {
      if (id !== MsgId.C2S_13 && id !== MsgId.C2S_14) return;
      // Never earlier than the message before, so the order is kept. Sent at 1000 with a delay of
      // 250, one arrives at 1250; the next, sent at 1050 with 150, is put off from 1200 to 1250.
      const arrival = Math.max(mail.at(-1)?.arrival ?? 0, SvrTimeUtils.clientTime + random(150, 250));
      // The id of the copy replaces the sender's, so that delivery moves the copy and not the
      // player.
      mail.push({ id, arrival, body: { ...(body as PartialAnswerBody<13>), id: seen.id } });
    });

    let [sinceRest, halted, longest] = [0, 0, 0];
    let last = seen.node.position.clone();
    const look = () => {
      while (mail[0] && mail[0].arrival <= SvrTimeUtils.clientTime) {
        const { id, body } = mail.shift()!;
        messages.deliver(id, body);
      }
      sinceRest = player.actions.isStanding ? 0 : sinceRest + FRAME_SECONDS;
      // Counts only frames in which the copy stands although the player has been moving for over
      // half a second. A shorter lag is allowed.
      if (seen.actions.isStanding && sinceRest > MAX_DELAY_SECONDS) halted += FRAME_SECONDS;
      longest = Math.max(longest, Math.hypot(seen.node.x - last.x, seen.node.y - last.y));
      last = seen.node.position.clone();
    };
    for (let deed = 0; deed < 100; deed++) {
      if (random(0, 8) < 1) player.touchMoveEnd();
      else player.touchMoveByOffsetPos({ x: random(-60, 60), y: random(-60, 60) });
      passSeconds(random(0, 0.6), look);
    }
    player.touchMoveEnd();
    // Gives the last messages time to arrive and the copy time to finish its way before the
    // positions are compared.
    passSeconds(1, look);
    expect(halted).toBeLessThan(0.2);
    // The last pixels may be walked faster.
    expect(longest).toBeLessThan(1.51 * PIXELS_PER_FRAME);
    expect(last).toMatchObject({ x: player.node.x, y: player.node.y });
  },
);
