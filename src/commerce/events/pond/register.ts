/*
 * Hooks the fishing game into the program when this module is imported. The entries hold
 * functions, so dialogs and message handling go through a call made later. Inquiries request the
 * state, and the message that carries it goes to the same manager, which restores a running round
 * from it.
 */
import { startup } from '../../../core/start/main-manager';
import { SingletonManager } from '../../../core/start/singleton';
import { gameState } from '../../../engine/game-state';
import { inquiries } from '../../../net/inquiries';
import { MsgId } from '../../../net/message-proto';
import { messages } from '../../../net/messages';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { veterans } from '../cycle/veterans';
import { FishActiveView } from './fish-active-view';
import { FishChanceDlg } from './fish-chance-dlg';
import { FishShopDlg } from './fish-shop-dlg';
import type { FishingRound } from './fishing-round';
import { PondManager } from './pond-manager';
import { fishKinds, fishX, netX } from './rules';

const MANAGER_NAME = 'PondManager';
const manager = () => PondManager.getInstance();

startup.add(MANAGER_NAME, { on: 'INIT_MANAGER', step: 19, start: manager });
// A round goes on, even if the connection was lost or the page was closed.
inquiries.add(MANAGER_NAME, { gate: veterans.system, ask: () => manager().requestState() });
messages.add(MsgId.S2C_668, MANAGER_NAME, (info) => manager().handleState(info));
dialogs.add(DialogName.FishActiveView, () => new FishActiveView());
dialogs.add(DialogName.FishShopDlg, () => new FishShopDlg());
dialogs.add(DialogName.FishChanceDlg, () => new FishChanceDlg());

gameState.set('pond', () => {
  // `find` can yield nothing, in which case no pond state is reported.
  const known = SingletonManager.find(PondManager);
  return known && { free: known.free, points: known.points, cast: known.cast && describeRound(known.cast) };
});

/**
 * Destructuring reads the getters `time` and `canThrow` once, so positions, net and points share
 * one moment. `pointsAt` works detached because it is an arrow function.
 */
function describeRound({ fish, throws, caught, time, canThrow, pointsAt }: FishingRound) {
  const swim = fish.flatMap((one, i) => {
    const { points, depth: layer, speed } = fishKinds[one.kind]!;
    // A fish leaves the list as soon as a throw is known to catch it, while `pointsAt` counts it
    // only from its catch time.
    if (caught.some((other) => other?.fish === i)) return [];
    return [{ x: fishX(one, time), speed: one.isLeft ? -speed : speed, layer, points }];
  });
  return { time, canThrow, net: netX(throws, time), fish: swim, throws: throws.length, caught: pointsAt(time) };
}
