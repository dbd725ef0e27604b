/*
 * Loading the module registers two handlers, which tell every rider listed by id in a server
 * message to mount or dismount.
 */
import { MsgId } from '../../net/message-proto';
import { messages } from '../../net/messages';
import { ThingManager } from '../things/thing-manager';
import { ThingUser } from '../things/thing-user';

const updateRiders = (ids: readonly string[], change: (rider: ThingUser) => void): void => {
  for (const id of ids) {
    const thing = ThingManager.instance.getThing(id);
    // Whatever isn't a `ThingUser`, `undefined` included, is skipped, and the remaining ids still
    // get their change.
    if (thing instanceof ThingUser) change(thing);
  }
};
messages.add(MsgId.S2C_686, 'Riding', ({ strs }) => updateRiders(strs, (rider) => rider.onRideMount()));
messages.add(MsgId.S2C_687, 'Riding', ({ strs }) => updateRiders(strs, (rider) => rider.onUnRideMount()));
