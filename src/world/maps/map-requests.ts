import { AudioManager, SoundName } from '../../core/audio-manager';
import { anybody, ask } from '../../net/ask';
import { MsgId } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import type { Place } from './map-change';

const playFlight = () => AudioManager.getInstance().playSound(SoundName.Transfer);

/** What the client asks of the server about maps. */
export const mapRequests = {
  /** Through a gate on which the player stands. */
  transfer(mapId: string, targetId: string, refused: () => void): void {
    NetClient.sendMsgCallBack(MsgId.C2S_210, { mapId, targetId }, (_body, code) => {
      if (code !== 0) refused();
    });
  },

  fly(mapId: string, monsterId: string): void {
    NetClient.sendMsgCallBack(MsgId.C2S_211, { strValue: mapId, strValue2: monsterId }, (_body, code) => {
      if (code === 0) playFlight();
    });
  },

  flyToCell({ mapId, x, y }: Place, arrived: (place: Place) => void): void {
    ask(anybody, MsgId.C2S_201, { intValue: x, intValue2: y, strValue: mapId }, (place) => {
      playFlight();
      arrived(place);
    });
  },
};
