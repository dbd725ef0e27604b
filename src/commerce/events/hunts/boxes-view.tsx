import { table } from '../../../core/tables/table';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { sendRequest } from '../../../net/send-request';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { rattle } from '../../../ui/kit/animations';
import { fillParent } from '../../../ui/kit/box';
import type { Button } from '../../../ui/kit/button';
import { Cutout } from '../../../ui/kit/cutout';
import { Poster } from '../../../ui/kit/poster';
import { Theatre } from '../../../ui/kit/showcase/theatre';
import { MsgBoard } from '../../../ui/messages/msg-board';
import { BOX_SIZE, box } from './box-art';
import { findBoxGains } from './boxes-state';
import { HuntView } from './hunt-view';
import type { HuntSumRow } from './tables';

/** Positions of the five grades in the heap. The best one lies on top. Boxes at the back come first. */
const boxPositions = [
  { grade: 4, aside: -92, up: 116, size: 1.06 },
  { grade: 5, aside: 88, up: 122, size: 1.3 },
  { grade: 1, aside: -186, up: -8, size: 1.12 },
  { grade: 2, aside: 186, up: -8, size: 1.12 },
  { grade: 3, aside: 0, up: -22, size: 1.24 },
] as const;
/** Seconds between two boxes that rattle. */
const RATTLE_DELAY_SECONDS = 0.42;

/** Page with a heap of boxes. The boxes of a draw are opened on a stage, and are kept until then. */
export class BoxesView extends HuntView<'boxes', Body<'XunBaoInfo'>> {
  private readonly stage = make(Theatre, { isOpen: true, style: fillParent });
  private readonly banner = this.bannerUrl('xunbao');
  protected readonly game = [this.stage, make(Poster, { over: [this.stage], src: this.banner })];
  // The hint describes the heap, so there is none if a picture covers the heap.
  protected readonly words = { skip: 'Skip Animation', hint: this.banner ? '' : '5 box grades, the best on top' };

  override onLoad(): void {
    super.onLoad();
    for (const [i, { grade, aside, up, size }] of boxPositions.entries()) {
      const { node } = make(Cutout, { cut: { ...BOX_SIZE, drawing: box(grade) } });
      node.position.set(aside, -up);
      node.scale.set(size);
      this.stage.easel.addChild(node);
      this.scheduleOnce(() => rattle(node, this), i * RATTLE_DELAY_SECONDS);
    }
    const { state, claim, draw, open, goOn } = this.tab;
    for (const id of [state, claim, draw, open, goOn])
      this.on.addEvent(id, (code, info) => code === 0 && info && this.handleInfo(info));
  }

  protected override draw(): void {
    super.draw();
    this.isPending = this.info?.xunBaoState === 1;
  }

  protected startDraw(it1: number): void {
    sendRequest(
      this,
      this.tab.draw,
      { it1, it2: Number(this.isSkipping) },
      (info) => this.show(info),
      () => {
        this.requestState();
        this.offerTickets(it1);
      },
      findBoxGains(this.manager.on, this.tab),
    );
  }

  protected override continueDraw(button: Button): void {
    sendRequest(
      button,
      this.tab.goOn,
      {},
      (info) => this.show(info),
      () => this.requestState(),
    );
  }

  protected claimMilestone(row: number, prize: Component, thank: () => void): void {
    sendRequest(prize, this.tab.claim, { str: table<HuntSumRow>(this.tab.sums).all()[row]!.id }, thank);
  }

  private show(info: Body<'XunBaoInfo'>): void {
    if (info.items.length) MsgBoard.instance?.clearGains();
    LayerManager.showDlgById(info.items.length ? this.tab.won : this.tab.stage, info);
  }
}
