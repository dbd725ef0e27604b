import { MyLog } from '../../core/my-log';
import { anybody, ask } from '../../net/ask';
import { look } from '../../net/look';
import { MsgId } from '../../net/message-proto';
import type { ClubData, HostFeatures } from '../hosts/host-features';
import { PlatformManager } from '../platform/platform-manager';

/** What the host tells of a player in its club for the game, by its own numbers. */
const TYPES = [1, 4, 5, 8];

interface ClubValue {
  type: number;
  value: number;
}

/** What only the WeChat host has. */
export class WXManager {
  static wxClubData: readonly ClubValue[] = [];
  /** The one that is listened to already: the host keeps listeners when the player leaves the game and comes back. */
  private static gameCentre?: HostFeatures['gameCentre'];

  static init(): void {
    WXManager.addGameCenterAuthorizationEvent();
  }

  /** Only the game server can read what the host tells. */
  static getGameClubData(onData?: (data: readonly ClubValue[]) => void): void {
    const decrypt = ({ encryptedData, iv }: ClubData) => {
      const sealed = { encryptedData, iv, sessionKey: PlatformManager.session_key };
      ask(anybody, MsgId.C2S_775, sealed, ({ str }) => read(str, onData));
    };
    PlatformManager.host.clubData?.(TYPES).then(decrypt, (error) => MyLog.log('no club data:', error));
  }

  static getClubValueByType(type: number): number {
    return WXManager.wxClubData.find((entry) => entry.type === type)?.value ?? 0;
  }

  /** Lets players who agree to it chat in the host's game centre. */
  static addGameCenterAuthorizationEvent(): void {
    const { gameCentre } = PlatformManager.host;
    if (!gameCentre || gameCentre === WXManager.gameCentre) return;
    WXManager.gameCentre = gameCentre;
    gameCentre.show();
    gameCentre.setTabs(['chat', 'player']);
    gameCentre.onAuthorize(({ rawData }) => {
      if (!rawData) return;
      look(gameCentre, MsgId.C2S_821, {}, ({ str }) => gameCentre.setChatSignature(str));
    });
  }
}

function read(text: string, onData?: (data: readonly ClubValue[]) => void): void {
  try {
    WXManager.wxClubData = JSON.parse(text).dataList;
  } catch (error) {
    MyLog.log('unreadable club data:', error);
    return;
  }
  onData?.(WXManager.wxClubData);
}
