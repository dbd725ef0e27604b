import { EventCenter } from '../../core/events/event-center';
import { EventProxy } from '../../core/events/event-proxy';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import type { Node } from '../../engine/node';
import { MsgId, messageTitle } from '../../net/message-proto';
import { NetClient } from '../../net/net-client';
import { netServices } from '../../net/services';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { PlatformManager } from '../platform/platform-manager';
import { AutoCreateAndEnter } from '../roles/auto-create-and-enter';
import { loginRefusalText } from './texts';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** The game server has answered the login. 0: success. */
    LOGIN_INIT_RESP: [code: number];
  }
}

export const LOGIN_RESULT = { Error: 0, HAS_SELECTED_ROLE: 1, NEED_ROLE: 2 } as const;
type LoginResult = (typeof LOGIN_RESULT)[keyof typeof LOGIN_RESULT];

/** Refusals for which the loading screen has notices of its own. */
export const FrozenCode = { account: -11, returning: 10636 } as const;
const frozenCodes: readonly number[] = Object.values(FrozenCode);

/** Logs the account in on the game server, and lets one of its characters enter the world. */
export class LoginManager {
  private static currentInstance?: LoginManager;
  onConnected?: (ok: boolean) => void;
  /**
   * Called with the result of the login. After an error, `why` returns the reason for the player, once the tables are
   * loaded.
   */
  onInitLoginCallBack?: (result: LoginResult, why?: () => string) => void;
  /** Called when the player has chosen a character, or a character was created for him. */
  onRoleChosen?: () => void;
  enterGameCallBack?: () => void;
  private events?: EventProxy;

  static get instance(): LoginManager {
    LoginManager.currentInstance ??= new LoginManager();
    return LoginManager.currentInstance;
  }

  static destroy(): void {
    LoginManager.currentInstance?.events?.destroy();
    LoginManager.currentInstance = undefined;
    NetClient.destroyInstance();
  }

  /** Listens to events of the login as long as the node exists. */
  init(node: Node): void {
    this.events = EventProxy.create(node);
    this.events.addEvent(EventType.CLOSE_DIALOG, (name) => {
      if (name === DialogName.HomeEnterDlg && GlobalConfig.selectedRoleId) this.onRoleChosen?.();
    });
    // Runs after the managers have handled the message.
    this.events.handleMessage(MsgId.S2C_4, () => this.onEntered());
  }

  async connect(ip: string): Promise<void> {
    this.onConnected?.(await NetClient.connect(ip));
  }

  /** Sends the login of the account to the game server, which answers with its characters. */
  loginPreCheck(): void {
    NetClient.sendMsgCallBack(MsgId.C2S_1, netServices.account(), (body, code) => {
      if (body) {
        GlobalConfig.selectedRoleList = body.players;
        GlobalConfig.openServerRegisterMaxDay = body.openServerRegisterMaxDay;
        SvrTimeUtils.setServerTime(SvrTimeUtils.svrCurTime, body.openServerTime);
      }
      if (code !== 0) MyLog.error(messageTitle('S2C', MsgId.S2C_1, code));
      EventCenter.instance.emit(EventType.LOGIN_INIT_RESP, code);
      // The server may close the connection now, which must not show a message.
      if (frozenCodes.includes(code)) LoginManager.destroy();
      else if (code !== 0) this.onInitLoginCallBack?.(LOGIN_RESULT.Error, () => loginRefusalText(code));
      else this.onInitLoginCallBack?.(this.isRoleKnown ? LOGIN_RESULT.HAS_SELECTED_ROLE : LOGIN_RESULT.NEED_ROLE);
    });
  }

  /** Lets the player choose a character, or make his first one. */
  enterRoleDlg(): void {
    if (GlobalConfig.selectedRoleList.length) LayerManager.showDlgById(DialogName.HomeEnterDlg);
    else if (PlatformManager.channel.autoCreate) AutoCreateAndEnter.getInstance().autoCreate();
    else LayerManager.showDlgById(DialogName.CreateRolesDlg);
  }

  /** Enters the game with the chosen character. */
  login(): void {
    NetClient.sendMsgCallBack(MsgId.C2S_3, { str: GlobalConfig.selectedRoleId }, (_body, code) => {
      if (code === 0) {
        // Starts the managers, which handle all messages that follow.
        EventCenter.instance.emit(EventType.INIT_MANAGER);
      } else {
        MyLog.error(messageTitle('S2C', MsgId.S2C_3, code));
        GameUtils.showToast(loginRefusalText(code));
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
