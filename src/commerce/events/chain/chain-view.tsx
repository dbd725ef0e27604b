import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { move } from '../../../engine/motion';
import { ScrollView } from '../../../engine/scroll/scroll-view';
import { ask } from '../../../net/ask';
import { motion } from '../../../ui/kit/appear';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Poster } from '../../../ui/kit/poster';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { UISpineComp } from '../../../ui/model/ui-spine-comp';
import { RechargeManager } from '../../purchase/recharge-manager';
import { confirmSpares } from '../../purchase/spares';
import { FeastView } from '../feast-view';
import type { ChainRow } from '../tables';
import type { ChainState } from './chain-state';
import { nextOf, SHOWN, topFor } from './links';
import { GROUND, pit } from './pit';
import { GAP, HEIGHT, Tray } from './tray';

const DIGGER = 'pifu/dwarf_harvest';
const PADLOCK = 'other/suo';
/** Seconds in which a tray shrinks away, and in which the others are pulled up by one. */
const [AWAY, PULL] = [0.1, 0.3];
/** Where the padlock of a tray hangs, from its right edge. */
const LOCK = 160;
const { ink, vellum } = textColor;

/** Bundles on a rope over a pit: each one that is taken pulls up the next. */
export class ChainView extends FeastView<'chain', ChainState> {
  private readonly rows = table<ChainRow>(this.tab.table).all();
  private readonly digger = new UISpineComp();
  private readonly padlock = make(UISpineComp, { name: 'unlock' });
  private readonly trays = make(Column, { gap: GAP });
  private readonly scroller = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, marginTop: GROUND + 10, marginBottom: 4 },
    contentStyle: { flexDirection: 'column', paddingTop: 12, paddingBottom: 4 },
    children: this.trays,
  });
  private readonly stage = make(Box, { grow: 1, style: { flexDirection: 'column' } });
  /** The one that can be had, as it is shown. */
  private next?: number;
  private isMoving = false;

  view = () => {
    this.timer.color = ink.gold;
    this.timer.look = 'nameTag';
    this.stage.onResize = (width) => this.digger.node.position.set(width - 140, GROUND + 2);
    this.digger.node.scale.set(-0.94, 0.94);
    this.digger.play(DIGGER, 'idle');
    // It has to be there when it springs open.
    this.padlock.play(PADLOCK);
    this.padlock.node.visible = false;
    this.stage.children = [
      <Scene makeDrawing={pit} />,
      this.digger,
      // The ropes hang from it.
      <Poster over={[this.digger]} src={this.bannerOf('gift1')} style={{ height: GROUND + 10 }} />,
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
        text="Purchase any pack will comes with 1-2 bonus gifts."
      />,
    ];
  };

  /** Each step is seen, one after the other: also of what was paid somewhere else. */
  protected draw(): void {
    const { links } = this.state;
    if (this.isMoving || !links.length) return;
    const next = nextOf(links);
    if (this.next !== undefined && next > this.next && this.visible) this.pull(this.next);
    else if (next !== this.next) this.show(next);
  }

  private show(next: number): void {
    this.next = next;
    const top = topFor(next, this.rows.length);
    this.trays.refill(this.rows.slice(top, top + SHOWN).map((_, i) => this.makeTray(top + i, i, next)));
  }

  private makeTray(place: number, depth: number, next: number) {
    const row = this.rows[place]!;
    return <Tray row={row} depth={depth} turn={place - next} onTake={(button) => this.take(row, place, button)} />;
  }

  private take({ awards, currPrice, giftId }: Readonly<ChainRow>, place: number, button: Component): void {
    if (this.isMoving) return;
    if (currPrice) confirmSpares(awards, () => RechargeManager.sendRechargeById(giftId, null, button));
    else ask(button, this.tab.claim, { it: place + 1 }, () => this.ask());
  }

  private pull(from: number): void {
    const length = this.rows.length;
    const top = topFor(from, length);
    const end = () => {
      this.isMoving = false;
      this.show(from + 1);
      this.openLock(from + 1 - topFor(from + 1, length));
      this.draw();
    };
    if (topFor(from + 1, length) === top || motion.isReduced) {
      end();
      return;
    }
    this.isMoving = true;
    this.digger.strike();
    const [first, ...others] = this.rows.slice(top, top + SHOWN + 1).map((_, i) => this.makeTray(top + i, i, from));
    this.trays.refill([first, ...others]);
    const { node } = this.trays;
    const { y } = node;
    move(first!.node, this).to(AWAY, { scale: 0 }, 'quadIn').start();
    move(node, this)
      .delay(AWAY)
      .to(PULL, { y: y - HEIGHT - GAP }, 'cubicOut')
      .call(() => {
        node.y = y;
        end();
      })
      .start();
  }

  /** It springs open and falls into the pit. */
  private openLock(depth: number): void {
    if (depth >= SHOWN || motion.isReduced) return;
    const { node } = this.padlock;
    // The trays have only just been made, and aren't in their places yet.
    const hangs = { x: this.stage.node.width - LOCK, y: depth * (HEIGHT + GAP) + HEIGHT / 2 };
    node.position.copyFrom(this.stage.node.toLocal(hangs, this.trays.node));
    node.visible = true;
    this.padlock.pCallback = () => {
      node.visible = false;
    };
    this.padlock.play(PADLOCK, 'open', undefined, '', false);
  }
}
