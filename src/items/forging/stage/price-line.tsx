import { Row } from '../../../ui/kit/box';
import { CostView } from '../../../ui/kit/cost';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { TipsViewType } from '../../../ui/tips/tips-const';
import { TipsManager } from '../../../ui/tips/tips-manager';
import type { Price } from '../../widgets/prices';

/** A touch tells what it is, or leads to more of it when it is short. */
const Paid = (price: Price) => (
  <Row
    onTap={({ node: target }) =>
      TipsManager.showTipsDlg({ viewType: TipsViewType.Item, tipsData: { tempId: price.id }, target })
    }
  >
    <CostView {...price} />
  </Row>
);

/** What smiths ask for, beside what the player has. */
export const PriceLine = ({ text, prices }: { text: string; prices: readonly Price[] }) => (
  <Row gap={16} justify="center" style={{ minHeight: 56, flexShrink: 1, flexWrap: 'wrap' }}>
    <Label color={textColor.vellum.muted} text={text} />
    {prices.map(Paid)}
  </Row>
);
