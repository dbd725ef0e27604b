/*
 * Plays one continuous scenario in which simulated time drives the periodic checks of `WayToBoss`
 * and the test answers its requests for a boss's position. Each step builds on the state that the
 * previous one left, so their order matters.
 */
import { expect, test, vi } from 'vitest';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sentRequestsOf, server } from '../../net/testing';
import { uiServices } from '../../ui/services';
import { enterWorld, setMaps } from '../../world/player/testing';
import { passSeconds } from '../../world/things/testing';
import { currentRun } from './current-run';
import { WayToBoss } from './way-to-boss';

test('with auto-battle on, the character waits until the player chooses a boss, and then always returns to the path', async () => {
  setMaps('m1');
  const { player } = await enterWorld();
  await server.open();
  GlobalConfig.IS_IN_GAME = true;
  currentRun.bosses = [{ tId: 'stag', death: 0 }] as typeof currentRun.bosses;
  const isThere = vi.spyOn(uiServices, 'isBossThere').mockReturnValue(true);
  const way = make(WayToBoss, {});
  stage.addChild(way.node);
  const walkTo = async (x: number) => {
    // Answers the newest request, then lets pending callbacks run before time passes, as the walk
    // starts only in the answer's callback.
    sentRequestsOf(MsgId.C2S_319).at(-1)!.answer({ it1: x, it2: 5 });
    await new Promise(setImmediate);
    passSeconds(8);
    expect(player.logicX).toBe(x);
  };
  way.onWait = vi.fn();
  passSeconds(7);
  // Seven seconds are 14 checks of 0.5 seconds, and the hint comes at the 6th and the 12th.
  expect(way.onWait).toHaveBeenCalledTimes(2);
  way.walkToBoss('stag');
  await walkTo(14);
  // With no boss there, the next check of the idle character sends a new request, which the second
  // walk answers.
  isThere.mockReturnValue(false);
  passSeconds(1);
  await walkTo(20);

  // Repeated taps don't interrupt the fight: otherwise a mage would never finish a cast.
  const asked = sentRequestsOf(MsgId.C2S_319).length;
  Object.assign(GlobalData.playerData, { isAutoFighting: true, targetId: 'guard' });
  way.walkToBoss('stag');
  expect(sentRequestsOf(MsgId.C2S_319)).toHaveLength(asked);
  way.walkToBoss('rider');
  expect(sentRequestsOf(MsgId.C2S_319)).toHaveLength(asked + 1);
});
