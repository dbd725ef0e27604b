import { MyLog } from '../../core/my-log';
import { services } from '../../core/services';
import { PlatformManager } from '../../login/platform/platform-manager';

/** The character plays by himself. */
export const HOSTING = 'so_tuoguan';

const KIND = 'play';
const SCENE = 1;

/** Whoever can leave the game to itself is asked to follow it in the feed of his host, where it has one. */
export async function offerFeed(): Promise<void> {
  const { host, channel } = PlatformManager;
  if (!host.feed || !channel.feedContent || !services.isOpenById(HOSTING)) return;
  try {
    const status = await host.feed.status(KIND, SCENE);
    if (status === 0) await host.feed.subscribe(KIND, SCENE, channel.feedContent);
    MyLog.log('feed of the host:', status);
  } catch (error) {
    MyLog.log('no feed of the host:', error);
  }
}
