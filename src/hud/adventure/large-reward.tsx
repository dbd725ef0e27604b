/*
 * Builds a column with a heading, a task count and a strip of reward items. `show` sets the whole
 * content from one object, so that skin, count and items follow the same state. A tap travels from
 * an item to `onClaim`, and the owner of the column decides what a claim does.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { setSkin } from '../../ui/kit/skin';
import { Strip } from '../../ui/kit/strip';
import { gap, textColor } from '../../ui/kit/theme';
import type { GiftState } from '../../ui/rewards/gift-state';
import type { GoalRewards } from './goal-table';
import { MaoXianItem } from './mao-xian-item';

const { muted, good } = textColor.vellum;

interface LargeRewardContent {
  text: string;
  done: number;
  need: number;
  state: GiftState;
  awards: GoalRewards;
}

const MAX_FITTING_ITEMS = 3;

/** Reward for a part of a zone's goals, or for all of them. A tap on the items claims it. */
export class LargeReward extends Column {
  onClaim?: () => void;
  private readonly text = make(Label, { look: 'heading' });
  private readonly count = make(Label, { look: 'chip' });
  private readonly items = new Strip();

  constructor(node?: Node) {
    super(node);
    this.style = { flexGrow: 1, flexBasis: 0, gap: 12, padding: 18, paddingTop: 12 };
    this.append([<Row justify="space-between">{[this.text, this.count]}</Row>, this.items]);
  }

  show({ text, done, need, state, awards }: LargeRewardContent): void {
    setSkin(this, state === 'claimable' ? 'rowOwn' : 'row');
    this.text.text = text;
    // Capped at the need: 5 done of 3 reads "Tasks: 3 / 3".
    this.count.text = `Tasks: ${Math.min(done, need)} / ${need}`;
    this.count.color = done < need ? muted : good;
    // If the items don't all fit, a part of the last one is visible.
    this.items.contentStyle = { gap: awards.length > MAX_FITTING_ITEMS ? gap.cells : gap.cells + 7 };
    this.items.replaceChildren(
      awards.map((entry) => {
        // Reads `onClaim` at the time of the tap. `MaoXianDlg` sets the handler after `show`, so
        // passing its value here would keep an old one or none.
        const item = make(MaoXianItem, { onClaim: () => this.onClaim?.() });
        item.show(entry, state);
        return item;
      }),
    );
  }
}
