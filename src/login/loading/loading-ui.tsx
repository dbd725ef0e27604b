/*
 * Loads the tables and pools and logs in at the same time, and reports each finished part to an
 * Entrance, which decides when to open the character dialog or to enter the game. LoginManager
 * reports back through callbacks set here, and the screen destroys itself once the character is
 * in. Failures take different ways: failed tables can be loaded again, a refusal leads back to the
 * title, and a lost connection leads to silent logins or to a question.
 */
import { AudioManager } from '../../core/audio-manager';
import { SceneName } from '../../core/constants/const';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { LoaderManager } from '../../core/content/loader-manager';
import { PoolManager } from '../../core/content/pool-manager';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { MyLog } from '../../core/my-log';
import { MyComponent } from '../../core/start/my-component';
import { ConfigManager } from '../../core/tables/config-manager';
import { TimeManager } from '../../core/time/time-manager';
import { startUrgentTask } from '../../engine/game';
import { make } from '../../engine/make';
import { Pressable } from '../../engine/touch/pressable';
import { NetClient } from '../../net/net-client';
import { offerRelogin } from '../../net/re-login-manager';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { PopManager } from '../../ui/popups/pop-manager';
import { returnToTitle } from '../boot/return-to-title';
import { Scenery } from '../boot/scenery';
import { PlatformManager } from '../platform/platform-manager';
import { Entrance } from './entrance';
import { LoadingProgress } from './loading-progress';
import { FrozenCode, LOGIN_RESULT, LoginManager } from './login-manager';
import { NO_LINK_TEXT } from './texts';

/** Seconds for which a notice can be read. */
const NOTICE_SECONDS = 2;
/** Seconds before each attempt to log in again, while the player chooses a character or waits to be let in. */
const RETRY_DELAYS_SECONDS = [1, 2, 4];

/** Loading screen, which covers the main scene until a character has entered the world. */
export class LoadingUI extends MyComponent {
  private readonly progress = new LoadingProgress();
  private readonly txtTips2 = make(Label, { look: 'toast', color: textColor.ink.text, wrap: true, align: 'center' });
  private readonly notice = (
    <Row
      name="notice"
      skin="toast"
      justify="center"
      style={{ minHeight: 64, maxWidth: 640, paddingHorizontal: 30, paddingVertical: 12 }}
    >
      {this.txtTips2}
    </Row>
  );
  private readonly entrance = new Entrance(
    {
      // The urgent task ends here already, as the player may take long to choose and other work
      // shouldn't wait for that.
      openRoleDialog: () => {
        this.endUrgentTask();
        LoginManager.instance.enterRoleDlg();
      },
      enter: () => LoginManager.instance.login(),
    },
    GlobalConfig.reconnectType === 1,
  );
  /**
   * Does nothing until startLoading replaces it, so onDestroy can call it even if the screen left
   * for the server list.
   */
  private endUrgentTask = () => {};
  /**
   * Holds the latest timer, for a repeated login or for a notice, so that onDestroy can clear it.
   */
  private timerId1 = 0;
  /**
   * Set once the player is asked to log in again; from then on, offerRetry stays silent.
   */
  private isLost = false;
  /**
   * Index of the next delay in RETRY_DELAYS_SECONDS. Above 0, a failed connection counts as
   * another failed attempt instead of leading back to the title.
   */
  private attempt = 0;
  /** Whether the server has let the character in. */
  private isInGame = false;
  /**
   * Returns the reason why the server refuses the account. The text is in the design tables, which are still being
   * loaded.
   */
  private refusal?: () => string;

  view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.node.blocksTouch = true;
    this.notice.visible = false;
    return [
      new Scenery(),
      <Column align="center" gap={16} style={{ position: 'absolute', left: 0, right: 0, bottom: 44 }}>
        {this.notice}
        {this.progress}
      </Column>,
    ];
  };

  override onLoad(): void {
    if (!PlatformManager.ip) GameUtils.enterScene(SceneName.zoneServer);
    else this.startLoading();
  }

  private startLoading(): void {
    this.endUrgentTask = startUrgentTask();
    // The tables are loaded only for -1. With 1, the entrance does without tables and pools, so
    // the login result alone lets the character in.
    if (GlobalConfig.reconnectType === -1) {
      PlatformManager.sendActionNode('StartLoadingRes');
      this.loadConfig();
    }
    // LoginManager awaits the connection, so its answer comes after the listeners below have been
    // added.
    this.logIn();
    this.on.addEvent(EventType.LOGIN_INIT_RESP, this.loginShow, this);
    this.on.addEvent(EventType.SOCKET_CONNECT_ERROR, () => this.onConnectionLost());
    // LoginManager emits this when the server accepts the character. From then on, a lost
    // connection is no longer repaired silently.
    this.on.addEvent(EventType.INIT_MANAGER, () => {
      this.isInGame = true;
    });
    AudioManager.getInstance().playMusic('ui_login_a.mp3');
  }

  override onDestroy(): void {
    this.endUrgentTask();
    TimeManager.clearTimer(this.timerId1);
  }

  private loadConfig(): void {
    const retry = () => this.offerRetry();
    void DownLoadManager.initRemoteConfig(() => {
      // The screen may be destroyed during either of the two loads, so its validity is checked
      // after each.
      if (this.isValid) void ConfigManager.loadAllConfig(() => this.isValid && this.onConfig(), retry);
    }, retry);
  }

  /**
   * Offers to load the tables again. Does nothing after a lost connection: a question is open already, and everything
   * starts anew.
   */
  private offerRetry(): void {
    if (!this.isValid || this.isLost) return;
    const again = () => this.loadConfig();
    PopManager.showTopPopupView('Failed to obtain data', again, null, { okStr: 'Retry', buttonNum: 1 });
  }

  private onConfig(): void {
    // The login was refused before the tables arrived. Now its text can be looked up, and nothing
    // else needs to be prepared.
    if (this.refusal) {
      this.returnToTitleWithError(this.refusal());
      return;
    }
    ConfigManager.ItemAndEquipData();
    const version = ConfigManager.getConstantIntVal('remoteSpineVersion');
    if (version > 0) GlobalConfig.remoteSpineVersion = version;
    // Reported before the shaders and pools are loaded, so that the player can choose a character
    // in the meantime.
    this.entrance.onTablesLoaded();
    LoaderManager.loadShader(() => PoolManager.getInstance()?.initPool(() => this.entrance.onPoolsLoaded()));
  }

  private logIn(): void {
    const manager = LoginManager.instance;
    manager.onConnected = (ok) => this.onSocketConnect(ok);
    manager.onInitLoginCallBack = (result, why) => this.onInitLoginCallBack(result, why);
    manager.onRoleChosen = () => this.entrance.onRoleChosen();
    manager.enterGameCallBack = () => this.enterGameCallBack();
    manager.init(this.node);
    void manager.connect(PlatformManager.ip);
  }

  private onSocketConnect(ok: boolean): void {
    if (!this.isValid) return;
    if (ok) LoginManager.instance.loginPreCheck();
    else if (this.attempt) this.logInAgain();
    else this.returnToTitleWithError(NO_LINK_TEXT);
  }

  private onInitLoginCallBack(result: number, why = () => NO_LINK_TEXT): void {
    const hasRole = result === LOGIN_RESULT.HAS_SELECTED_ROLE;
    // LoginManager takes the closing of the character list as a choice if an id is set, so an id
    // that isn't among the account's characters must go. A reconnect keeps it, as login() sends it
    // without a new choice.
    if (!hasRole && GlobalConfig.reconnectType !== 1) GlobalConfig.selectedRoleId = '';
    if (result !== LOGIN_RESULT.Error) this.entrance.onAuthenticated(hasRole);
    else if (ConfigManager.loadComp) this.returnToTitleWithError(why());
    else this.refusal = why;
    // While the character waits to be let in, a new login is no progress, and the attempts go on counting.
    if (!this.entrance.isEntered) this.attempt = 0;
  }

  /**
   * Destroying the screen also ends the urgent task through onDestroy, which releases work that
   * waits for it.
   */
  private enterGameCallBack(): void {
    MyLog.log('the character is in the game');
    this.destroy();
    LayerManager.showDlgById(DialogName.MainUI);
  }

  private returnToTitleWithError(why: string): void {
    MyLog.error(why);
    returnToTitle(why);
  }

  private onConnectionLost(): void {
    // The screen will return to the title with the reason as soon as the tables are loaded, so a
    // question would only get in the way.
    if (this.refusal) return;
    const isCreating = LayerManager.instance?.isOpened(DialogName.CreateRolesDlg);
    // Logging in silently needs a login that had succeeded. A loss before the login is answered,
    // while a character is being created, or after the game has started goes to the player
    // instead.
    if (this.entrance.isAuthenticated && !isCreating && !this.isInGame && !NetClient.isThrownOut) this.logInAgain();
    else this.askToRelogin();
  }

  /** Logs in again without a message, as the player hasn't lost anything yet. */
  private logInAgain(): void {
    // Takes back the login but keeps what is loaded, so the next login can open the dialog or
    // enter again.
    this.entrance.onConnectionLost();
    // Three failures in a row wait 1, 2 and 4 seconds. The fourth finds no delay: in the
    // background it waits 4 seconds again, otherwise the player is asked.
    const seconds =
      RETRY_DELAYS_SECONDS[this.attempt++] ?? (GlobalConfig.isInBackground ? RETRY_DELAYS_SECONDS.at(-1) : undefined);
    if (!seconds) this.askToRelogin();
    else this.timerId1 = TimeManager.doOnce(() => void LoginManager.instance.connect(PlatformManager.ip), seconds);
  }

  private askToRelogin(): void {
    this.isLost = true;
    offerRelogin();
  }

  /** Shows a notice for two refusals that the player has to read. */
  private loginShow(code: number): void {
    // For these two codes, LoginManager destroys itself instead of calling onInitLoginCallBack, so
    // the notice has to come from here. Other codes, including 0, are ignored.
    if (code === FrozenCode.account) {
      this.showText('This account has been frozen', 'Tap to go back');
      Object.assign(this.node.addComponent(Pressable), { firm: true, onTap: () => GameUtils.selectServer() });
    } else if (code === FrozenCode.returning) {
      const why = 'The server is frozen due to the regression activity and will not be accessible';
      this.showText(why);
      this.timerId1 = TimeManager.doOnce(() => returnToTitle(why), NOTICE_SECONDS);
    }
  }

  private showText(text: string, tip = ''): void {
    this.progress.stop(tip);
    this.notice.visible = true;
    this.txtTips2.text = text;
  }
}
