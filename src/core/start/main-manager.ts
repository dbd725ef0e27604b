import { EventType } from '../events/event-type';
import { GlobalConfig } from '../global-config';
import { MyLog } from '../my-log';
import { GlobalData } from '../record/global-data';
import { Registry } from '../registry';
import { SvrTimeUtils } from '../time/svr-time-utils';
import { MyComponent } from './my-component';
import { SingletonManager } from './singleton';

interface Start {
  /** The client is ready; the character is in the world; the main screen is there. */
  on: 'INIT_MANAGER' | 'ENTER_GAME' | 'MAINUI_INIT_FINISH';
  /** Its place among the others of the same event. */
  step: number;
  start: () => void;
}

interface ResourceCache {
  /** Notes what nobody uses. */
  checkCanReleaseUnused(): void;
  /** Frees what nobody has used for a while. */
  destroyUnused(): void;
}

/** What comes to life with the game, by the manager's name. */
export const startup = new Registry<string, Start>();
export const resourceCaches = new Registry<string, ResourceCache>();

/** Milliseconds between two rounds of freeing. */
const RELEASE_INTERVAL = 10_000;

/** Starts the managers of all features, has unused resources freed, and ends everything with the main scene. */
export class MainManager extends MyComponent {
  static instance?: MainManager;
  private lastCheckReleaseTimestamp = 0;
  private lastReleaseResTimestamp = 0;

  override onLoad(): void {
    MainManager.instance = this;
    for (const event of [EventType.INIT_MANAGER, EventType.MAINUI_INIT_FINISH, EventType.ENTER_GAME]) {
      this.on.addEvent(event, () => this.startAll(event));
    }
    this.lastCheckReleaseTimestamp = SvrTimeUtils.clientTime;
    this.lastReleaseResTimestamp = SvrTimeUtils.clientTime;
  }

  /** One of the two rounds at most, since both walk through everything that is loaded. */
  override update(): void {
    const now = SvrTimeUtils.clientTime;
    if (now - this.lastCheckReleaseTimestamp > GlobalConfig.res_check_release) {
      this.lastCheckReleaseTimestamp = now;
      MyLog.log1('=========================================================== 检测资源释放 start');
      for (const [, cache] of resourceCaches.entries()) cache.checkCanReleaseUnused();
      MyLog.log1('=========================================================== 检测资源释放 end');
    } else if (now - this.lastReleaseResTimestamp > RELEASE_INTERVAL) {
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

  private startAll(event: Start['on']): void {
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
