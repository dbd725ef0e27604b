/*
 * Starts the login on the apps: it sets up sound, platform and loader, then waits for a tap on the
 * login button. The tap handler checks the consent box first and signs in only if it is ticked; a
 * successful sign-in leads to the zone server scene. The consent box and the scene share one
 * agreement view, which shows whichever text the box asks for.
 */
import { AudioManager } from '../../core/audio-manager';
import { SceneName } from '../../core/constants/const';
import { LoaderManager } from '../../core/content/loader-manager';
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { sound } from '../../engine/sound';
import { Column } from '../../ui/kit/box';
import { PlatformManager } from '../platform/platform-manager';
import { Footer } from '../servers/footer';
import { AgeSign } from './age-sign';
import { AgreementView } from './agreement-view';
import { Consent } from './consent';
import { LoginButtons } from './login-buttons';
import { LoginScene } from './login-scene';

/** First scene of the game's own apps: the player agrees to the terms and signs in. */
export class NativeLogin extends LoginScene {
  private readonly statementNode = new AgreementView();
  /**
   * The arrow function reads statementNode only when a link is tapped. The view it opens must be
   * the same object that content() returns, or the text would never appear in this scene.
   */
  private readonly consent = make(Consent, { onTerms: (kind) => this.statementNode.show(kind) });

  constructor(node?: Node) {
    super(node);
    PlatformManager.init();
  }

  protected content() {
    return [
      <LoginButtons>
        {this.btnLogin}
        {this.consent}
      </LoginButtons>,
      <Column style={{ position: 'absolute', right: 16, top: '25.5%' }}>
        <AgeSign scene={this} />
      </Column>,
      new Footer(),
      this.statementNode,
    ];
  }

  override onLoad(): void {
    AudioManager.getInstance().setAudioComp(sound);
    LoaderManager.init();
    this.btnLogin.onTap = () => this.onClick();
  }

  private async onClick(): Promise<void> {
    // Checked at each tap, so a tick removed later counts too. If signIn() gives a falsy result,
    // the player stays here and can tap again.
    if (!this.consent.isGiven) {
      this._showErrorTxt('Please read and agree to the user agreement and privacy policy');
    } else if (await this.signIn()) GameUtils.enterScene(SceneName.zoneServer);
  }
}
