import { vi } from 'vitest';
import './features';
import './server';
import { findConfiguration } from '../sandbox/content/configuration.ts';
import { DownLoadManager } from '../src/core/content/down-load-manager';
import { MyLog } from '../src/core/my-log';
import { mainScene } from '../src/core/start/main';
import { ConfigManager } from '../src/core/tables/config-manager';
import { builtInPictures } from '../src/engine/pictures/image';
import { richPictures } from '../src/engine/rich-text/pictures';
import { frameTexture } from '../src/ui/kit/frames';
import { Gallery } from './gallery';

mainScene.add('Gallery', { layer: 'BottomLayer', create: () => new Gallery() });

/** Only the design tables can be loaded. All other downloads never end. */
vi.stubGlobal('fetch', async (address: string) => {
  const [path = ''] = address.replace('/cdn/', '').split('?');
  const file = await findConfiguration(path);
  return file ? new Response(file as BodyInit) : new Promise(() => {});
});

builtInPictures.find = richPictures.find = frameTexture;

/** Prepares tests that open the gallery by loading the main scene. */
export async function prepareGallery(): Promise<void> {
  vi.spyOn(MyLog, 'log').mockReturnValue();
  if (ConfigManager.loadComp) return;
  DownLoadManager.init();
  await DownLoadManager.initRemoteConfig(() => {});
  await ConfigManager.loadAllConfig(() => {});
}
