import { MyLog } from '../../core/my-log';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { sendRequest, unboundSender } from '../../net/send-request';
import type { ClubData, HostFeatures } from '../hosts/host-features';
import { PlatformManager } from '../platform/platform-manager';

/** Types of data about the player in the host's club, by the host's own numbers. */
const CLUB_DATA_TYPES = [1, 4, 5, 8];

interface ClubValue {
  type: number;
  value: number;
}

/** Functions that only the WeChat host has. */
export class WXManager {
  static wxClubData: readonly ClubValue[] = [];
  /** Game centre that has its listeners already. The host keeps them when the player leaves the game and comes back. */
  private static gameCentre?: HostFeatures['gameCentre'];

  static init(): void {
    WXManager.addGameCenterAuthorizationEvent();
  }

  /** Requests what the player has done in the club. Only the game server can decrypt the host's answer. */
  static getGameClubData(onData?: (data: readonly ClubValue[]) => void): void {
    const decrypt = ({ encryptedData, iv }: ClubData) => {
      const sealed = { encryptedData, iv, sessionKey: PlatformManager.session_key };
      sendRequest(unboundSender, MsgId.C2S_775, sealed, ({ str }) => storeClubData(str, onData));
    };
    PlatformManager.host
      .clubData?.(CLUB_DATA_TYPES)
      .then(decrypt, (error) => MyLog.log('failed to load the club data:', error));
  }

  static getClubValueByType(type: number): number {
    return WXManager.wxClubData.find((entry) => entry.type === type)?.value ?? 0;
  }

  /** Lets players chat in the host's game centre, if they allow the game to do so. */
  static addGameCenterAuthorizationEvent(): void {
    const { gameCentre } = PlatformManager.host;
    if (!gameCentre || gameCentre === WXManager.gameCentre) return;
    WXManager.gameCentre = gameCentre;
    gameCentre.show();
    gameCentre.setTabs(['chat', 'player']);
    gameCentre.onAuthorize(({ rawData }) => {
      if (!rawData) return;
      queryServer(gameCentre, MsgId.C2S_821, {}, ({ str }) => gameCentre.setChatSignature(str));
    });
  }
}

function storeClubData(text: string, onData?: (data: readonly ClubValue[]) => void): void {
  try {
    WXManager.wxClubData = JSON.parse(text).dataList;
  } catch (error) {
    MyLog.log('invalid club data:', error);
    return;
  }
  onData?.(WXManager.wxClubData);
}
