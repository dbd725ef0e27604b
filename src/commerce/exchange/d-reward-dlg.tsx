import { withCommas } from '../../core/my-utils';
import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { Flash, Sparks } from '../../ui/kit/burst';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';

const SIDE = 420;
/** A heap of coins: how far aside, how high, how large. */
const heap = [
  [-112, 96, 128],
  [112, 96, 128],
  [0, 110, 156],
  [-60, 34, 136],
  [62, 30, 140],
  [0, -38, 148],
] as const;

/** What the still has given, and whether it has boiled over. */
export class DRewardDlg extends BaseDialog<{ money: number; times: number }> {
  // Its words lie on what is behind it: that is dimmed as for a whole page.
  override kind = 'dialog' as const;
  override closesOutside = true;
  private readonly flash = make(Flash, { style: whole });
  private readonly sparks = make(Sparks, { style: whole });
  private readonly critical = make(Label, { name: 'baoji', look: 'triumph', color: '#FF9B70' });
  private readonly amount = make(Label, { look: 'triumph', color: textColor.ink.gold });

  view = () => (
    <Column align="center" gap={10} onTap={this.onClickCloseBtn}>
      <Row justify="center" style={{ height: 90 }}>
        {this.critical}
      </Row>
      <Box style={{ width: SIDE, height: SIDE }}>
        {this.flash}
        {heap.map(([x, y, size]) => (
          <Icon
            icon="boundCoins"
            size={size}
            style={{ position: 'absolute', left: SIDE / 2 + x - size / 2, top: SIDE / 2 + y - size / 2 }}
          />
        ))}
        {this.sparks}
      </Box>
      {this.amount}
      <Label look="toast" color={textColor.ink.muted} text="Tap to close" style={{ marginTop: 34 }} />
    </Column>
  );

  override onLoad(): void {
    this.style = { top: '14%', alignItems: 'center', justifyContent: 'center' };
  }

  override refresh(won = { money: 0, times: 1 }): void {
    const { money, times } = won;
    const isCritical = times > 1;
    this.critical.visible = isCritical;
    this.critical.text = `Critical! x${times}`;
    this.amount.text = `+${withCommas(money)}`;
    this.flash.play();
    this.sparks.play(isCritical ? 60 : 24);
    if (motion.isReduced) return;
    for (const [{ node }, from] of [[this.critical, 1.6] as const, [this.amount, 0.7] as const]) {
      node.scale.set(from);
      move(node, this).to(0.18, { scale: 1 }, 'quadIn').start();
    }
  }
}
