import { EventCenter } from '../../core/events/event-center';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Node } from '../../engine/node';
import { MsgId, titleOf } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { netServices } from '../../net/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlatformManager } from '../platform/platform-manager';
import { AutoCreateAndEnter } from '../roles/auto-create-and-enter';
import { textOfCode } from './texts';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The game server has answered to the login. */
    LOGIN_INIT_RESP: [code: number];
  }
}

export const LOGIN_RESULT = { Error: 0, HAS_SELECTED_ROLE: 1, NEED_ROLE: 2 } as const;
type LoginResult = (typeof LOGIN_RESULT)[keyof typeof LOGIN_RESULT];

/** Refusals for which the loading screen has notices of its own. */
export const FrozenCode = { account: -11, returning: 10636 } as const;
const frozen: readonly number[] = Object.values(FrozenCode);

/** Logs the account in on its game server, and brings one of its characters into the world. */
export class LoginManager {
  private static live?: LoginManager;
  onConnected?: (ok: boolean) => void;
  /** With an error, `why` tells the player the reason, once the tables are there. */
  onInitLoginCallBack?: (result: LoginResult, why?: () => string) => void;
  /** The player has chosen a character, or has got one. */
  onRoleChosen?: () => void;
  enterGameCallBack?: () => void;
  private events?: EventProxy;

  static get instance(): LoginManager {
    LoginManager.live ??= new LoginManager();
    return LoginManager.live;
  }

  static destroy(): void {
    LoginManager.live?.events?.destroy();
    LoginManager.live = undefined;
    NetClient.destroyInstance();
  }

  /** Hears of the login for as long as the node is there. */
  init(node: Node): void {
    this.events = EventProxy.create(node);
    this.events.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.HomeEnterDlg && GlobalConfig.selectedRoleId) this.onRoleChosen?.();
    });
    // By now the managers have what the message brings.
    this.events.hear(MsgId.S2C_4, () => this.onEntered());
  }

  async connect(ip: string): Promise<void> {
    this.onConnected?.(await NetClient.connect(ip));
  }

  loginPreCheck(): void {
    NetClient.sendMsgCallBack(MsgId.C2S_1, netServices.account(), (body, code) => {
      if (body) {
        GlobalConfig.selectedRoleList = body.players;
        GlobalConfig.openServerRegisterMaxDay = body.openServerRegisterMaxDay;
        SvrTimeUtils.setServerTime(SvrTimeUtils.svrCurTime, body.openServerTime);
      }
      if (code !== 0) MyLog.error(titleOf('S2C', MsgId.S2C_1, code));
      EventCenter.instance.emit(EventType.LOGIN_INIT_RESP, code);
      // The server may hang up now, which is no news.
      if (frozen.includes(code)) LoginManager.destroy();
      else if (code !== 0) this.onInitLoginCallBack?.(LOGIN_RESULT.Error, () => textOfCode(code));
      else this.onInitLoginCallBack?.(this.isRoleKnown ? LOGIN_RESULT.HAS_SELECTED_ROLE : LOGIN_RESULT.NEED_ROLE);
    });
  }

  /** Lets the player choose a character, or make his first one. */
  enterRoleDlg(): void {
    if (GlobalConfig.selectedRoleList.length) LayerManager.showDlgById(DialogName.HomeEnterDlg);
    else if (PlatformManager.channel.autoCreate) AutoCreateAndEnter.getInstance().autoCreate();
    else LayerManager.showDlgById(DialogName.CreateRolesDlg);
  }

  login(): void {
    NetClient.sendMsgCallBack(MsgId.C2S_3, { str: GlobalConfig.selectedRoleId }, (_body, code) => {
      if (code === 0) {
        // What the server tells next is for the managers.
        EventCenter.instance.emit(EventType.INIT_MANAGER);
      } else {
        MyLog.error(titleOf('S2C', MsgId.S2C_3, code));
        GameUtils.showToast(textOfCode(code));
        GameUtils.selectRole();
      }
    });
  }

  private get isRoleKnown(): boolean {
    return GlobalConfig.selectedRoleList.some(({ id }) => id === GlobalConfig.selectedRoleId);
  }

  private onEntered(): void {
    if (GlobalConfig.IS_IN_GAME) return;
    GlobalConfig.IS_IN_GAME = true;
    EventCenter.instance.emit(EventType.ENTER_GAME);
    this.enterGameCallBack?.();
  }
}
