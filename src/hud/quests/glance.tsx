import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import type { Reward } from '../../core/reward-utils';
import { Image } from '../../engine/pictures/image';
import { isCoin } from '../../ui/currencies/currencies';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { findItem } from '../../ui/rewards/find-item';

const PICTURE = { width: 36, height: 36 };

/** Money has pictures of its own, as in the purse. */
function Picture({ tempId }: Pick<Reward, 'tempId'>) {
  if (isCoin(tempId)) return <Image frame={GameUtils.getMoneyImg(tempId)} style={PICTURE} />;
  const icon = DownLoadUtils.getImgUrl(findItem(tempId)?.iconId ?? '', 'png', IMG_URL_TYPE.WUPING_ICON);
  return <Image src={DownLoadManager.getRemoteUrl(icon)} style={PICTURE} />;
}

/** So many have room; whoever looks at the quest sees the others. */
const MOST = 3;

/** What there is for a quest, in one line. */
export const Glance = ({ rewards }: { rewards: readonly Reward[] }) => (
  <Row gap={14}>
    {rewards.slice(0, MOST).map(({ tempId, count }) => (
      <Row gap={6}>
        <Picture tempId={tempId} />
        <Label look="heavy" color={textColor.vellum.muted} text={MyUtils.formatNum2(count)} />
      </Row>
    ))}
    {rewards.length > MOST && <Label look="heavy" color={textColor.vellum.muted} text={`+${rewards.length - MOST}`} />}
  </Row>
);
