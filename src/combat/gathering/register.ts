/*
 * Starts gathering an object at once when that works, and otherwise sends the character to it if
 * it is something that can be gathered. The walk carries the `gather` command with the object's
 * id, and that command tries again without starting another walk.
 */
import { commands } from '../../core/cmd-utils';
import { provideServices } from '../../core/declare-services';
import { GlobalData } from '../../core/record/global-data';
import { AUTOMOVE_TYPE } from '../../world/geometry/thing-const';
import { PlayerControl } from '../../world/player/player-control';
import { worldServices } from '../../world/services';
import type { Thing } from '../../world/things/thing';
import { Gathering } from './gathering';

commands.add('gather', ([id]: [string | number]) => Gathering.checkDoCollect(String(id)));

provideServices(worldServices, {
  gather(thing) {
    const begins = Gathering.checkDoCollect(thing.id);
    if (!begins && Gathering.isCollectThing(thing.id)) walkToGather(thing);
    // Tells the caller only whether gathering began now. When a walk was started instead, the
    // result is still that of the failed attempt.
    return begins;
  },
  breakGathering: () => Gathering.breakCollect(true),
});

/** Lets the character walk up to an object that is too far away, without stopping to fight, and gather it then. */
function walkToGather({ id, logicX, logicY }: Thing): void {
  const control = PlayerControl.getInstance();
  control.stopAutoFight();
  control.manualStopMoveAndFight();
  const { curMapId } = GlobalData.playerData;
  const { move_to_pos } = AUTOMOVE_TYPE;
  if (!control.isGoal(curMapId, logicX, logicY))
    control.startAutoMove(curMapId, logicX, logicY, move_to_pos, ['gather', id], undefined, false);
}
