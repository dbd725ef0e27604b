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
import { LastWord } from './last-word';
import { Scenery } from './scenery';
import { Tip } from './tip';
import { Waiting } from './waiting';

/** A scene before the game: it asks, refuses and waits in ways of its own. */
export abstract class LoginScene extends BaseView {
  protected readonly btnLogin = make(Button, {
    name: 'btnLogin',
    look: 'primary',
    size: 'large',
    text: 'Login',
    style: { width: 420 },
  });
  private readonly alertNode = new Alert();
  private readonly lastWord = new LastWord();
  private readonly guestChoice = new GuestChoice();
  private readonly errorTipsNode = new Tip();
  private readonly loadingNode = make(Waiting, { visible: false });

  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', width: '100%', height: '100%' };
  }

  /** What stands before the scenery. */
  protected abstract content(): Child;

  view = () => [
    new Scenery(),
    this.content(),
    this.guestChoice,
    this.loadingNode,
    this.alertNode,
    this.lastWord,
    this.errorTipsNode,
  ];

  /** The player has to answer something before anything else. */
  get isAsking(): boolean {
    return this.alertNode.isOpen;
  }

  /** With "loosely" there is an hourglass, but the player may go on. */
  set isWaiting(isWaiting: boolean | 'loosely') {
    this.loadingNode.visible = !!isWaiting;
    this.loadingNode.node.ignoresTouch = isWaiting === 'loosely';
  }

  _showConfirmView(...question: Parameters<Alert['show']>): void {
    this.alertNode.show(...question);
  }

  /** It has answered itself. */
  protected endQuestion(): void {
    this.alertNode.close();
  }

  /** What went wrong may go well next time, but hardly at once. */
  offerRetry(text: string, retry: () => void): void {
    this._showConfirmView(text, retry, undefined, { okName: 'Retry', delayTime: 3 });
  }

  _showErrorTxt(...tip: Parameters<Tip['show']>): void {
    this.errorTipsNode.show(...tip);
  }

  /** Lets the host sign the player in. After a failure the player knows how to go on. */
  protected async signIn(): Promise<boolean> {
    const { host } = PlatformManager;
    this.btnLogin.visible = false;
    const guests = host.guests?.() ?? [];
    const guest = guests.length ? await this.guestChoice.ask(guests) : undefined;
    this.isWaiting = true;
    const login = await host.login(guest);
    if (!this.isValid) return false;
    this.isWaiting = false;
    if (!login.ok) {
      PlatformManager.resetData();
      this.tellFailure(login);
      return false;
    }
    const { ok, ...session } = login;
    PlatformManager.startSession(session);
    if (PlatformManager.host.rules.countsLogin) PlatformManager.sendActionNode('LoginSDK');
    return ok;
  }

  private tellFailure({ text = '', next }: HostLogin & { ok: false }): void {
    const words = escapeRich(text);
    if (next === 'restart') this.offerRetry(words, () => PlatformManager.host.restart());
    if (next === 'relogin') this.offerRetry(words, GameUtils.gameRelogin);
    if (next !== 'loginButton') return;
    this._showErrorTxt(words);
    this.offerLogin();
  }

  protected offerLogin(): void {
    this.btnLogin.visible = true;
  }
}
