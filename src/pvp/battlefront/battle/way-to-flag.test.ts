/*
 * Plays one long session with `WayToFlag` in a small world where all flags lie on the row y = 5,
 * so `logicX` alone tells which flag the character has reached. It covers the automatic walk,
 * flags chosen by the player and a change of map. Each step starts from the position, target and
 * owners that the previous one left behind.
 */
import { expect, test, vi } from 'vitest';
import { ThingType } from '../../../core/constants/codes';
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalConfig } from '../../../core/global-config';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { DataFileName } from '../../../core/tables/data-file-name';
import { setTable } from '../../../core/tables/testing';
import { stage } from '../../../engine/game';
import { make } from '../../../engine/make';
import { NetClient } from '../../../net/net-client';
import { PlayerControl } from '../../../world/player/player-control';
import { enterWorld, setMaps } from '../../../world/player/testing';
import { createNetData, passSeconds } from '../../../world/things/testing';
import { ThingManager } from '../../../world/things/thing-manager';
import { strongholds } from '../../../world/travel/zone-map/strongholds';
import { WayToFlag } from './way-to-flag';

const BLUE_GROUP = '1';
const flags = {
  redFarmFlag: [8, 5],
  loggingFlag: [14, 5],
  mineFlag: [20, 5],
  smithyFlag: [26, 5],
  blueFarmFlag: [7, 5],
};

test('on "Auto" the character goes to flags that his side doesn’t hold, and stays a while where the player leads him', async () => {
  vi.spyOn(NetClient, 'sendMsg').mockReturnValue();
  vi.spyOn(NetClient, 'sendMsgCallBack').mockReturnValue();
  setMaps('m1');
  setTable(DataFileName.moxiZhanChangInfoData, [{ id: 'mxzc', ...flags }]);
  const { player } = await enterWorld();
  GlobalConfig.IS_IN_GAME = true;
  // With this group `canCapture` treats owner 2 as the character's own side, so flags of owner 0
  // or 1 are the ones to take.
  GlobalData.playerData.netData.setValue(NET_ATT.net_group, BLUE_GROUP);
  const way = make(WayToFlag, {});
  stage.addChild(way.node);
  // The farms at x 7 and 8 are nearest to the start at x 5 but belong to his side, so logging at x
  // 14 is the first goal.
  way.owners = { redFarm: 2, logging: 1, mine: 0, smithy: 1, blueFarm: 2 } as typeof way.owners;
  EventCenter.instance.emit(EventType.PLAYER_TAKES_OVER);
  // The stay lasts 5 seconds and shrinks by 0.5 at each check, so about one second is left here.
  passSeconds(4);
  expect(player.logicX).toBe(5);
  passSeconds(8);
  expect(player.logicX).toBe(14);

  // The next flag is in sight.
  way.owners = { ...way.owners!, logging: 2 };
  // Lies on the cell of the mine, where `flagOf` looks for a collectable thing. The mine is now
  // the nearest flag to take, 6 cells away against 12 for the smithy.
  const place = { [NET_ATT.net_type]: ThingType.THING_COLLECT, [NET_ATT.net_x]: 20, [NET_ATT.net_y]: 5 };
  ThingManager.instance.setOf()!.add(createNetData('flag', place));
  passSeconds(1);
  expect(GlobalData.playerData.targetId).toBe('flag');

  // Without auto-battle, the character raises the flag to which the player has sent him, unless his side holds it.
  GlobalData.playerData.isFubenAutoFight = false;
  const mine = strongholds.find(({ field }) => field === 'mine')!;
  for (const [mineOwner, target] of [
    [2, null],
    [1, 'flag'],
  ] as const) {
    way.owners = { ...way.owners!, mine: mineOwner };
    // Only sets out. A later check, once he stands still, decides whether to raise the flag, so
    // with owner 2 he arrives at x 20 but takes no target.
    way.captureFlag(mine);
    passSeconds(8);
    expect([player.logicX, GlobalData.playerData.targetId]).toEqual([20, target]);
  }
  // A second tap on the flag doesn't start raising it from the beginning.
  PlayerControl.getInstance().isCollecting = true;
  // Returns before `takeOver`, because the flag being raised is already the target.
  way.captureFlag(mine);
  expect(GlobalData.playerData.targetId).toBe('flag');

  // Leaving the map ends the walk to the flag.
  PlayerControl.getInstance().isCollecting = false;
  PlayerControl.getInstance().stopMoveAndFight();
  GlobalData.playerData.isFubenAutoFight = true;
  // The handler ignores the map's id, so even 'm1' clears the owners. Without them no flag counts
  // as capturable, and he stays at x 20 although the smithy isn't his side's.
  EventCenter.instance.emit(EventType.MAP_WILL_CHANGE, 'm1');
  passSeconds(8);
  expect([player.logicX, GlobalData.playerData.targetId]).toEqual([20, null]);
});
