import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { motion } from '../../../ui/kit/appear';
import { rays } from '../../../ui/kit/art/rays';
import { Box } from '../../../ui/kit/box';
import { GlowCard } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { textColor } from '../../../ui/kit/theme';
import { makeBadge, nameOf, rankOf } from './badge';

const BADGE = 300;
const REACH = 250;
/** Seconds for one turn of the light, and in which the badge falls. */
const ROUND = 25;
const FALL = 0.18;
const drawRays = () => [{ d: rays(REACH, REACH, 16, REACH), fill: '#FFE3A0' }];

/** The new week's rank, in a burst of light. */
export class BattlefrontDlg extends BaseDialog<Body<'Int2StrMsg'>> {
  override kind = 'popup' as const;
  override closesOutside = true;
  private readonly light = make(Painting, {
    makeDrawing: drawRays,
    style: {
      position: 'absolute',
      left: BADGE / 2 - REACH,
      top: BADGE / 2 - REACH,
      width: 2 * REACH,
      height: 2 * REACH,
    },
  });
  private readonly icon = make(Box, { name: 'icon', style: { width: BADGE, height: BADGE } });
  private readonly imgTitle = make(Label, { name: 'imgTitle', look: 'triumph', color: textColor.ink.gold });
  private readonly txtName = make(Label, { name: 'txtName', look: 'title', color: textColor.ink.title });

  view = () => {
    this.light.node.alpha = 0.42;
    this.light.node.setAnchor(0.5, 0.5);
    return (
      <GlowCard title="Military Rank" onClose={this.onClickCloseBtn}>
        {this.imgTitle}
        <Box style={{ width: BADGE, height: BADGE, marginVertical: 30 }}>{[this.light, this.icon]}</Box>
        {this.txtName}
      </GlowCard>
    );
  };

  override refresh(news?: Body<'Int2StrMsg'>): void {
    if (!news) return;
    const badge = makeBadge(news.strValue, BADGE);
    this.imgTitle.text = news.intValue === 1 ? 'Promoted' : 'Your new rank';
    this.icon.refill(badge);
    this.txtName.text = nameOf(rankOf(news.strValue));
    if (motion.isReduced) return;
    move(this.light.node, this).to(ROUND, { angle: 360 }).repeat().start();
    badge.node.scale.set(1.6);
    move(badge.node, this).to(FALL, { scale: 1 }, 'quadIn').start();
  }
}
