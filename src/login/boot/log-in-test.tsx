/*
 * Lets a developer type an account and enter a server without the host's sign-in. A filled second
 * field describes the server by itself and may bring its own token; otherwise the selected list
 * entry is used and a token is requested first. Both paths meet in `enterServer`, which writes the
 * connection data to `PlatformManager` and only then opens the main scene.
 */
import { AudioManager } from '../../core/audio-manager';
import { SceneName } from '../../core/constants/const';
import { GameUtils } from '../../core/game-utils';
import { make } from '../../engine/make';
import { sound } from '../../engine/sound';
import { HttpUtils } from '../../net/http-utils';
import { Column, Row } from '../../ui/kit/box';
import { Input } from '../../ui/kit/form';
import { DialogFrame } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { textColor } from '../../ui/kit/theme';
import { List } from '../../ui/widgets/list';
import { build } from '../hosts/hosts';
import type { ChannelName } from '../platform/platform';
import { PlatformConfig } from '../platform/platform-config';
import { PlatformManager } from '../platform/platform-manager';
import { readServerAnswer } from '../servers/read-answer';
import { LoginScene } from './login-scene';
import { type TestServer, testSvr } from './test-servers';

/** Row for a test server. */
class SvrNode extends ListRow<TestServer> {
  private readonly label = make(Label, { look: 'heading' });

  view = () => {
    this.style = { height: 76 };
    return this.label;
  };

  protected override updateByDataSource(): void {
    this.label.text = this.dataSource?.name ?? '';
  }
}

/** Login scene for developers, who can enter any server with any account. */
export class LogInTest extends LoginScene {
  private readonly txtAccount = make(Input, {
    name: 'txtAccount',
    text: 'test',
    placeholder: 'Enter ID',
    style: { flexGrow: 1 },
  });
  private readonly txtPar = make(Input, { name: 'txtPar', placeholder: 'IP&token&PID&ServerID' });
  /**
   * The selected id serves as an index into `testSvr`, so the list must show that array in its own
   * order.
   */
  private readonly svrList = new List({ name: 'svrList', cell: SvrNode, selectedMode: 'one' });
  private readonly lbError = make(Label, { look: 'caption', color: textColor.vellum.bad, wrap: true });

  protected content() {
    return (
      <DialogFrame title="Test Login" style={{ top: 320, bottom: 40 }}>
        <Column gap={16} style={{ flexGrow: 1 }}>
          <Row gap={16}>
            <Label look="heading" text="ID" />
            {this.txtAccount}
          </Row>
          {this.txtPar}
          {this.svrList}
          {this.lbError}
          <Row justify="center">{this.btnLogin}</Row>
        </Column>
      </DialogFrame>
    );
  }

  override onLoad(): void {
    AudioManager.getInstance().setAudioComp(sound);
    this.btnLogin.onTap = () => this.onEnterGame();
    this.svrList.setData(testSvr);
    // Selects the first server at the start, as `fetchToken` relies on there being a selection.
    this.svrList.selectedId = 0;
  }

  /** Enters the server from the second input field or, if that is empty, the chosen one. */
  private onEnterGame(): void {
    PlatformManager.startSession({ accountId: this.txtAccount.text });
    // "host&t1&&7" gives the ip "host", the token "t1", no channel and the id "7". An empty field
    // splits into one empty string, so `ip` is empty and the list decides. Missing parts at the
    // end become empty strings.
    const [ip, token = '', channel = '', id = ''] = this.txtPar.text.split('&');
    // Accepts only the config's own keys. A mistyped channel, or an inherited name such as
    // "toString", becomes undefined, and `enterServer` then falls back to the channel of the
    // build.
    const pid = Object.hasOwn(PlatformConfig, channel) ? (channel as ChannelName) : undefined;
    if (ip) this.enterServer({ ip, id, pid, index: 0, name: id }, token);
    else this.fetchToken(testSvr[this.svrList.selectedId]!);
  }

  private fetchToken(server: TestServer): void {
    // The hourglass blocks touches, so the login button can't start a second request before the
    // answer.
    this.isWaiting = true;
    HttpUtils.requestByGet(PlatformManager.getLoginUrl(), (_ok, data) => {
      const answer = readServerAnswer(data);
      // The answer may arrive after the scene is gone, when its components must not be touched.
      if (!this.isValid) return;
      this.isWaiting = false;
      const code = answer?.result?.code;
      // The token is in `result.code`. Without one the player stays here and reads the server's
      // message, or the fixed text if the message is missing or empty.
      if (code) this.enterServer(server, code);
      else this.lbError.text = answer?.message || 'The login endpoint gave no token';
    });
  }

  private enterServer({ ip, id, index, name = '', pid, hotId = '' }: TestServer, token: string): void {
    Object.assign(PlatformManager, { token, ip, serverId: id, serverIndex: index, serverName: name });
    // Assigned even when the server has no `hotId`: the empty default replaces a value from a
    // server entered earlier.
    PlatformManager.clientUpdatePid = hotId;
    PlatformManager.pid = pid ?? build.channel;
    // Must come last, as the scene that opens has to find the server and token in place.
    GameUtils.enterScene(SceneName.main);
  }
}
