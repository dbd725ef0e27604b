import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { swellInTurn } from '../kit/animations';
import { Box, Column, fillParent, Row } from '../kit/box';
import { Chip } from '../kit/chip';
import { Icon } from '../kit/icon';
import { Label } from '../kit/label';
import { SCROLL_PADDING } from '../kit/scroll';
import { Seal } from '../kit/seal';
import { setSkin } from '../kit/skin';
import { qualities, textColor } from '../kit/theme';
import type { GiftState } from '../rewards/gift-state';
import '../rewards/skins';
import type { RewardEntry } from '../rewards/reward-entry';
import { toItem } from '../rewards/reward-entry';
import { uiServices } from '../services';
import { List } from '../widgets/list';
import { ListItem } from '../widgets/list-item';
import { firstInterestingIndex, type Rung } from './rungs';
import './skins';

const MIDDLE_COLUMN = { left: 196, width: 92 } as const;
const ROW_HEIGHT = 136;
const POLE_WIDTH = 14;
/** Pixels by which the halves of the pole overlap, so that no line is visible between them. */
const POLE_OVERLAP = 2;
const CELL_SIZE = 88;
const TICK_SIZE = 64;
const DISC_SIZE = 62;
const CLAIMED_ALPHA = 0.45;
/** Seconds in which the list scrolls to the next reward. */
const SCROLL_SECONDS = 0.3;

/** 0: rewards for all players. 1: rewards that are paid for. */
export type RewardTrack = 0 | 1;

/** Reward on the ladder. A tap claims it if it can be claimed, and otherwise shows its details. */
class RungPrize extends Box {
  onClaim?: (prize: Component) => void;
  private readonly cell = uiServices.createItemCell(CELL_SIZE);
  private readonly lock = make(Icon, { icon: 'lock', size: 36, style: { position: 'absolute', right: -8, top: -8 } });
  private readonly tick = make(Icon, {
    icon: 'done',
    size: TICK_SIZE,
    style: { position: 'absolute', left: (CELL_SIZE - TICK_SIZE) / 2, top: (CELL_SIZE - TICK_SIZE) / 2 },
  });
  private readonly seal = make(Seal, { count: 0 });
  private readonly claim = make(Box, { name: 'claim', style: fillParent, onTap: () => this.onClaim?.(this) });

  constructor(node?: Node) {
    super(node);
    this.style = { width: CELL_SIZE, height: CELL_SIZE };
    this.tick.node.ignoresTouch = this.lock.node.ignoresTouch = true;
    this.append([this.cell, this.tick, this.lock, this.seal, this.claim]);
  }

  /** `hasLock`: shows a padlock until the reward can be claimed, as the player has to buy the track first. */
  show(entry: RewardEntry, state: GiftState, hasLock: boolean): void {
    this.cell.init(toItem(entry));
    this.cell.node.alpha = state === 'claimed' ? CLAIMED_ALPHA : 1;
    this.tick.visible = state === 'claimed';
    this.lock.visible = hasLock && state === 'open';
    this.seal.visible = this.claim.visible = state === 'claimable';
  }
}

/** Half of the pole between two levels, filled as far as the player has come. */
class PoleHalf extends Box {
  private readonly lit = make(Box, {
    skin: 'poleLit',
    style: { position: 'absolute', left: 3, top: 0, width: POLE_WIDTH - 6 },
  });

  constructor(node?: Node) {
    super(node);
    this.skin = 'pole';
    const left = (MIDDLE_COLUMN.width - POLE_WIDTH) / 2;
    this.style = { position: 'absolute', left, top: 0, width: POLE_WIDTH, height: ROW_HEIGHT / 2 + POLE_OVERLAP };
    this.append(this.lit);
  }

  set filledShare(part: number) {
    this.lit.visible = part > 0;
    this.lit.style = { height: (ROW_HEIGHT / 2) * part + POLE_OVERLAP };
  }
}

interface ShownRung extends Rung {
  /** Whether the player has bought the paid rewards. */
  isBought: boolean;
}

class LadderRow extends ListItem<ShownRung> {
  onClaim?: (track: RewardTrack, prize: Component) => void;
  private readonly free = make(RungPrize, { onClaim: (prize) => this.onClaim?.(0, prize) });
  private readonly paid = ['hyper', 'hyper2'].map((name) =>
    make(RungPrize, { name, onClaim: (prize) => this.onClaim?.(1, prize) }),
  );
  private readonly left = make(Row, { justify: 'center', style: { width: MIDDLE_COLUMN.left, marginVertical: 6 } });
  private readonly right = make(Row, { justify: 'center', gap: 22, grow: 1, style: { marginVertical: 6 } });
  private readonly before = make(PoleHalf, {});
  private readonly after = make(PoleHalf, { style: { top: ROW_HEIGHT / 2 } });
  private readonly need = make(Label, { look: 'heading', color: textColor.ink.gold, fit: true });
  private readonly disc = make(Row, {
    justify: 'center',
    style: { width: DISC_SIZE, height: DISC_SIZE, paddingHorizontal: 4 },
  });
  private readonly chest = make(Icon, {
    icon: 'chestClosed',
    size: 38,
    style: { position: 'absolute', left: (MIDDLE_COLUMN.width - 38) / 2, bottom: 2 },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { height: ROW_HEIGHT, alignItems: 'stretch' };
    this.left.children = this.free;
    this.right.children = this.paid;
    this.disc.children = this.need;
    this.append([
      this.left,
      <Column align="center" justify="center" style={{ width: MIDDLE_COLUMN.width }}>
        {[this.before, this.after, this.disc, this.chest]}
      </Column>,
      this.right,
    ]);
  }

  /** Returns the rewards that can be claimed now, but couldn't before. */
  newlyClaimable(before: Rung | undefined, now: Rung): Node[] {
    const hasOpened = (track: 'freeState' | 'paidState') => before?.[track] === 'open' && now[track] === 'claimable';
    const prizes = [...(hasOpened('freeState') ? [this.free] : []), ...(hasOpened('paidState') ? this.paid : [])];
    return prizes.map(({ node }) => node);
  }

  protected override updateByDataSource(): void {
    const rung = this.dataSource;
    if (!rung) return;
    const { id, need, free, freeState, paid, paidState, way, isLast, isMilestone, isBought } = rung;
    this.name = `rung${id}`;
    setSkin(this.left, freeState === 'claimable' ? 'cardReady' : 'card');
    setSkin(this.right, paidState === 'claimable' ? 'cardReady' : 'cardBest');
    setSkin(this.disc, way[0] >= 1 ? 'rungLit' : 'rung');
    this.need.text = `${need}`;
    this.free.show(free, freeState, false);
    for (const [i, prize] of this.paid.entries()) {
      const entry = paid[i];
      prize.visible = !!entry;
      if (entry) prize.show(entry, paidState, !isBought);
    }
    this.before.filledShare = way[0];
    this.after.filledShare = way[1];
    this.after.visible = !isLast;
    this.chest.visible = isMilestone;
  }
}

/**
 * All levels of a pass or a fund: free rewards on the left, paid ones on the right, and the player's progress between
 * them. Scrolls to the first reward that can be claimed.
 */
export class Ladder extends Column {
  onClaim?: (rung: Rung, track: RewardTrack, prize: Component) => void;
  /** Whether another part of the page says already that the player has bought the paid rewards. */
  isToldBelow = false;
  private readonly lock = make(Icon, { icon: 'lock', size: 30 });
  private readonly sold = make(Chip, { green: true, text: 'Sold' });
  private readonly list = new List<LadderRow, ShownRung>({
    name: 'ladder',
    gap: 0,
    sunk: false,
    makeRow: () => {
      const row = make(LadderRow, {});
      row.onClaim = (track, prize) => row.dataSource && this.onClaim?.(row.dataSource, track, prize);
      return row;
    },
  });

  constructor(node?: Node) {
    super(node);
    this.grow = 1;
    // Scrolled rows reach this far above the list.
    this.gap = SCROLL_PADDING;
    this.append([
      <Row style={{ height: 34 }}>
        <Row gap={8} justify="center" style={{ width: MIDDLE_COLUMN.left }}>
          <Label look="heading" text="Basic" />
          <Label look="caption" color={textColor.vellum.good} text="free" />
        </Row>
        <Box style={{ width: MIDDLE_COLUMN.width }} />
        <Row gap={8} justify="center" grow={1}>
          {this.lock}
          <Label look="heading" color={qualities[5].onVellum} text="Hyper" />
          {this.sold}
        </Row>
      </Row>,
      this.list,
    ]);
  }

  /** `isPaid`: the player has bought the second track. `opens`: the ladder has just been opened. */
  show(rungs: readonly Rung[], isPaid: boolean, opens: boolean): void {
    const before = new Map(this.list.dataList.map((rung) => [rung.id, rung]));
    this.lock.visible = !isPaid;
    this.sold.visible = isPaid && !this.isToldBelow;
    this.list.setData(rungs.map((rung) => ({ ...rung, isBought: isPaid })));
    this.list.scrollTo(firstInterestingIndex(rungs), opens ? 0 : SCROLL_SECONDS);
    if (opens) return;
    const prizes = this.list.scrollView.rows.flatMap(([row, i]) =>
      row.newlyClaimable(before.get(rungs[i]!.id), rungs[i]!),
    );
    swellInTurn(prizes, this);
  }
}
