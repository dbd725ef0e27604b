import { SceneName } from '../../core/constants/const';
import { GameUtils } from '../../core/game-utils';
import { MyComponent } from '../../core/start/my-component';
import { PlatformManager } from '../platform/platform-manager';

/** On the way out of a game that has failed: nothing of it is left when the login begins again. */
export class Relogin extends MyComponent {
  override onLoad(): void {
    GameUtils.enterScene(PlatformManager.isLocalTest() ? SceneName.loginTest : SceneName.zoneServer);
  }
}
