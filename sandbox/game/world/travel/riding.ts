/*
 * Answers the requests to mount and to dismount, whose handlers are registered when the module is
 * loaded. Both find the played character with `riderOf` and end in `setRiding`, which changes
 * state and speed together and tells the viewers.
 */
import { NET_ATT } from '../../../../src/core/record/net-att.ts';
import { DataFileName } from '../../../../src/core/tables/data-file-name.ts';
import { MsgId } from '../../../../src/net/message-proto.ts';
import type { MountRow } from '../../../../src/world/riding/mount-table.ts';
import { tables } from '../../../tables/tables.ts';
import { on } from '../../server/handlers.ts';
import type { Player } from '../../server/player.ts';
import { addReason, refuse } from '../../server/refusals.ts';
import { type PlayedCharacter, playedCharacters } from '../played-characters.ts';
import { combat, FIGHTING } from './move-to-map.ts';

const NO_MOUNT = addReason(10108, 'You have no mount that could carry you.');

/** Factor for the speed of a rider. */
const RIDING_SPEED_FACTOR = 1.5;

// Only mounting has conditions: a row with this id, compared as text, whose `isRide` is 1, and
// then no combat.
on(MsgId.C2S_686, (player) => {
  const rider = riderOf(player);
  const mountId = `${player.role.netData.getNumber(NET_ATT.net_mountId)}`;
  const rows = (tables.get(DataFileName.MountSystemData) ?? []) as readonly MountRow[];
  if (!rows.some(({ id, isRide }) => id === mountId && isRide === 1)) refuse(NO_MOUNT);
  if (combat.isFighting(player.role)) refuse(FIGHTING);
  return setRiding(rider, true);
});

on(MsgId.C2S_687, (player) => setRiding(riderOf(player), false));

const riderOf = ({ role }: Player): PlayedCharacter => playedCharacters.get(role) ?? refuse(NO_MOUNT);

/** Lets a character mount or dismount, and tells all players who see the character. */
export function setRiding(rider: PlayedCharacter, isRiding: boolean): { strs: string[] } {
  const strs = [rider.id];
  // A repeated request must not apply the factor twice. It changes nothing and gets the same
  // answer.
  if (rider.isRiding !== isRiding) {
    // A speed of 250 gives 250 * 100 * 1.5 = 37500 when mounting; 375 gives 37500 / 1.5 = 25000
    // when dismounting.
    const speed = rider.speed * 100 * (isRiding ? RIDING_SPEED_FACTOR : 1 / RIDING_SPEED_FACTOR);
    rider.isRiding = isRiding;
    rider.change([{ key: `${NET_ATT.net_speed}`, value: `${Math.round(speed)}` }]);
    rider.region?.sendToViewers(rider, isRiding ? MsgId.S2C_686 : MsgId.S2C_687, { strs });
  }
  return { strs };
}
