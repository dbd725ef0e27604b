import { HtmlUtils } from '../../core/html-utils';
import { withCommas } from '../../core/my-utils';
import { StringUtils } from '../../core/string-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Image } from '../../engine/pictures/image';
import { ProgressBar } from '../kit/bar';
import { Column, Row } from '../kit/box';
import type { Button } from '../kit/button';
import { IconPlate } from '../kit/edge-button';
import { Icon } from '../kit/icon';
import type { IconName } from '../kit/icon-names';
import { Label } from '../kit/label';
import { ListRow } from '../kit/list-row';
import { RichText } from '../kit/rich-text';
import { gap, textColor } from '../kit/theme';
import { ClaimButton } from './claim-button';
import { GiftCells } from './gift-cells';
import type { GiftState } from './gift-state';
import type { RewardEntry } from './reward-entry';

const { good, bad, muted } = textColor.vellum;
/** Alpha of a row whose reward has been claimed. */
const CLAIMED_ALPHA = 0.72;
const CELL_SIZE = 72;
/** Minimum width of the text beside many items. */
const MIN_TEXT_WIDTH = 216;
/** More items than this never fit: then two cells stand for all of them, and the text gets the remaining space. */
const MAX_ITEMS = 3;
const itemsWidth = (things: number) => Math.max(0, things * (CELL_SIZE + gap.cells) - gap.cells);

/** Task and its reward, as `TaskRow` shows them. Features convert their own data to it. */
export interface Task {
  id: string;
  state: GiftState;
  /** How often the task was done, and how often it has to be. 0: not counted. */
  done: number;
  need: number;
  items: readonly RewardEntry[];
  /** Points that the task gives in place of items. */
  points?: number;
  /** Text for rewards that are neither items nor points: "+1 Hour". */
  gain?: string;
  /**
   * Text of the task. The first "%s" stands for `done`, a second one for `need`. Empty if the heading of the list says
   * it.
   */
  text: string;
  /** Second line of text, for tasks that aren't counted. */
  note?: string;
  icon?: IconName;
  /** URL of a picture, in place of the icon. */
  picture?: string;
  /** Leads to where the task is done. */
  onGo?: () => void;
  goText?: string;
  /** Text in place of the button: what the task waits for. */
  waitsFor?: string;
}

/** Row for a task, with its reward and a button. */
export class TaskRow extends ListRow<Task> {
  /** Called when the player claims the reward. Without it, rewards are claimed elsewhere and have no button here. */
  onClaim?: (task: Task, button: Button) => void;
  /** The items have marks that show the state of the task, too. */
  marksItems = false;
  private reservedItems = 0;
  private readonly icon = make(Icon, { size: 46 });
  private readonly picture = make(Image, { style: { width: 46, height: 46 } });
  private readonly tile = <IconPlate>{[this.icon, this.picture]}</IconPlate>;
  private readonly text = make(RichText, { look: 'heavy' });
  private readonly note = make(RichText, { look: 'small', color: muted });
  private readonly bar = make(ProgressBar, { kind: 'progress' });
  private readonly cells = make(GiftCells, { size: CELL_SIZE });
  private readonly star = make(Icon, { icon: 'levelUp', size: 32 });
  private readonly gain = make(Label, { look: 'heavy' });
  private readonly points = <Row gap={2}>{[this.star, this.gain]}</Row>;
  private readonly action = make(ClaimButton, {
    size: 'small',
    style: { width: 164 },
    onClaim: (button) => this.dataSource && this.onClaim?.(this.dataSource, button),
  });

  constructor(node?: Node) {
    super(node);
    this.style = { gap: 14 };
    this.room = 2;
    this.append([
      this.tile,
      <Column gap={10} grow={1} style={{ minWidth: MIN_TEXT_WIDTH }}>
        {[this.text, this.note, this.bar]}
      </Column>,
      this.cells,
      this.points,
      this.action,
    ]);
  }

  /** Makes the row lower, for pages that show all their rows at once. The button is as wide as its text. */
  set compact(isCompact: boolean) {
    this.style = { height: isCompact ? 104 : 124 };
    this.action.style = isCompact ? { width: 'auto', minWidth: 128 } : { width: 164 };
    this.room = isCompact ? 0 : 2;
  }

  /** Number of items for which every row leaves space, so that all progress bars end below each other. */
  set room(things: number) {
    this.reservedItems = things;
    this.cells.style = { minWidth: itemsWidth(things) };
  }

  protected override updateByDataSource(): void {
    if (!this.dataSource) return;
    const {
      id,
      state,
      done,
      need,
      items,
      points = 0,
      gain = '',
      text,
      note = '',
      icon,
      picture = '',
      onGo,
      goText = 'Go',
      waitsFor = '',
    } = this.dataSource;
    this.name = `task${id}`;
    this.own = state === 'claimable';
    this.node.alpha = state === 'claimed' ? CLAIMED_ALPHA : 1;
    this.tile.visible = !!icon || !!picture;
    this.icon.visible = !!icon;
    if (icon) this.icon.icon = icon;
    this.picture.visible = !!picture;
    this.picture.src = picture;
    this.text.text = StringUtils.formatStr(text, HtmlUtils.addColor(done, done < need ? bad : good), need);
    this.text.visible = !!text;
    this.note.text = note;
    this.note.visible = !!note;
    this.bar.visible = need > 0;
    this.bar.text = `${withCommas(done)} / ${withCommas(need)}`;
    this.bar.part = need && done / need;
    this.cells.visible = items.length > 0;
    this.cells.style = { maxWidth: items.length > MAX_ITEMS ? itemsWidth(Math.max(2, this.reservedItems)) : '100%' };
    this.cells.items = items;
    if (this.marksItems) this.cells.state = state;
    this.points.visible = points > 0 || !!gain;
    this.star.visible = !gain;
    this.gain.text = gain || `+${points}`;
    this.action.visible = state !== 'claimable' || !!this.onClaim;
    Object.assign(this.action, { onGo, goText, waitsFor, state });
  }
}
