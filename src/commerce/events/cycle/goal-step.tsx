import { withCommas } from '../../../core/my-utils';
import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Box, Column, Row } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Label } from '../../../ui/kit/label';
import { setSkin } from '../../../ui/kit/skin';
import { textColor } from '../../../ui/kit/theme';
import '../../../ui/offers/skins';
import { ClaimButton } from '../../../ui/rewards/claim-button';
import { GiftCells } from '../../../ui/rewards/gift-cells';
import '../../../ui/rewards/skins';
import type { Task } from '../../../ui/rewards/task-row';
import { ListItem } from '../../../ui/widgets/list-item';

const GOAL_STEP_HEIGHT = 112;
const LADDER_WIDTH = 104;
const GOAL_DISC_SIZE = 78;
const POLE_WIDTH = 14;
/** Minimum width of the text beside many items. The longest word, "diamonds", just fits. */
const MIN_TEXT_WIDTH = 96;

/** Step in a ladder of goals: the amount to reach, and the rewards for it. */
export class GoalStep extends ListItem<Task> {
  onClaim?: (task: Task, button: Button) => void;
  private readonly pole = make(Box, {
    skin: 'pole',
    style: {
      position: 'absolute',
      left: (LADDER_WIDTH - POLE_WIDTH) / 2,
      top: 0,
      width: POLE_WIDTH,
      height: GOAL_STEP_HEIGHT,
    },
  });
  private readonly lit = make(Box, {
    skin: 'poleLit',
    style: { position: 'absolute', left: 3, top: 0, width: POLE_WIDTH - 6 },
  });
  private readonly need = make(Label, { look: 'heading', color: textColor.ink.gold, fit: true });
  private readonly disc = make(Row, {
    justify: 'center',
    style: { width: GOAL_DISC_SIZE, height: GOAL_DISC_SIZE, paddingHorizontal: 6 },
  });
  private readonly cells = make(GiftCells, { size: 76 });
  private readonly txtNeed = make(Label, {
    look: 'caption',
    color: textColor.vellum.muted,
    align: 'center',
    wrap: true,
    style: { flexGrow: 1, flexBasis: 0, minWidth: MIN_TEXT_WIDTH },
  });
  private readonly action = make(ClaimButton, {
    size: 'small',
    style: { width: 164 },
    onClaim: (button) => this.dataSource && this.onClaim?.(this.dataSource, button),
  });
  private readonly card = make(Row, {
    grow: 1,
    gap: 10,
    style: { marginVertical: 5, paddingHorizontal: 18, paddingBottom: 4 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: GOAL_STEP_HEIGHT, alignItems: 'stretch' };
    this.pole.children = this.lit;
    this.disc.children = this.need;
    this.card.children = [this.cells, this.txtNeed, this.action];
    this.append([
      <Column align="center" justify="center" style={{ width: LADDER_WIDTH }}>
        {[this.pole, this.disc]}
      </Column>,
      this.card,
    ]);
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { id, state, done, need, items, text, onGo } = this.dataSource;
    const part = state === 'open' ? done / need : 1;
    this.name = `task${id}`;
    this.need.text = withCommas(need);
    this.txtNeed.text = text;
    this.lit.visible = part > 0;
    this.lit.style = { height: GOAL_STEP_HEIGHT * part };
    setSkin(this.disc, part < 1 ? 'rung' : 'rungLit');
    setSkin(this.card, state === 'claimable' ? 'cardReady' : 'card');
    this.cells.items = items;
    this.cells.state = state;
    this.action.visible = state !== 'open' || !!onGo;
    Object.assign(this.action, { onGo, state });
  }
}
