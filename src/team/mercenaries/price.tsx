import { GameUtils } from '../../core/game-utils';
import { MyUtils } from '../../core/my-utils';
import { Image } from '../../engine/pictures/image';
import { Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';

/** Price of a single entry in a list. */
export const Price = ({ money, amount }: { money: string; amount: number }) => (
  <Row gap={10}>
    <Image frame={GameUtils.getMoneyImg(money)} style={{ width: 38, height: 38 }} />
    <Label look="heading" text={MyUtils.formatNum2(amount)} />
  </Row>
);
