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
import { Choices } from '../boot/choices';
import { Consent } from '../boot/consent';
import { LoginScene } from '../boot/login-scene';
import { PlatformManager } from '../platform/platform-manager';
import { FirstPrompt } from './first-prompt';
import { Footer } from './footer';
import { NoticePanel } from './notice-panel';
import { LOGIN, ServerBook } from './server-book';
import { LoginCode, type ServerAnswer, type ServerInfo, SvrStatus } from './server-info';
import { ServerPanel } from './server-panel';
import { ServerPlate } from './server-plate';
import { acceptSession } from './session';
import { SideButtons } from './side-buttons';

/** Seconds between two looks at the state of the server. */
const LOOK = 4;
/** Seconds after which it is asked again by itself, when there was no answer at all. */
const AGAIN = 5;
const FAILED = 'Failed to get server information, please try again later';

const refusals: Partial<Record<number, string>> = {
  [LoginCode.frozen]: 'Account is frozen, please contact customer service',
  [LoginCode.refused]: 'Authentication failed, please re-login',
  [LoginCode.busy]: 'Game server is busy',
};

/** Signs the player in, and lets him choose his server and enter it. */
export class ZoneServer extends LoginScene {
  private readonly book = new ServerBook();
  private curSelectedSvr?: ServerInfo;
  private svrUpdateTime = 0;
  /** Looks in a row that had no answer. */
  private missed = 0;
  private endAgain = () => {};
  /** The server that the player has chosen hasn't answered yet. */
  private isChoosing = false;
  /** He has touched "Enter Game" meanwhile. */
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
    onTap: () => this.enterSoon(),
  });
  private readonly statementNode = new AgreementView();
  private readonly yinsiNode = make(Consent, { onTerms: (kind) => this.statementNode.show(kind) });
  private readonly tishiNode = make(FirstPrompt, {
    onTerms: (kind) => this.statementNode.show(kind),
    onYes: () => this.yinsiNode.give(),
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
      <Choices>
        {this.lastSvrNode}
        {this.btnEnter}
        {this.btnLogin}
        {this.yinsiNode}
      </Choices>,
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
    this.btnEnter.visible = this.tishiNode.ask();
    host.checkUpdate();
    void this.login();
  }

  override start(): void {
    PlatformManager.host.reportScene?.();
  }

  /** The state of the server may change while the player looks at it. */
  override update(seconds: number): void {
    const server = this.btnEnter.visible && !this.isAsking && !this.book.isAnswerDue && this.curSelectedSvr;
    this.svrUpdateTime = server ? this.svrUpdateTime + seconds : 0;
    if (server && this.svrUpdateTime > LOOK) this._getServerInfo(server.index, false);
  }

  _getServerInfo(index: number, showLoading = true): void {
    this.svrUpdateTime = 0;
    this.endAgain();
    if (showLoading) {
      this.isChoosing = index !== LOGIN;
      this.isWaiting = this.isChoosing ? 'loosely' : true;
    }
    this.book.ask(index, (answer) => {
      if (!this.isValid) return;
      if (showLoading) this.isWaiting = this.isChoosing = false;
      this.missed = answer || showLoading ? 0 : this.missed + 1;
      // On a bad line one is lost now and then: a question would take the touch that was meant for "Enter Game".
      if (this.missed !== 1) this.take(index, answer);
    });
  }

  /** What is still on its way must neither take the place of this question nor end it. */
  override _showConfirmView(...question: Parameters<LoginScene['_showConfirmView']>): void {
    this.endAgain();
    if (!this.isChoosing) this.book.stopAsking();
    super._showConfirmView(...question);
  }

  private take(index: number, answer?: ServerAnswer): void {
    if (index === LOGIN && answer) {
      PlatformManager.sendActionNode(answer.code === LoginCode.success ? 'ZoneActive' : 'LoginFailedForServer');
    }
    const { entersNext } = this;
    this.entersNext = false;
    if (answer?.code === LoginCode.success && answer.result) this.accept(answer.result, index === LOGIN);
    else this.refuse(answer, () => this._getServerInfo(index));
    if (entersNext && !this.isAsking) this._enterGame();
    if (!answer) this.askAgain(index);
  }

  /** The line may be back before the player has touched anything. */
  private askAgain(index: number): void {
    const ask = () =>
      this.book.ask(index, (answer) => {
        if (!this.isValid || !this.isAsking) return;
        if (!answer) return this.askAgain(index);
        this.endQuestion();
        this.take(index, answer);
      });
    this.endAgain = this.scheduleOnce(() => this.isAsking && ask(), AGAIN);
  }

  private _showServerList(): void {
    if (PlatformManager.isInReview) this._showErrorTxt('No more servers to choose from!');
    else this.selectedServerNode.open();
  }

  private async login(): Promise<void> {
    if (PlatformManager.isSignedIn || (await this.signIn())) this._getServerInfo(LOGIN);
  }

  private loginAnew(): void {
    PlatformManager.resetData();
    void this.login();
  }

  private accept(server: ServerInfo, isLogin: boolean): void {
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

  private refuse(answer: ServerAnswer | undefined, retry: () => void): void {
    const text = refusals[answer?.code ?? 0];
    const isUnknown = answer?.code === LoginCode.refused && PlatformManager.host.rules.reloginsWhenRefused;
    // Whoever is busy is asked again soon: he stays signed in.
    const isPassing = answer?.code === LoginCode.busy && !!this.curSelectedSvr;
    const goOn = () => (isUnknown ? relogin() : !isPassing && this.offerLogin());
    if (text) this._showConfirmView(text, goOn);
    else this.offerRetry(escapeRich(answer?.message || answer?.result?.message || FAILED), retry);
  }

  protected override offerLogin(): void {
    this.curSelectedSvr = undefined;
    this.lastSvrNode.visible = this.btnEnter.visible = false;
    super.offerLogin();
  }

  private _showLastSvrInfo(server: ServerInfo): void {
    this.curSelectedSvr = server;
    this.lastSvrNode.show(this.book._getSverNameByIndex(server.index), server.status);
  }

  private enterSoon(): void {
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
      this.stay('The current server can not be connected, please select again');
    } else if (this.yinsiNode.visible && !this.yinsiNode.isGiven) {
      this.stay('Please read and agree to the user agreement and privacy policy');
    } else if (server.status === SvrStatus.Weihu && !this.book.allServers?.extr) {
      this.stay('server is under maintenance');
    } else void this.connect(server);
  }

  private stay(why: string): void {
    this._showErrorTxt(why);
    this.lastSvrNode.visible = this.btnEnter.visible = true;
  }

  /** Tries the server before it leaves for the game, whose own connection follows. */
  private async connect({ ip, id, index }: ServerInfo): Promise<void> {
    PlatformManager.sendActionNode('SelectedSvr');
    this.book.stopAsking();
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
      loadScene(PlatformManager.host.isNative ? 'hot-update' : 'main').catch(() => this.offerNewPage());
      return;
    }
    this.offerEntry();
    // Whoever has waited so long may look away just now.
    GameUtils.showToast('Failed to connect to the server, please try again later', true);
  }

  /** A newer build may have taken the place of the one that this page belongs to: the rest of it is gone for good. */
  private offerNewPage(): void {
    if (!this.isValid) return;
    NetClient.destroyInstance();
    this.offerEntry();
    const why = 'Part of the game could not be loaded. There may be a new version.';
    this._showConfirmView(why, () => PlatformManager.host.restart(), undefined, { okName: 'Retry' });
  }

  private offerEntry(): void {
    this.isWaiting = false;
    this.lastSvrNode.visible = this.btnEnter.visible = true;
  }
}

/** The host has to let the player in anew. */
function relogin(): void {
  PlatformManager.resetData();
  GameUtils.gameRelogin();
}
