/*
 * Shows how far the player's chest score is from the next reward, and offers the claim button once
 * it is reached. Each call of `show` reads the milestone of the given kind again and rewrites
 * every part of the row. The only state kept between calls is whether the last one found a
 * claimable reward, which decides if the bar flashes. A tap on the button is handed on to
 * `onClaim`.
 */
import { COLOR_CONST } from '../../core/constants/colours';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import { animate, stopMotions } from '../../engine/motion';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { RichText } from '../../ui/kit/rich-text';
import { getItemConfigById } from '../model/item-rows';
import { chestKinds, milestoneOf } from './chests';

/** Progress to the next reward for opening chests of a kind, with the button to claim it. */
export class ScoreBar extends Row {
  onClaim?: (button: Button) => void;
  private readonly picture = make(Image, { name: 'baoku_small', style: { width: 64, height: 64 } });
  private readonly text = make(RichText, { name: 'score_jindu', look: 'small', align: 'center' });
  private readonly bar = make(ProgressBar, { name: 'progress', text: '' });
  /**
   * Lies over the bar without taking up room in the column, and is seen only while it flashes.
   */
  private readonly shine = make(Box, {
    skin: 'lost',
    style: { position: 'absolute', left: 3, right: 3, top: 3, height: 22 },
  });
  private readonly button = make(Button, {
    name: 'getGiftBtn',
    size: 'small',
    // `onClaim` is looked up at the tap, so it can be set after the bar is made.
    onTap: (button) => this.onClaim?.(button),
  });
  private isReady = false;

  constructor(node?: Node) {
    super(node);
    this.skin = 'row';
    this.style = { height: 124, gap: 14, paddingLeft: 16, paddingRight: 16 };
    this.shine.node.alpha = 0;
    this.append([
      this.picture,
      <Column grow={1} gap={6}>
        {this.text}
        <Row gap={14}>
          <Column grow={1}>{[this.bar, this.shine]}</Column>
          {this.button}
        </Row>
      </Column>,
    ]);
  }

  /** Shows the progress. Returns whether a reward can be claimed. */
  show(kind: number): boolean {
    // Without a milestone the row stays in place, but with empty texts, an empty bar and an
    // inactive button.
    const { row, score, isClaimable } = milestoneOf(kind) ?? { score: 0, isClaimable: false };
    // A score of 84 out of 100 leaves 16 missing, shown in red. From 100 on the result is held at
    // 0 and turns green.
    const missing = Math.max(0, (row?.score ?? 0) - score);
    const color = missing ? COLOR_CONST.RED : COLOR_CONST.GREEN;
    // Falls back to the name of the chest kind if no item is found for the reward.
    const reward = getItemConfigById(row?.lootId ?? '')?.name ?? chestKinds[kind]!;
    this.text.text = row ? StringUtils.formatStr(LanguageConst.baoku1, color, missing, `1 ${reward}`) : '';
    this.bar.text = row ? `Chest score ${score}/${row.score}` : '';
    this.bar.part = row ? score / row.score : 0;
    this.picture.frame = row?.resId ?? '';
    this.button.active = isClaimable;
    this.button.look = 'primary';
    this.button.text = isClaimable ? 'Claim' : 'Score Insufficient';
    // Flashes only on the change to claimable, not on each redraw. The flag isn't kept per kind,
    // so going from one claimable kind straight to another doesn't flash.
    if (isClaimable && !this.isReady) this.flashBar();
    this.isReady = isClaimable;
    return isClaimable;
  }

  private flashBar(): void {
    const { node } = this.shine;
    // An earlier fade that still runs would otherwise go on lowering the opacity of the new flash.
    stopMotions(node);
    node.alpha = 1;
    animate(node).to(0.7, { alpha: 0 }, 'quadIn').start();
  }
}
