/*
 * Shows a popup with a title, a rank's badge in front of turning rays, and the rank's name. view
 * lays out the holders, and refresh fills them from the message it is given, then starts the two
 * animations unless motion is reduced. Each refresh with news makes a new badge, while the rays'
 * node is kept.
 */
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import type { Body } from '../../../net/bodies';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { motion } from '../../../ui/kit/appear';
import { raysPath } from '../../../ui/kit/art/rays';
import { Box } from '../../../ui/kit/box';
import { GlowCard } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { Painting } from '../../../ui/kit/painting';
import { textColor } from '../../../ui/kit/theme';
import { makeBadge, militaryRank, militaryRankName } from './badge';

const BADGE_SIZE = 300;
const RAYS_RADIUS = 250;
const RAYS_TURN_SECONDS = 25;
const BADGE_DROP_SECONDS = 0.18;
const drawRays = () => [{ d: raysPath(RAYS_RADIUS, RAYS_RADIUS, 16, RAYS_RADIUS), fill: '#FFE3A0' }];

/** Dialog with the military rank that the player has reached in the new week. */
export class BattlefrontDlg extends BaseDialog<Body<'Int2StrMsg'>> {
  override kind = 'popup' as const;
  override closesOutside = true;
  /**
   * Centres the rays on the badge: 300 / 2 - 250 gives an offset of -100, so the square of 500
   * reaches 100 beyond the badge on every side.
   */
  private readonly light = make(Painting, {
    makeDrawing: drawRays,
    style: {
      position: 'absolute',
      left: BADGE_SIZE / 2 - RAYS_RADIUS,
      top: BADGE_SIZE / 2 - RAYS_RADIUS,
      width: 2 * RAYS_RADIUS,
      height: 2 * RAYS_RADIUS,
    },
  });
  private readonly icon = make(Box, { name: 'icon', style: { width: BADGE_SIZE, height: BADGE_SIZE } });
  private readonly imgTitle = make(Label, { name: 'imgTitle', look: 'triumph', color: textColor.ink.gold });
  private readonly txtName = make(Label, { name: 'txtName', look: 'title', color: textColor.ink.title });

  view = () => {
    this.light.node.alpha = 0.42;
    // With the anchor in the middle the rays turn about their own centre instead of swinging round
    // a corner.
    this.light.node.setAnchor(0.5, 0.5);
    return (
      <GlowCard title="Military Rank" onClose={this.onClickCloseBtn}>
        {this.imgTitle}
        <Box style={{ width: BADGE_SIZE, height: BADGE_SIZE, marginVertical: 30 }}>{[this.light, this.icon]}</Box>
        {this.txtName}
      </GlowCard>
    );
  };

  override refresh(news?: Body<'Int2StrMsg'>): void {
    if (!news) return;
    const badge = makeBadge(news.strValue, BADGE_SIZE);
    this.imgTitle.text = news.intValue === 1 ? 'Promoted' : 'Your new rank';
    this.icon.replaceChildren(badge);
    this.txtName.text = militaryRankName(militaryRank(news.strValue));
    // Must stay ahead of the scaling below: otherwise the badge would remain at 1.6 times its size
    // with no animation to bring it back to 1.
    if (motion.isReduced) return;
    // A full turn ends where it began, so the repetition shows no jump.
    animate(this.light.node, this).to(RAYS_TURN_SECONDS, { angle: 360 }).repeat().start();
    badge.node.scale.set(1.6);
    animate(badge.node, this).to(BADGE_DROP_SECONDS, { scale: 1 }, 'quadIn').start();
  }
}
