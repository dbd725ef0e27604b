import { AudioManager } from '../../core/audio-manager';
import { SceneName } from '../../core/constants/const';
import { LoaderManager } from '../../core/content/loader-manager';
import { GameUtils } from '../../core/game-utils';
import { MyComponent } from '../../core/start/my-component';
import { sound } from '../../engine/sound';
import { PlatformManager } from '../platform/platform-manager';

/** First scene of the game: finds out on which platform the game runs, and opens the next scene at once. */
export class PreLoading extends MyComponent {
  override onLoad(): void {
    AudioManager.getInstance().setAudioComp(sound);
    PlatformManager.init();
    LoaderManager.init();
    if (PlatformManager.isLocalTest()) GameUtils.enterScene(SceneName.loginTest);
    else GameUtils.enterScene(PlatformManager.isMiniGame() ? SceneName.zoneServer : SceneName.main);
  }
}
