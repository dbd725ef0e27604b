import { EventType } from '../events/event-type';
import { GlobalConfig } from '../global-config';
import { MyLog } from '../my-log';
import { GlobalData } from '../record/global-data';
import { Registry } from '../registry';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { MyComponent } from './my-component';
import { SingletonManager } from './singleton';

interface StartupEntry {
  /**
   * Event with which the manager starts: the client is ready, the character is in the world, or the main screen exists.
   */
  on: 'INIT_MANAGER' | 'ENTER_GAME' | 'MAINUI_INIT_FINISH';
  /** Order among the managers that start with the same event. */
  step: number;
  start: () => void;
}

interface ResourceCache {
  /** Notes which resources are unused at the moment. */
  checkCanReleaseUnused(): void;
  /** Frees resources that have been unused for a while. */
  destroyUnused(): void;
}

/** Managers that are started with the game, by their names. */
export const startup = new Registry<string, StartupEntry>();
export const resourceCaches = new Registry<string, ResourceCache>();

/** Milliseconds between two calls of `destroyUnused`. */
const RELEASE_INTERVAL_MS = 10_000;

/** Starts the managers of all features, frees unused resources, and ends the managers with the main scene. */
export class MainManager extends MyComponent {
  static instance?: MainManager;
  private lastCheckReleaseTimestamp = 0;
  private lastReleaseResTimestamp = 0;

  override onLoad(): void {
    MainManager.instance = this;
    for (const event of [EventType.INIT_MANAGER, EventType.MAINUI_INIT_FINISH, EventType.ENTER_GAME]) {
      this.on.addEvent(event, () => this.startManagers(event));
    }
    this.lastCheckReleaseTimestamp = SvrTimeUtils.clientTime;
    this.lastReleaseResTimestamp = SvrTimeUtils.clientTime;
  }

  /** Checks or frees resources, but not both in one frame, since each takes time. */
  override update(): void {
    const now = SvrTimeUtils.clientTime;
    if (now - this.lastCheckReleaseTimestamp > GlobalConfig.res_check_release) {
      this.lastCheckReleaseTimestamp = now;
      MyLog.log1('=========================================================== 检测资源释放 start');
      for (const [, cache] of resourceCaches.entries()) cache.checkCanReleaseUnused();
      MyLog.log1('=========================================================== 检测资源释放 end');
    } else if (now - this.lastReleaseResTimestamp > RELEASE_INTERVAL_MS) {
      MyLog.log1('******************************************************** 资源释放 start');
      this.lastReleaseResTimestamp = now;
      for (const [, cache] of resourceCaches.entries()) cache.destroyUnused();
      MyLog.log1('******************************************************** 资源释放 end');
    }
  }

  override onDestroy(): void {
    MainManager.instance = undefined;
    SingletonManager.destroyAllInstances();
    GlobalData.destroy();
    GlobalConfig.destroy();
  }

  private startManagers(event: StartupEntry['on']): void {
    const due = startup.entries().filter(([, { on }]) => on === event);
    for (const [name, { start }] of due.sort(([, a], [, b]) => a.step - b.step)) {
      try {
        start();
      } catch (error) {
        MyLog.error(`${name} didn't start:`, error);
      }
    }
  }
}
