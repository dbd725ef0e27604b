import { AudioManager } from '../../core/audio-manager';
import { LoaderManager } from '../../core/content/loader-manager';
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import { escapeRich } from '../../engine/rich-text/parse';
import { loadScene } from '../../engine/scenes';
import { sound } from '../../engine/sound';
import { NetClient } from '../../net/net-client';
import { appear } from '../../ui/kit/appear';
import { Button } from '../../ui/kit/button';
import { AgreementView } from '../boot/agreement-view';
import { Consent } from '../boot/consent';
import { LoginButtons } from '../boot/login-buttons';
import { LoginScene } from '../boot/login-scene';
import { PlatformManager } from '../platform/platform-manager';
import { FirstPrompt } from './first-prompt';
import { Footer } from './footer';
import { NoticePanel } from './notice-panel';
import { LOGIN_INDEX, ServerBook } from './server-book';
import { LoginCode, type ServerAnswer, type ServerInfo, SvrStatus } from './server-info';
import { ServerPanel } from './server-panel';
import { ServerPlate } from './server-plate';
import { acceptSession } from './session';
import { SideButtons } from './side-buttons';

/** Seconds between two checks of the server's state. */
const STATUS_CHECK_SECONDS = 4;
/** Seconds after which a server that hasn't answered at all is requested again automatically. */
const RETRY_SECONDS = 5;
const SERVER_INFO_FAILED_TEXT = 'Failed to get server information, please try again later';

const loginRefusals: Partial<Record<number, string>> = {
  [LoginCode.frozen]: 'Account is frozen, please contact customer service',
  [LoginCode.refused]: 'Authentication failed, please re-login',
  [LoginCode.busy]: 'Game server is busy',
};

/** Scene in which the player signs in, chooses a server and enters the game. */
export class ZoneServer extends LoginScene {
  private readonly book = new ServerBook();
  private curSelectedSvr?: ServerInfo;
  private svrUpdateTime = 0;
  /** Number of checks in a row without an answer. */
  private missedChecks = 0;
  private endRetry = () => {};
  /** Whether the server that the player has chosen hasn't answered yet. */
  private isChoosing = false;
  /** Whether the player has tapped "Enter Game" before the chosen server has answered. */
  private entersNext = false;
  private readonly lastSvrNode = make(ServerPlate, {
    name: 'lastServer',
    visible: false,
    onTap: () => this._showServerList(),
  });
  private readonly btnEnter = make(Button, {
    name: 'btnEnter',
    text: 'Enter Game',
    look: 'primary',
    size: 'large',
    visible: false,
    style: { width: 420 },
    onTap: () => this.enterWhenReady(),
  });
  private readonly statementNode = new AgreementView();
  private readonly yinsiNode = make(Consent, { onTerms: (kind) => this.statementNode.show(kind) });
  private readonly tishiNode = make(FirstPrompt, {
    onTerms: (kind) => this.statementNode.show(kind),
    onYes: () => this.yinsiNode.giveConsent(),
  });
  private readonly noticeNode = make(NoticePanel, { scene: this });
  private readonly selectedServerNode = make(ServerPanel, {
    scene: this,
    book: this.book,
    onPick: (server) => this._getServerInfo(server),
  });
  private readonly sideButtons = make(SideButtons, {
    scene: this,
    onNotice: () => this.noticeNode._showNoticeView(true),
  });

  protected content() {
    return [
      this.sideButtons,
      <LoginButtons>
        {this.lastSvrNode}
        {this.btnEnter}
        {this.btnLogin}
        {this.yinsiNode}
      </LoginButtons>,
      new Footer(),
      this.selectedServerNode,
      this.noticeNode,
      this.tishiNode,
      this.statementNode,
    ];
  }

  override onLoad(): void {
    const { host } = PlatformManager;
    PlatformManager.sendActionNode('ShowZoneServerUI');
    NetClient.destroyInstance();
    LoaderManager.init();
    AudioManager.getInstance().setAudioComp(sound);
    this.btnLogin.visible = false;
    this.btnLogin.onTap = () => this.loginAnew();
    this.yinsiNode.visible = host.rules.hasConsent ?? false;
    this.btnEnter.visible = this.tishiNode.askIfNeeded();
    host.checkUpdate();
    void this.login();
  }

  override start(): void {
    PlatformManager.host.reportScene?.();
  }

  /** Checks the server's state regularly, as it may change while the player looks at the button. */
  override update(seconds: number): void {
    const server = this.btnEnter.visible && !this.isAsking && !this.book.isAnswerDue && this.curSelectedSvr;
    this.svrUpdateTime = server ? this.svrUpdateTime + seconds : 0;
    if (server && this.svrUpdateTime > STATUS_CHECK_SECONDS) this._getServerInfo(server.index, false);
  }

  /** Requests a server's state. With `showLoading`, an hourglass is shown and failures are reported at once. */
  _getServerInfo(index: number, showLoading = true): void {
    this.svrUpdateTime = 0;
    this.endRetry();
    if (showLoading) {
      this.isChoosing = index !== LOGIN_INDEX;
      this.isWaiting = this.isChoosing ? 'loosely' : true;
    }
    this.book.requestServer(index, (answer) => {
      if (!this.isValid) return;
      if (showLoading) this.isWaiting = this.isChoosing = false;
      this.missedChecks = answer || showLoading ? 0 : this.missedChecks + 1;
      // On a bad connection, a single answer gets lost now and then. A message box would catch the tap that was meant
      // for "Enter Game".
      if (this.missedChecks !== 1) this.handleAnswer(index, answer);
    });
  }

  /** Shows a question, and ignores pending answers: they must neither replace nor close the question. */
  override _showConfirmView(...question: Parameters<LoginScene['_showConfirmView']>): void {
    this.endRetry();
    if (!this.isChoosing) this.book.ignoreAnswers();
    super._showConfirmView(...question);
  }

  private handleAnswer(index: number, answer?: ServerAnswer): void {
    if (index === LOGIN_INDEX && answer) {
      PlatformManager.sendActionNode(answer.code === LoginCode.success ? 'ZoneActive' : 'LoginFailedForServer');
    }
    const { entersNext } = this;
    this.entersNext = false;
    if (answer?.code === LoginCode.success && answer.result) this.acceptServer(answer.result, index === LOGIN_INDEX);
    else this.showRefusal(answer, () => this._getServerInfo(index));
    if (entersNext && !this.isAsking) this._enterGame();
    if (!answer) this.retryInBackground(index);
  }

  /**
   * Requests the server again while the message box is open: the connection may come back before the player taps
   * anything.
   */
  private retryInBackground(index: number): void {
    const ask = () =>
      this.book.requestServer(index, (answer) => {
        if (!this.isValid || !this.isAsking) return;
        if (!answer) return this.retryInBackground(index);
        this.closeQuestion();
        this.handleAnswer(index, answer);
      });
    this.endRetry = this.scheduleOnce(() => this.isAsking && ask(), RETRY_SECONDS);
  }

  private _showServerList(): void {
    if (PlatformManager.isInReview) this._showErrorTxt('No more servers to choose from!');
    else this.selectedServerNode.open();
  }

  private async login(): Promise<void> {
    if (PlatformManager.isSignedIn || (await this.signIn())) this._getServerInfo(LOGIN_INDEX);
  }

  private loginAnew(): void {
    PlatformManager.resetData();
    void this.login();
  }

  private acceptServer(server: ServerInfo, isLogin: boolean): void {
    acceptSession(server);
    this.sideButtons.showsNotice = !PlatformManager.isInReview;
    this._showLastSvrInfo(server);
    if (!isLogin) return;
    this.lastSvrNode.visible = this.btnEnter.visible = true;
    for (const { node } of [this.lastSvrNode, this.btnEnter]) appear(node, 'popup');
    if (PlatformManager.isInReview) return;
    if (PlatformManager.choosesServer) {
      PlatformManager.choosesServer = false;
      this._showServerList();
    } else if (PlatformManager.checkAutoEnter()) {
      PlatformManager.cancelAutoEnter();
      if (!PlatformManager.host.rules.entersByTouchOnly) this._enterGame();
    } else if (server.nver) this.noticeNode._showNoticeView(false, server.nver);
  }

  private showRefusal(answer: ServerAnswer | undefined, retry: () => void): void {
    const text = loginRefusals[answer?.code ?? 0];
    const isUnknown = answer?.code === LoginCode.refused && PlatformManager.host.rules.reloginsWhenRefused;
    // A busy server is requested again soon, so the player stays signed in.
    const isPassing = answer?.code === LoginCode.busy && !!this.curSelectedSvr;
    const goOn = () => (isUnknown ? relogin() : !isPassing && this.showLoginButton());
    if (text) this._showConfirmView(text, goOn);
    else this.offerRetry(escapeRich(answer?.message || answer?.result?.message || SERVER_INFO_FAILED_TEXT), retry);
  }

  protected override showLoginButton(): void {
    this.curSelectedSvr = undefined;
    this.lastSvrNode.visible = this.btnEnter.visible = false;
    super.showLoginButton();
  }

  private _showLastSvrInfo(server: ServerInfo): void {
    this.curSelectedSvr = server;
    this.lastSvrNode.show(this.book._getSverNameByIndex(server.index), server.status);
  }

  private enterWhenReady(): void {
    this.entersNext = this.isChoosing;
    if (this.entersNext) this.isWaiting = true;
    else this._enterGame();
  }

  _enterGame(): void {
    const { channel, nativeVersionCode } = PlatformManager;
    const server = this.curSelectedSvr;
    if (nativeVersionCode <= (channel.outdatedVersion ?? 0)) {
      this._showConfirmView('Please click the pop-up window to update', undefined, undefined, { showOk: false });
    } else if (!server) {
      this.showObstacle('The current server can not be connected, please select again');
    } else if (this.yinsiNode.visible && !this.yinsiNode.isGiven) {
      this.showObstacle('Please read and agree to the user agreement and privacy policy');
    } else if (server.status === SvrStatus.Weihu && !this.book.allServers?.extr) {
      this.showObstacle('server is under maintenance');
    } else void this.connect(server);
  }

  private showObstacle(why: string): void {
    this._showErrorTxt(why);
    this.lastSvrNode.visible = this.btnEnter.visible = true;
  }

  /** Tests the connection to the server before the scene changes. The game then opens a connection of its own. */
  private async connect({ ip, id, index }: ServerInfo): Promise<void> {
    PlatformManager.sendActionNode('SelectedSvr');
    this.book.ignoreAnswers();
    this.isWaiting = true;
    this.btnEnter.visible = false;
    PlatformManager.ip = ip;
    PlatformManager.serverId = id;
    PlatformManager.serverIndex = index;
    PlatformManager.serverName = this.book._getSverNameByIndex(index);
    this.onSocketConnected(await NetClient.connect(ip));
  }

  private onSocketConnected(ok: boolean): void {
    if (!this.isValid) return;
    if (!ok || PlatformManager.host.isNative) NetClient.destroyInstance();
    if (ok) {
      if (PlatformManager.isHaiwai()) PlatformManager.platformReview = false;
      loadScene(PlatformManager.host.isNative ? 'hot-update' : 'main').catch(() => this.offerReload());
      return;
    }
    this.showEnterButton();
    // Stays until the screen is touched: after such a long time, the player may not be looking.
    GameUtils.showToast('Failed to connect to the server, please try again later', true);
  }

  /** Offers to reload the page. A newer build may have replaced the files of this page's build. */
  private offerReload(): void {
    if (!this.isValid) return;
    NetClient.destroyInstance();
    this.showEnterButton();
    const why = 'Part of the game could not be loaded. There may be a new version.';
    this._showConfirmView(why, () => PlatformManager.host.restart(), undefined, { okName: 'Retry' });
  }

  private showEnterButton(): void {
    this.isWaiting = false;
    this.lastSvrNode.visible = this.btnEnter.visible = true;
  }
}

/** Signs out and restarts the login, as the host has to sign the player in again. */
function relogin(): void {
  PlatformManager.resetData();
  GameUtils.gameRelogin();
}
