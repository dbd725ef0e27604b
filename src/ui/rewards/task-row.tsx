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
/** What is over steps back. */
const OVER = 0.72;
const CELL = 72;
/** Where there are many things the words keep at least that. */
const WORDS = 216;
/** More things than that never have room: then two places tell of them, and the words get the others. */
const MOST = 3;
const widthOf = (things: number) => Math.max(0, things * (CELL + gap.cells) - gap.cells);

/** Something to do, and what there is for it. Whoever knows it by other numbers tells it in these words. */
export interface Task {
  id: string;
  state: GiftState;
  /** How often it was done, and how often it has to be: 0 for what nobody counts. */
  done: number;
  need: number;
  items: readonly RewardEntry[];
  /** Points, in place of items. */
  points?: number;
  /** The same for what is neither: "+1 Hour". */
  gain?: string;
  /** "%s" stands for `done`, and another one for `need`. Empty where the heading of the list says it. */
  text: string;
  /** A second line, where nothing is counted. */
  note?: string;
  icon?: IconName;
  /** The address of a picture, in place of an icon. */
  picture?: string;
  /** Leads to where it is done. */
  onGo?: () => void;
  goText?: string;
  /** What it waits for, in place of a button. */
  waitsFor?: string;
}

/** A task of a list, with its gift and a button. */
export class TaskRow extends ListRow<Task> {
  /** Without it what waits is claimed elsewhere: the row has no button for it. */
  onClaim?: (task: Task, button: Button) => void;
  /** Whether the items tell, too, how far he is. */
  marksItems = false;
  private kept = 0;
  private readonly icon = make(Icon, { size: 46 });
  private readonly picture = make(Image, { style: { width: 46, height: 46 } });
  private readonly tile = <IconPlate>{[this.icon, this.picture]}</IconPlate>;
  private readonly text = make(RichText, { look: 'heavy' });
  private readonly note = make(RichText, { look: 'small', color: muted });
  private readonly bar = make(ProgressBar, { kind: 'progress' });
  private readonly cells = make(GiftCells, { size: CELL });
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
      <Column gap={10} grow={1} style={{ minWidth: WORDS }}>
        {[this.text, this.note, this.bar]}
      </Column>,
      this.cells,
      this.points,
      this.action,
    ]);
  }

  /** Where all rows of a page shall be seen at once. The button is as wide as its words. */
  set compact(isCompact: boolean) {
    this.style = { height: isCompact ? 104 : 124 };
    this.action.style = isCompact ? { width: 'auto', minWidth: 128 } : { width: 164 };
    this.room = isCompact ? 0 : 2;
  }

  /** For so many things in every row, so that all bars end below each other. */
  set room(things: number) {
    this.kept = things;
    this.cells.style = { minWidth: widthOf(things) };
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
    this.node.alpha = state === 'claimed' ? OVER : 1;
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
    this.cells.style = { maxWidth: items.length > MOST ? widthOf(Math.max(2, this.kept)) : '100%' };
    this.cells.items = items;
    if (this.marksItems) this.cells.state = state;
    this.points.visible = points > 0 || !!gain;
    this.star.visible = !gain;
    this.gain.text = gain || `+${points}`;
    this.action.visible = state !== 'claimable' || !!this.onClaim;
    Object.assign(this.action, { onGo, goText, waitsFor, state });
  }
}
