/*
 * Asks the server for the current version, starts the update check with the answer, and shows what
 * the check reports through events. The component that does the update is added on load together
 * with the listeners, and the request follows on start, so the listeners are in place before the
 * first event. Failures lead back to the request through a retry, and a finished update leads to a
 * restart of the host.
 */
import { SceneName } from '../../core/constants/const';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { MyLog } from '../../core/my-log';
import { make } from '../../engine/make';
import { storage } from '../../engine/storage';
import { HttpUtils } from '../../net/http-utils';
import { Column } from '../../ui/kit/box';
import { LoginScene } from '../boot/login-scene';
import { PlatformManager } from '../platform/platform-manager';
import { DownloadProgress } from './download-progress';
import { HotUpdate } from './hot-update';

/** Storage key for the version that was online at the last check. */
const LAST_VERSION_KEY = 'lastupdatever';
const FIRST_VERSION = '1.0.0';
/** Seconds for which the player can read that the game restarts. */
const RESTART_NOTICE_SECONDS = 1;

interface UpdateAnswer {
  success: boolean;
  result?: {
    version?: string;
    /** Version of the configuration. */
    libfilename: string;
    url: string;
    /** Name of the manifest without its extension. */
    filename: string;
  };
}

/** Scene between the server list and the game in which apps install updates. */
export class HotUpdateView extends LoginScene {
  private readonly progress = make(DownloadProgress, { visible: false });

  protected content() {
    return (
      <Column align="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 44 }}>
        {this.progress}
      </Column>
    );
  }

  override onLoad(): void {
    // Must exist before `checkVersion` runs, which reaches it through `HotUpdate.instance`.
    this.node.addComponent(HotUpdate);
    this.on.addEvent(EventType.HOTUPDATE_ALREADY_UP_TO_DATE, () => GameUtils.enterScene(SceneName.main));
    this.on.addEvent(EventType.HOTUPDATE_UPDATE_NEED, () => this.progress.show(0));
    this.on.addEvent(EventType.HOTUPDATE_PROGRESS, this.showProgress, this);
    this.on.addEvent(EventType.HOTUPDATE_UPDATE_FINISH, this.restart, this);
    this.on.addEvent(EventType.HOTUPDATE_FAIL_UPDATE, this.showUpdateFailure, this);
  }

  override start(): void {
    this._checkUpdate();
  }

  private _checkUpdate(): void {
    const address = PlatformManager.getHotConfigUrl(PlatformManager.clientUpdatePid);
    this.isWaiting = true;
    HttpUtils.requestByGet<UpdateAnswer>(address, (_ok, answer) => {
      // The scene may be gone when the answer arrives.
      if (!this.isValid) return;
      this.isWaiting = false;
      MyLog.log('update:', answer);
      if (answer?.success && answer.result) this.checkVersion(answer.result);
      else this.offerRetry('Failed to obtain data', () => this._checkUpdate());
    });
  }

  private checkVersion({
    version = FIRST_VERSION,
    libfilename,
    url,
    filename,
  }: NonNullable<UpdateAnswer['result']>): void {
    // Must be compared before the new version is stored below. With 1.2.0 stored and 1.1.9 online,
    // the version has gone back, so `fixGame` runs before the check. Equal versions don't trigger
    // it.
    if (GameUtils.versionIsGreater(storage.get(LAST_VERSION_KEY) ?? FIRST_VERSION, version)) {
      MyLog.log('the installed update is newer than', version);
      GameUtils.fixGame(false);
    }
    storage.set(LAST_VERSION_KEY, version);
    PlatformManager.bunderVer = libfilename;
    PlatformManager.cdnUrl = `${url}/tolmare_res/`;
    DownLoadManager.init();
    // Not awaited, as `checkUpdate` reports its result through events and turns its own errors
    // into one. With `project` as `filename`, the address ends in `/tolmare/project.manifest`.
    void HotUpdate.instance.checkUpdate(version, `${url}/tolmare/${filename}.manifest`);
  }

  private showProgress(downloaded: number, total: number): void {
    // A total of 0 counts as 0 percent, as the division would give NaN. More bytes than announced
    // stay at 100.
    this.progress.show(total ? Math.min(100, (downloaded / total) * 100) : 0);
  }

  private restart(): void {
    this.progress.show(100, '100%');
    this._showErrorTxt('The update is being Restarted, please wait...', 'info');
    this.isWaiting = true;
    const { host } = PlatformManager;
    // Called before the restart is scheduled, so the logout begins while the notice is on screen.
    if (host.id === 'ios') GameUtils.logout(false, false);
    this.scheduleOnce(() => host.restart(), RESTART_NOTICE_SECONDS);
  }

  private showUpdateFailure(why: string): void {
    this.progress.visible = false;
    // The retry asks for the configuration again, so it can pick up a version that was published
    // in the meantime.
    this._showConfirmView(`Update failed: ${why}`, () => this._checkUpdate(), undefined, {
      okName: 'Retry',
      delayTime: 5,
    });
  }
}
