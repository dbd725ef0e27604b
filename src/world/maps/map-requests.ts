/*
 * Sends the requests that take the player elsewhere, and tells the caller only what it must act
 * on: the refusal at a gate, the server's position for a cell, and nothing for `fly`.
 */
import { AudioManager, SoundName } from '../../core/audio-manager';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { sendRequest, unboundSender } from '../../net/send-request';
import type { MapPosition } from './map-change';

const playTeleportSound = () => AudioManager.getInstance().playSound(SoundName.Transfer);

/** Requests to the server for changing maps. */
export const mapRequests = {
  /** Goes through the gate on which the player stands. */
  transfer(mapId: string, targetId: string, refused: () => void): void {
    NetClient.sendMsgCallBack(MsgId.C2S_210, { mapId, targetId }, (_body, code) => {
      // Success needs no call, as `MapManager` ends its wait on `MAP_WILL_CHANGE`.
      if (code !== 0) refused();
    });
  },

  fly(mapId: string, monsterId: string): void {
    NetClient.sendMsgCallBack(MsgId.C2S_211, { strValue: mapId, strValue2: monsterId }, (_body, code) => {
      if (code === 0) playTeleportSound();
    });
  },

  flyToCell({ mapId, x, y }: MapPosition, arrived: (place: MapPosition) => void): void {
    sendRequest(unboundSender, MsgId.C2S_201, { intValue: x, intValue2: y, strValue: mapId }, (place) => {
      playTeleportSound();
      // `place` comes from the answer, and `MapManager.fly2Pos` begins the map change with it.
      arrived(place);
    });
  },
};
