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

/** Chest on a track: the points that it requires, and its content. */
export interface TrackedChest {
  id: string | number;
  need: number;
  state: GiftState;
  awards: readonly RewardEntry[];
}

const CHEST_SIZE = 62;
/** Tint of a chest that isn't earned yet. */
const LOCKED_TINT = '#A79B8C';
/** Model of a hopping chest, for one that can be opened. */
const WAITING_CHEST_MODEL = 'other/paihangbang_box01';
const { text, muted } = textColor.vellum;

/** Single chest, on a track or elsewhere. */
export class ChestButton extends Box {
  /** Path of the animated model while the chest can be opened. */
  waitsAs = WAITING_CHEST_MODEL;
  private readonly lid = make(Icon, { size: CHEST_SIZE });
  private readonly waiting = UISpineComp.create();
  private readonly seal = make(Seal, { right: -4, top: 0 });
  private readonly tick = make(Icon, { icon: 'done', size: 32, style: { position: 'absolute', right: -8, bottom: 0 } });

  constructor(node?: Node) {
    super(node);
    this.waiting.visible = false;
    this.waiting.node.position.set(CHEST_SIZE / 2, CHEST_SIZE);
    this.node.addChild(this.waiting.node);
    this.append([this.lid, this.tick, this.seal]);
  }

  set state(state: GiftState) {
    const isWaiting = state === 'claimable';
    this.lid.icon = state === 'claimed' ? 'chestOpen' : 'chestClosed';
    this.lid.tint = state === 'open' ? LOCKED_TINT : '#FFFFFF';
    this.tick.visible = state === 'claimed';
    this.seal.visible = isWaiting;
    this.showModel(isWaiting && !motion.isReduced);
  }

  /** Shows or hides the animated model. The icon stays until the model has loaded. */
  private showModel(isMoving: boolean): void {
    const { lid, waiting } = this;
    lid.node.alpha = 1;
    waiting.visible = isMoving;
    if (!isMoving) return;
    waiting.play(this.waitsAs, 'animation', () => {
      if (waiting.visible) lid.node.alpha = 0;
    });
  }
}

/** Progress bar with chests above it, each at the points that it requires. */
export class ChestTrack extends Column {
  kind!: 'progress' | 'energy';
  /** Path of the last chest's model while it can be opened, if it is a greater one. */
  greatest = WAITING_CHEST_MODEL;
  /** Called on a tap on a chest that can be opened. Other chests show their content. */
  onClaim?: (chest: TrackedChest) => void;
  private readonly bar = make(ProgressBar, { style: { marginTop: -2, marginBottom: 4 } });
  private readonly chests = make(Row, { style: { height: CHEST_SIZE } });
  private readonly marks = make(Row, { style: { height: 28 } });
  private readonly stops = new Map<TrackedChest['id'], { button: ChestButton; mark: Label }>();

  constructor(node?: Node) {
    super(node);
    // The last chest stands on the end of the bar.
    this.style = { paddingRight: CHEST_SIZE / 2 };
  }

  view = () => {
    this.bar.kind = this.kind;
    return [<Box style={{ marginRight: -CHEST_SIZE / 2 }}>{this.makeHead()}</Box>, this.chests, this.bar, this.marks];
  };

  /** Creates the component above the chests, which is as wide as the track. */
  protected makeHead(): Child {
    return undefined;
  }

  /**
   * Shows the player's points. The last chest has to require the most. `isNew`: the page has just been opened, so the
   * bar isn't animated.
   */
  show(points: number, chests: readonly TrackedChest[], isNew: boolean): void {
    if ([...this.stops.keys()].join() !== chests.map(({ id }) => id).join()) this.buildChests(chests);
    const part = points / (chests.at(-1)?.need ?? 1);
    if (isNew) this.bar.part = part;
    else this.bar.runTo(part);
    for (const chest of chests) {
      const { button, mark } = this.stops.get(chest.id)!;
      button.state = chest.state;
      button.onTap = () => this.handleTap(chest, button.node);
      mark.color = chest.need <= points ? text : muted;
    }
  }

  private handleTap(chest: TrackedChest, target: Node): void {
    if (chest.state === 'claimable') this.onClaim?.(chest);
    else TipsManager.showTipsDlg({ viewType: TipsViewType.Gift, tipsData: { items: chest.awards }, target });
  }

  private buildChests(chests: readonly TrackedChest[]): void {
    this.stops.clear();
    const parts = chests.map(({ id, need }, i) => {
      const waitsAs = i === chests.length - 1 ? this.greatest : WAITING_CHEST_MODEL;
      const button = make(ChestButton, { name: `${this.name.replace('pro', 'btn')}${need}`, waitsAs });
      const mark = make(Label, { look: 'chip', text: `${need}`, align: 'center', style: { width: CHEST_SIZE } });
      this.stops.set(id, { button, mark });
      return { way: need - (chests[i - 1]?.need ?? 0), button, mark };
    });
    this.chests.replaceChildren(parts.map(({ way, button }) => trackSection(way, button)));
    this.marks.replaceChildren(parts.map(({ way, mark }) => trackSection(way, mark)));
  }
}

/** Section of the track that is as long as its points, with a component centred on its end. */
const trackSection = (points: number, what: Child) => (
  <Row grow={points} justify="flex-end">
    <Box style={{ marginRight: -CHEST_SIZE / 2 }}>{what}</Box>
  </Row>
);
