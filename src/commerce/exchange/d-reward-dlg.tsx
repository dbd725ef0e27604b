import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { Box, fillParent } from '../../ui/kit/box';
import { Flash, Sparks } from '../../ui/kit/burst';
import { GlowCard } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const HEAP_WIDTH = 420;
const HEAP_HEIGHT = 300;
/** Coins of the heap: x and y from its middle, and size, in pixels. */
const coinPositions = [
  [-112, 68, 128],
  [112, 68, 128],
  [0, 82, 156],
  [-60, 6, 136],
  [62, 2, 140],
  [0, -66, 148],
] as const;

/** Dialog that shows how much gold an alchemy attempt has brought, and whether the attempt was critical. */
export class DRewardDlg extends BaseDialog<{ money: number; times: number }> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly flash = make(Flash, { style: fillParent });
  private readonly sparks = make(Sparks, { style: fillParent });
  private readonly critical = make(Label, { name: 'baoji', look: 'triumph', color: '#FF9B70' });
  private readonly amount = make(Label, { look: 'triumph', color: textColor.ink.gold });

  view = () => (
    <GlowCard title="Alchemy" onClose={this.onClickCloseBtn}>
      {this.critical}
      <Box style={{ width: HEAP_WIDTH, height: HEAP_HEIGHT }}>
        {this.flash}
        {coinPositions.map(([x, y, size]) => (
          <Icon
            icon="boundCoins"
            size={size}
            style={{ position: 'absolute', left: HEAP_WIDTH / 2 + x - size / 2, top: HEAP_HEIGHT / 2 + y - size / 2 }}
          />
        ))}
        {this.sparks}
      </Box>
      {this.amount}
    </GlowCard>
  );

  override refresh(won = { money: 0, times: 1 }): void {
    const { money, times } = won;
    const isCritical = times > 1;
    this.critical.visible = isCritical;
    this.critical.text = `Critical! ×${times}`;
    this.amount.text = `+${withCommas(money)} Bound Gold`;
    this.flash.play();
    this.sparks.play(isCritical ? 60 : 24);
    if (motion.isReduced) return;
    for (const [{ node }, from] of [[this.critical, 1.6] as const, [this.amount, 0.7] as const]) {
      node.scale.set(from);
      animate(node, this).to(0.18, { scale: 1 }, 'quadIn').start();
    }
  }
}
