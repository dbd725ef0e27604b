import { GameUtils } from '../../core/game-utils';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { escapeRich } from '../../engine/rich-text/parse';
import { BaseView } from '../../ui/dialogs/base-view';
import { Button } from '../../ui/kit/button';
import type { HostLogin } from '../hosts/host';
import { PlatformManager } from '../platform/platform-manager';
import { Alert } from './alert';
import { GuestChoice } from './guest-choice';
import { ReturnReasonAlert } from './return-to-title';
import { Scenery } from './scenery';
import { Tip } from './tip';
import { Waiting } from './waiting';

/** Base class for the scenes before the game, with message boxes, short tips and an hourglass. */
export abstract class LoginScene extends BaseView {
  protected readonly btnLogin = make(Button, {
    name: 'btnLogin',
    look: 'primary',
    size: 'large',
    text: 'Login',
    style: { width: 420 },
  });
  private readonly alertNode = new Alert();
  private readonly returnReasonAlert = new ReturnReasonAlert();
  private readonly guestChoice = new GuestChoice();
  private readonly errorTipsNode = new Tip();
  private readonly loadingNode = make(Waiting, { visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width: '100%', height: '100%' };
  }

  /** Content of the scene, which is shown in front of the castle and the logo. */
  protected abstract content(): Child;

  view = () => [
    new Scenery(),
    this.content(),
    this.guestChoice,
    this.loadingNode,
    this.alertNode,
    this.returnReasonAlert,
    this.errorTipsNode,
  ];

  /** Whether a message box waits for the player's answer. */
  get isAsking(): boolean {
    return this.alertNode.isOpen;
  }

  /** Shows an hourglass that blocks touches. With "loosely", the player can go on while the hourglass turns. */
  set isWaiting(isWaiting: boolean | 'loosely') {
    this.loadingNode.visible = !!isWaiting;
    this.loadingNode.node.ignoresTouch = isWaiting === 'loosely';
  }

  _showConfirmView(...question: Parameters<Alert['show']>): void {
    this.alertNode.show(...question);
  }

  /** Closes the open message box, as its question needs no answer any more. */
  protected closeQuestion(): void {
    this.alertNode.close();
  }

  /** Shows an error with a retry button, which works only after a few seconds: an immediate retry hardly ever helps. */
  offerRetry(text: string, retry: () => void): void {
    this._showConfirmView(text, retry, undefined, { okName: 'Retry', delayTime: 3 });
  }

  _showErrorTxt(...tip: Parameters<Tip['show']>): void {
    this.errorTipsNode.show(...tip);
  }

  /**
   * Signs the player in through the host. Returns false after a failure, when a message or the login button is shown.
   */
  protected async signIn(): Promise<boolean> {
    const { host } = PlatformManager;
    this.btnLogin.visible = false;
    const guests = host.guests?.() ?? [];
    const guest = guests.length ? await this.guestChoice.askForGuest(guests) : undefined;
    this.isWaiting = true;
    const login = await host.login(guest);
    if (!this.isValid) return false;
    this.isWaiting = false;
    if (!login.ok) {
      PlatformManager.resetData();
      this.showFailure(login);
      return false;
    }
    const { ok, ...session } = login;
    PlatformManager.startSession(session);
    if (PlatformManager.host.rules.countsLogin) PlatformManager.sendActionNode('LoginSDK');
    return ok;
  }

  private showFailure({ text = '', next }: HostLogin & { ok: false }): void {
    const words = escapeRich(text);
    if (next === 'restart') this.offerRetry(words, () => PlatformManager.host.restart());
    if (next === 'relogin') this.offerRetry(words, GameUtils.gameRelogin);
    if (next !== 'loginButton') return;
    this._showErrorTxt(words);
    this.showLoginButton();
  }

  protected showLoginButton(): void {
    this.btnLogin.visible = true;
  }
}
