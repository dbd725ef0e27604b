import { DownLoadManager } from '../../core/content/down-load-manager';
import { DownLoadUtils, IMG_URL_TYPE } from '../../core/content/down-load-utils';
import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { NET_ATT } from '../../core/record/net-att';
import type { Reward } from '../../core/reward-utils';
import { Image } from '../../engine/pictures/image';
import { isCoin } from '../../ui/currencies/currencies';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { findItem } from '../../ui/rewards/find-item';

const PICTURE_SIZE = { width: 36, height: 36 };

/** Picture of a reward. Currencies have icons of their own, as on the main screen. */
function RewardPicture({ tempId }: Pick<Reward, 'tempId'>) {
  if (isCoin(tempId)) return <Image frame={GameUtils.getMoneyImg(tempId)} style={PICTURE_SIZE} />;
  const icon = DownLoadUtils.getImgUrl(findItem(tempId)?.iconId ?? '', 'png', IMG_URL_TYPE.WUPING_ICON);
  return <Image src={DownLoadManager.getRemoteUrl(icon)} style={PICTURE_SIZE} />;
}

/** Names experience, as its star also stands for points. */
const amountText = (tempId: string, count: number): string =>
  `${MyUtils.formatNum2(count)}${tempId === `${NET_ATT.net_exp}` ? ' XP' : ''}`;

/** Maximum number of rewards in the line. The details of the quest show all of them. */
const MAX_REWARDS = 3;

/** Rewards of a quest in one line. */
export const RewardsPreview = ({ rewards }: { rewards: readonly Reward[] }) => (
  <Row gap={14}>
    {rewards.slice(0, MAX_REWARDS).map(({ tempId, count }) => (
      <Row gap={6}>
        <RewardPicture tempId={tempId} />
        <Label look="heavy" color={textColor.vellum.muted} text={amountText(tempId, count)} />
      </Row>
    ))}
    {rewards.length > MAX_REWARDS && (
      <Label look="heavy" color={textColor.vellum.muted} text={`+${rewards.length - MAX_REWARDS}`} />
    )}
  </Row>
);
