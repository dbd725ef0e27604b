import { EventCenter } from '../../core/events/event-center';
import { EventType } from '../../core/events/event-type';
import { MyLog } from '../../core/my-log';
import { Component } from '../../engine/component';
import { build } from '../hosts/hosts';
import { PlatformManager } from '../platform/platform-manager';
import { bytesToText, downloadText, installVersion } from './install-version';
import { checkManifest, MANIFEST_FILE_NAME, type Manifest, readManifest } from './manifest';

declare module '../../core/events/event-center' {
  interface EventArgs {
    /** Downloaded and total size in bytes. */
    HOTUPDATE_PROGRESS: [downloaded: number, total: number];
    HOTUPDATE_FAIL_UPDATE: [why: string];
  }
}

/** Updates the app to the current version of its channel. Events report the progress and the result. */
export class HotUpdate extends Component {
  static instance: HotUpdate;
  private readonly files = PlatformManager.host.files!;
  /** Read at the start, as "Fix" may delete the files of the running program. */
  private readonly localManifest = this.files.read(MANIFEST_FILE_NAME);

  override onLoad(): void {
    HotUpdate.instance = this;
  }

  async checkUpdate(version: string, address: string): Promise<void> {
    const { instance: events } = EventCenter;
    try {
      const source = checkAddress(address);
      const text = await downloadText(source.href);
      const manifest = await checkManifest(text, build.updateKey, version);
      if (hasSameFiles(manifest, readManifest(bytesToText(await this.localManifest)))) {
        return events.emit(EventType.HOTUPDATE_ALREADY_UP_TO_DATE);
      }
      events.emit(EventType.HOTUPDATE_UPDATE_NEED);
      await installVersion(this.files, text, new URL('.', source).href, (downloaded, total) =>
        events.emit(EventType.HOTUPDATE_PROGRESS, downloaded, total),
      );
      events.emit(EventType.HOTUPDATE_UPDATE_FINISH);
    } catch (error) {
      MyLog.error('update failed:', error);
      events.emit(EventType.HOTUPDATE_FAIL_UPDATE, (error as Error).message);
    }
  }
}

const hasSameFiles = (online: Manifest, local: Manifest): boolean =>
  Object.entries(online.files).every(([path, { sha256 }]) => local.files[path]?.sha256 === sha256);

const LOCAL_HOSTS = ['localhost', '127.0.0.1', '[::1]'];

/** Checks the address of an update. Throws unless the connection is encrypted or doesn't leave this device. */
function checkAddress(address: string): URL {
  const url = new URL(address, location.href);
  const isSafe = url.protocol === 'https:' || (url.protocol === 'http:' && LOCAL_HOSTS.includes(url.hostname));
  if (!isSafe) throw new Error('The connection is not safe');
  return url;
}
