import { HtmlUtils } from '../../core/html-utils';
import { StringUtils } from '../../core/string-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../kit/bar';
import { Column } from '../kit/box';
import type { Button } from '../kit/button';
import { IconPlate } from '../kit/edge-button';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { ListRow } from '../kit/list-row';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';
import { ClaimButton, type GiftState } from './claim-button';
import { GiftCells } from './gift-cells';
import type { RewardEntry } from './reward-entry';

const { good, bad, muted } = textColor.vellum;
/** What is over steps back. */
const OVER = 0.72;

/** Something to do, and what there is for it. Whoever knows it by other numbers tells it in these words. */
export interface Task {
  id: string;
  state: GiftState;
  /** How often it was done, and how often it has to be: 0 for what nobody counts. */
  done: number;
  need: number;
  items: readonly RewardEntry[];
  /** "%s" stands for `done`, and another one for `need`. */
  text: string;
  /** A second line, where nothing is counted. */
  note?: string;
  icon?: IconName;
  /** Leads to where it is done. */
  onGo?: () => void;
  goText?: string;
}

/** A task of a list, with its gift and a button. */
export class TaskRow extends ListRow<Task> {
  onClaim?: (task: Task, button: Button) => void;
  private readonly icon = make(Icon, { size: 46 });
  private readonly tile = <IconPlate>{this.icon}</IconPlate>;
  private readonly text = make(RichText, { look: 'heavy' });
  private readonly note = make(RichText, { look: 'small', color: muted });
  private readonly bar = make(ProgressBar, { kind: 'progress', text: '' });
  /** Has room for two in every row, so that all bars end below each other. */
  private readonly cells = make(GiftCells, { size: 72, style: { minWidth: 153 } });
  private readonly action = make(ClaimButton, {
    size: 'small',
    style: { width: 164 },
    onClaim: (button) => this.dataSource && this.onClaim?.(this.dataSource, button),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { gap: 14 };
    this.append([
      this.tile,
      <Column gap={10} grow={1}>
        {[this.text, this.note, this.bar]}
      </Column>,
      this.cells,
      this.action,
    ]);
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const { id, state, done, need, items, text, note = '', icon, onGo, goText = 'Go' } = this.dataSource;
    this.name = `task${id}`;
    this.own = state === 'claimable';
    this.node.alpha = state === 'claimed' ? OVER : 1;
    this.tile.visible = !!icon;
    if (icon) this.icon.icon = icon;
    this.text.text = StringUtils.formatStr(text, HtmlUtils.addColor(done, done < need ? bad : good), need);
    this.note.text = note;
    this.note.visible = !!note;
    this.bar.visible = need > 0;
    this.bar.text = `${done} / ${need}`;
    this.bar.part = need && done / need;
    this.cells.visible = items.length > 0;
    this.cells.items = items;
    Object.assign(this.action, { onGo, goText, state });
  }
}
