/*
 * Shows up to six packs of a chain as trays and lets the player take the next one. A new state
 * reaches `draw`, which compares the next pack with the one on show and either rebuilds the trays
 * or pulls them up by one step. Each step ends by calling `draw` again, so several packs taken at
 * once are played one by one. `next` holds the step on show, and `isMoving` keeps draws and taps
 * out while the trays move. Taking a pack only sends a request or starts a purchase; the trays
 * change when the state does.
 */
import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { sendRequest } from '../../../net/send-request';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { confirmDuplicates } from '../../purchase/confirm-duplicates';
import { RechargeManager } from '../../purchase/recharge-manager';
import { FeastView } from '../feast-view';
import type { ChainRow } from '../tables';
import type { ChainState } from './chain-state';
import { GROUND_TOP, pit } from './pit';
import { MAX_SHOWN_PACKS, nextPackIndex, topPackIndex } from './shown-packs';
import { TRAY_GAP, TRAY_HEIGHT, Tray } from './tray';

const DIGGER_MODEL = 'pifu/dwarf_harvest';
const PADLOCK_MODEL = 'other/suo';
/** Seconds in which a taken tray shrinks, and in which the others are pulled up. */
const [SHRINK_SECONDS, PULL_SECONDS] = [0.1, 0.3];
/** Distance of a tray's padlock from the right edge of the tray. */
const PADLOCK_RIGHT_OFFSET = 160;
const { ink, vellum } = textColor;

/** Page with packs that hang on ropes over a pit. Taking a pack pulls up the next one. */
export class ChainView extends FeastView<'chain', ChainState> {
  /**
   * An index in these rows and an index in the links sorted by `it1` must mean the same pack, so
   * the table has to be in chain order.
   */
  private readonly rows = table<ChainRow>(this.tab.table).all();
  private readonly digger = new UISpineComp();
  private readonly padlock = make(UISpineComp, { name: 'unlock' });
  private readonly trays = make(Column, { gap: TRAY_GAP });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, marginTop: GROUND_TOP + 10, marginBottom: 4 },
    contentStyle: { flexDirection: 'column', paddingTop: 12, paddingBottom: 4 },
    children: this.trays,
  });
  private readonly stage = make(Box, { grow: 1, style: { flexDirection: 'column' } });
  /** Index of the pack that the page shows as the next one to take. */
  private next?: number;
  /**
   * True from the start of a pull until its end. States that arrive in between aren't drawn at
   * once, but the `draw` at the end of the step catches up with them.
   */
  private isMoving = false;

  view = () => {
    this.timer.color = ink.gold;
    this.timer.look = 'nameTag';
    // The digger stands at a fixed distance from the right edge, so he has to be placed again
    // whenever the width changes.
    this.stage.onResize = (width) => this.digger.node.position.set(width - 140, GROUND_TOP + 2);
    this.digger.node.scale.set(-0.94, 0.94);
    this.digger.play(DIGGER_MODEL, 'idle');
    // Loaded in advance, so that the padlock can open without delay.
    this.padlock.play(PADLOCK_MODEL);
    this.padlock.node.visible = false;
    this.stage.children = [
      <Scene makeDrawing={pit} />,
      this.digger,
      // The ropes hang from this picture.
      <Poster over={[this.digger]} src={this.bannerUrl('gift1')} style={{ height: GROUND_TOP + 10 }} />,
      <Column gap={2} style={{ position: 'absolute', left: 84, top: 82, width: 350 }}>
        <Label look="motto" color={ink.title} text="Better and better Pack with more rewards" wrap maxLines={2} />
        <Row gap={6}>{[<Icon icon="time" size={30} />, this.timer]}</Row>
      </Column>,
      this.scroller,
      this.padlock,
    ];
    return [
      this.stage,
      <Label
        look="small"
        color={vellum.muted}
        align="center"
        text="Purchase any pack will comes with 1-2 bonus gifts. Each unlocks the next."
        fit
      />,
    ];
  };

  /** Shows the steps one after the other, also those of packs that were bought elsewhere. */
  protected draw(): void {
    const { links } = this.state;
    // An empty list would count as a finished chain with next index 0, so nothing is drawn until
    // there are links.
    if (this.isMoving || !links.length) return;
    const next = nextPackIndex(links);
    // If pack 0 is on show and the state says 2, this pulls up from 0, and the `draw` after that
    // step pulls up from 1. The first drawing, a step backwards and a hidden page go straight to
    // the new state.
    if (this.next !== undefined && next > this.next && this.visible) this.pullUpTrays(this.next);
    else if (next !== this.next) this.show(next);
  }

  private show(next: number): void {
    this.next = next;
    // With nine packs, next index 2 shows rows 2 to 7, while 4 shows rows 3 to 8, with the taken
    // pack 3 still on top.
    const top = topPackIndex(next, this.rows.length);
    this.trays.replaceChildren(
      this.rows.slice(top, top + MAX_SHOWN_PACKS).map((_, i) => this.makeTray(top + i, i, next)),
    );
  }

  private makeTray(place: number, depth: number, next: number) {
    const row = this.rows[place]!;
    // `turn` is negative for taken packs, 0 for the one that can be taken and positive for locked
    // ones.
    return <Tray row={row} depth={depth} turn={place - next} onTake={(button) => this.takePack(row, place, button)} />;
  }

  private takePack({ awards, currPrice, giftId }: Readonly<ChainRow>, place: number, button: Component): void {
    // During a pull the tray of the pack just taken still has its button, so a tap on it must do
    // nothing.
    if (this.isMoving) return;
    if (currPrice) confirmDuplicates(awards, () => RechargeManager.sendRechargeById(giftId, null, button));
    else sendRequest(button, this.tab.claim, { it: place + 1 }, () => this.requestState());
  }

  private pullUpTrays(from: number): void {
    const length = this.rows.length;
    const top = topPackIndex(from, length);
    // `isMoving` has to be cleared before `draw`, which would otherwise return at once. `show` has
    // to come before it too, as it advances `next`; without that the same step would start again.
    const end = () => {
      this.isMoving = false;
      this.show(from + 1);
      this.openLock(from + 1 - topPackIndex(from + 1, length));
      this.draw();
    };
    // When the top index stays the same, as among the last six packs, no tray has to move, so the
    // step ends at once.
    if (topPackIndex(from + 1, length) === top || motion.isReduced) {
      end();
      return;
    }
    this.isMoving = true;
    this.digger.playAttack();
    // Takes one tray more than usual, so that the seventh comes up from below while the first one
    // goes. It exists, as the top index can only grow if another row follows.
    const [first, ...others] = this.rows
      .slice(top, top + MAX_SHOWN_PACKS + 1)
      .map((_, i) => this.makeTray(top + i, i, from));
    this.trays.replaceChildren([first, ...others]);
    const { node } = this.trays;
    const { y } = node;
    animate(first!.node, this).to(SHRINK_SECONDS, { scale: 0 }, 'quadIn').start();
    animate(node, this)
      .delay(SHRINK_SECONDS)
      .to(PULL_SECONDS, { y: y - TRAY_HEIGHT - TRAY_GAP }, 'cubicOut')
      .call(() => {
        // The column goes back to its place in the same moment in which `show` drops the first
        // tray. The others thus stay where the pull has left them, 112 + 26 = 138 higher than
        // before.
        node.y = y;
        end();
      })
      .start();
  }

  /** Plays the padlock's animation: it opens and falls into the pit. */
  private openLock(depth: number): void {
    // After the last of nine packs the depth is 9 − 3 = 6, which is below the lowest tray, so
    // there is no lock to open.
    if (depth >= MAX_SHOWN_PACKS || motion.isReduced) return;
    const { node } = this.padlock;
    // Calculated from the sizes, as the new trays haven't been laid out yet.
    const hangs = {
      x: this.stage.node.width - PADLOCK_RIGHT_OFFSET,
      y: depth * (TRAY_HEIGHT + TRAY_GAP) + TRAY_HEIGHT / 2,
    };
    // The point is given in the coordinates of the tray column, but the padlock is a child of the
    // stage. For depth 1 its y in the column is 138 + 56 = 194.
    node.position.copyFrom(this.stage.node.toLocal(hangs, this.trays.node));
    node.visible = true;
    this.padlock.pCallback = () => {
      node.visible = false;
    };
    this.padlock.play(PADLOCK_MODEL, 'open', undefined, '', false);
  }
}
