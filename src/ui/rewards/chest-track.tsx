import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { motion } from '../kit/appear';
import { ProgressBar } from '../kit/bar';
import { Box, Column, Row } from '../kit/box';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { Seal } from '../kit/seal';
import { textColor } from '../kit/theme';
import { UISpineComp } from '../model/ui-spine-comp';
import { TipsViewType } from '../tips/tips-const';
import { TipsManager } from '../tips/tips-manager';
import type { GiftState } from './gift-state';
import type { RewardEntry } from './reward-entry';

/** A gift on the way: what it takes to get there, and what lies in it. */
export interface TrackedChest {
  id: string | number;
  need: number;
  state: GiftState;
  awards: readonly RewardEntry[];
}

const SIDE = 62;
/** What isn't earned yet has no shine. */
const DULL = '#A79B8C';
/** Hops like somebody who has been waiting for long. */
const WAITING = 'other/paihangbang_box01';
const { text, muted } = textColor.vellum;

/** One of them, wherever it stands. */
export class ChestButton extends Box {
  /** Its model, while it can be opened. */
  waitsAs = WAITING;
  private readonly lid = make(Icon, { size: SIDE });
  private readonly waiting = UISpineComp.create();
  private readonly seal = make(Seal, { right: -4, top: 0 });
  private readonly tick = make(Icon, { icon: 'done', size: 32, style: { position: 'absolute', right: -8, bottom: 0 } });

  constructor(node?: Node) {
    super(node);
    this.waiting.visible = false;
    this.waiting.node.position.set(SIDE / 2, SIDE);
    this.node.addChild(this.waiting.node);
    this.append([this.lid, this.tick, this.seal]);
  }

  set state(state: GiftState) {
    const isWaiting = state === 'claimable';
    this.lid.icon = state === 'claimed' ? 'chestOpen' : 'chestClosed';
    this.lid.tint = state === 'open' ? DULL : '#FFFFFF';
    this.tick.visible = state === 'claimed';
    this.seal.visible = isWaiting;
    this.show(isWaiting && !motion.isReduced);
  }

  /** Until it is there the still one stands for it. */
  private show(isMoving: boolean): void {
    const { lid, waiting } = this;
    lid.node.alpha = 1;
    waiting.visible = isMoving;
    if (!isMoving) return;
    waiting.play(this.waitsAs, 'animation', () => {
      if (waiting.visible) lid.node.alpha = 0;
    });
  }
}

/** How far one has come, and above the bar the chests that stand along the way. */
export class ChestTrack extends Column {
  kind!: 'progress' | 'energy';
  /** The model of the last one, while it can be opened, where that is a greater one. */
  greatest = WAITING;
  /** One that waits was touched. The others tell what lies in them. */
  onClaim?: (chest: TrackedChest) => void;
  private readonly bar = make(ProgressBar, { style: { marginTop: -2, marginBottom: 4 } });
  private readonly chests = make(Row, { style: { height: SIDE } });
  private readonly marks = make(Row, { style: { height: 28 } });
  private readonly stops = new Map<TrackedChest['id'], { button: ChestButton; mark: Label }>();

  constructor(node?: Node) {
    super(node);
    // The last chest stands on the end of the bar.
    this.style = { paddingRight: SIDE / 2 };
  }

  view = () => {
    this.bar.kind = this.kind;
    return [<Box style={{ marginRight: -SIDE / 2 }}>{this.makeHead()}</Box>, this.chests, this.bar, this.marks];
  };

  /** What stands over it, from edge to edge. */
  protected makeHead(): Child {
    return undefined;
  }

  /** The one that needs most comes last. `isNew`: the player has just opened the page, and nothing runs. */
  show(points: number, chests: readonly TrackedChest[], isNew: boolean): void {
    if ([...this.stops.keys()].join() !== chests.map(({ id }) => id).join()) this.build(chests);
    const part = points / (chests.at(-1)?.need ?? 1);
    if (isNew) this.bar.part = part;
    else this.bar.runTo(part);
    for (const chest of chests) {
      const { button, mark } = this.stops.get(chest.id)!;
      button.state = chest.state;
      button.onTap = () => this.touch(chest, button.node);
      mark.color = chest.need <= points ? text : muted;
    }
  }

  private touch(chest: TrackedChest, target: Node): void {
    if (chest.state === 'claimable') this.onClaim?.(chest);
    else TipsManager.showTipsDlg({ viewType: TipsViewType.Gift, tipsData: { items: chest.awards }, target });
  }

  private build(chests: readonly TrackedChest[]): void {
    this.stops.clear();
    const parts = chests.map(({ id, need }, i) => {
      const waitsAs = i === chests.length - 1 ? this.greatest : WAITING;
      const button = make(ChestButton, { name: `${this.name.replace('pro', 'btn')}${need}`, waitsAs });
      const mark = make(Label, { look: 'chip', text: `${need}`, align: 'center', style: { width: SIDE } });
      this.stops.set(id, { button, mark });
      return { way: need - (chests[i - 1]?.need ?? 0), button, mark };
    });
    this.chests.refill(parts.map(({ way, button }) => endOf(way, button)));
    this.marks.refill(parts.map(({ way, mark }) => endOf(way, mark)));
  }
}

/** A part of the way that is as long as its points; what it leads to has its middle on the end. */
const endOf = (points: number, what: Child) => (
  <Row grow={points} justify="flex-end">
    <Box style={{ marginRight: -SIDE / 2 }}>{what}</Box>
  </Row>
);
