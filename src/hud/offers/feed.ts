import { MyLog } from '../../core/my-log';
import { services } from '../../core/services';
import { PlatformManager } from '../../login/platform/platform-manager';

/** Id of the AFK feature. */
export const AFK_FEATURE_ID = 'so_tuoguan';

const FEED_TYPE = 'play';
const FEED_SCENE = 1;

/** Asks players who can use AFK to subscribe to the game in the host app's feed, if it has one. */
export async function offerFeedSubscription(): Promise<void> {
  const { host, channel } = PlatformManager;
  if (!host.feed || !channel.feedContent || !services.isOpenById(AFK_FEATURE_ID)) return;
  try {
    const status = await host.feed.status(FEED_TYPE, FEED_SCENE);
    if (status === 0) await host.feed.subscribe(FEED_TYPE, FEED_SCENE, channel.feedContent);
    MyLog.log('feed of the host:', status);
  } catch (error) {
    MyLog.log('no feed of the host:', error);
  }
}
