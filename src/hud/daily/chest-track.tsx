import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Row } from '../../ui/kit/box';
import { shake } from '../../ui/kit/gestures';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { Seal } from '../../ui/kit/seal';
import { textColor } from '../../ui/kit/theme';
import type { Chest } from './daily-state';

const SIDE = 62;
/** What isn't earned yet has no shine. */
const DULL = '#A79B8C';
/** Seconds between two attempts of a full chest to get attention. */
const PATIENCE = 2;

class ChestButton extends Box {
  private readonly lid = make(Icon, { size: SIDE });
  private readonly seal = make(Seal, { right: -4, top: 0 });
  private readonly tick = make(Icon, { icon: 'done', size: 32, style: { position: 'absolute', right: -8, bottom: 0 } });
  private isFull = false;

  view = () => [this.lid, this.tick, this.seal];

  onLoad(): void {
    this.schedule(() => this.isFull && shake(this.lid.node), PATIENCE);
  }

  set state(state: Chest['state']) {
    this.isFull = state === 'claimable';
    this.lid.icon = state === 'claimed' ? 'chestOpen' : 'chestClosed';
    this.lid.tint = state === 'open' ? DULL : '#FFFFFF';
    this.tick.visible = state === 'claimed';
    this.seal.visible = this.isFull;
  }
}

/** Points that are gathered, and above each mark of their bar a chest. */
export class ChestTrack extends Column {
  title = '';
  icon!: IconName;
  kind!: 'progress' | 'energy';
  /** A finger has touched one of them. */
  onChest?: (chest: Chest, target: Node) => void;
  private readonly points = make(Label, { look: 'heading', color: textColor.vellum.link });
  private readonly bar = make(ProgressBar, { style: { marginTop: -2, marginBottom: 4 } });
  private readonly chests = make(Row, { style: { height: SIDE } });
  private readonly marks = make(Row, { style: { height: 28 } });
  private readonly buttons = new Map<number, ChestButton>();

  view = () => {
    this.bar.kind = this.kind;
    return [
      <Row justify="space-between" style={{ height: 36 }}>
        <Row gap={8}>
          <Icon icon={this.icon} size={34} />
          <Label look="heading" text={this.title} />
        </Row>
        {this.points}
      </Row>,
      // The last chest stands on the end of the bar.
      <Column style={{ marginRight: SIDE / 2 }}>{[this.chests, this.bar, this.marks]}</Column>,
    ];
  };

  /** `isNew`: the player has just opened the page, and nothing runs. */
  show(points: number, chests: readonly Chest[], isNew: boolean): void {
    if (!this.buttons.size) this.build(chests);
    const most = chests.at(-1)?.need ?? 1;
    this.points.text = `${Math.min(points, most)} / ${most}`;
    if (isNew) this.bar.part = points / most;
    else this.bar.runTo(points / most);
    for (const chest of chests) {
      const button = this.buttons.get(chest.id)!;
      button.state = chest.state;
      button.onTap = () => this.onChest?.(chest, button.node);
    }
  }

  private build(chests: readonly Chest[]): void {
    let before = 0;
    for (const { id, need } of chests) {
      const button = make(ChestButton, { name: `${this.name.replace('pro', 'btn')}${need}` });
      this.buttons.set(id, button);
      this.chests.children = endOf(need - before, button);
      this.marks.children = endOf(
        need - before,
        <Label look="chip" color={textColor.vellum.muted} text={`${need}`} align="center" style={{ width: SIDE }} />,
      );
      before = need;
    }
  }
}

/** A part of the way that is as long as its points; what it leads to has its middle on the end. */
const endOf = (points: number, what: Child) => (
  <Row grow={points} justify="flex-end">
    <Box style={{ marginRight: -SIDE / 2 }}>{what}</Box>
  </Row>
);
