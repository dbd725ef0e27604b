import { SceneName } from '../../core/constants/const';
import { GameUtils } from '../../core/game-utils';
import { MyComponent } from '../../core/start/my-component';
import { PlatformManager } from '../platform/platform-manager';

/** Empty scene between a game that has failed and the login, so that nothing of the old game is left. */
export class Relogin extends MyComponent {
  override onLoad(): void {
    GameUtils.enterScene(PlatformManager.isLocalTest() ? SceneName.loginTest : SceneName.zoneServer);
  }
}
