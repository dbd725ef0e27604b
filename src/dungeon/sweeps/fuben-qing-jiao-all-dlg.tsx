/*
 * Replays the result of a sweep that the server has already carried out, then lets the player
 * claim the loot. `refresh` sorts the result, gets the times from `sweepSchedule` and builds all
 * strips and cards hidden. Timers then reveal these pieces and scroll the list, and a separate
 * timer calls `finishSweep`, which enables the Claim button. Opening the dialog again starts all
 * of this over, so `refresh` also has to reset what an earlier run left behind.
 */
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import type { Touch } from '../../engine/touch/touch';
import type { Body } from '../../net/bodies';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { appear } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { MsgBoard } from '../../ui/messages/msg-board';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { creatureTable } from '../../world/things/tables';
import { makeBossHead } from '../boss-head';
import { paintingRenderer } from '../places/painting-renderer';
import { fubenTable } from '../tables';
import { sweepSchedule } from './schedule';
import { Sweeps } from './sweeps';

/**
 * Derived from the message type, so the fields follow the protocol: a result holds dungeons, and a
 * dungeon holds bosses with their items.
 */
type SweepResult = Body<'YiJianQinJiaoResult'>;
type SweptDungeon = SweepResult['qinjiaoResult'][number];
type SweptBoss = SweptDungeon['resultList'][number];

/** Padding inside the scroll view, so that outlines aren't clipped. */
const SCROLL_PADDING = 8;
const CARD_WIDTH = 213;
const PORTRAIT_SIZE = 72;
const CELL_SIZE = 62;
/** Seconds in which the list scrolls to a new entry. */
const SCROLL_SECONDS = 0.3;
const { muted, good, bad } = textColor.vellum;

/**
 * Sorts a copy and leaves the server's result as it is. Ids are strings and compared as text, so
 * 'f1010' would come before 'f102'.
 */
const sortedBy = <Row, Key extends keyof Row>(rows: readonly Row[], key: Key): Row[] =>
  rows.toSorted((a, b) => (a[key] < b[key] ? -1 : 1));

/** List that scrolls to new entries until the player touches it. */
class SweepList extends ScrollView {
  follows = true;

  override onTouchStart(touch: Touch): void {
    this.follows = false;
    super.onTouchStart(touch);
  }

  scrollToNewest(): void {
    if (this.follows) this.scrollTo('end', SCROLL_SECONDS);
  }
}

/**
 * The card starts hidden until `showLater` reveals it. A boss without a row in `creatureTable`
 * gets its id as its name.
 */
const BossCard = ({ bossId, items }: SweptBoss) => {
  const cells = make(GiftCells, { size: CELL_SIZE, gap: 2 });
  cells.items = items;
  return (
    <Column
      skin="row"
      align="center"
      gap={8}
      visible={false}
      style={{ flexGrow: 1, flexBasis: CARD_WIDTH, height: 196, paddingTop: 8 }}
    >
      <Row justify="center">
        {makeBossHead(bossId, PORTRAIT_SIZE, true)}
        <Icon icon="done" size={44} style={{ position: 'absolute', right: -16, bottom: -6 }} />
      </Row>
      <Row justify="center" style={{ width: CARD_WIDTH - 16 }}>
        <Label look="small" text={creatureTable.get(bossId)?.name ?? bossId} fit />
      </Row>
      {cells}
    </Column>
  );
};

/** Dialog that sweeps all free dungeons at once. Bosses are ticked one after the other, with the loot of each. */
export class FubenQingJiaoAllDlg extends BaseDialog<SweepResult> {
  /**
   * Cancels the timer for `finishSweep`. Undefined until a result with at least one dungeon has
   * been shown.
   */
  private endWaiting?: () => void;
  private readonly places = make(Column, { gap: 10 });
  /**
   * The negative margin offsets the padding of the content, so the cards stay in line with the
   * rest of the dialog.
   */
  private readonly list = make(SweepList, {
    name: 'list',
    contentStyle: { padding: SCROLL_PADDING },
    style: { flexGrow: 1, flexBasis: 0, margin: -SCROLL_PADDING },
    children: this.places,
  });
  private readonly status = make(Label, { name: 'status', look: 'heading', align: 'center' });
  /** Says that there is loot to claim, as the ticks only mean that the bosses are defeated. */
  private readonly note = make(Label, { name: 'note', look: 'small', color: muted, align: 'center' });
  private readonly btnClaim = make(Button, {
    name: 'btnClaim',
    text: 'Claim',
    look: 'primary',
    grow: 1,
    onLost: () => this.close(),
    onTap: () => this.claimLoot(),
  });
  private readonly frame = make(DialogFrame, {
    onClose: this.onClickCloseBtn,
    children: [this.list, <Foot line={[this.status, this.note]}>{this.btnClaim}</Foot>],
  });

  view = () => this.frame;

  /**
   * With dungeons of 3 and 2 bosses, the strips appear at 0 and 0.5 seconds, the cards at 0.5, 1,
   * 1.5 and at 1, 1.5 seconds, and `finishSweep` runs at 2 seconds. The note then speaks of 5
   * bosses.
   */
  override refresh(result?: SweepResult): void {
    if (!result) return;
    const places = sortedBy(result.qinjiaoResult, 'mapId');
    // The counts are taken after sorting, because `times[i]` belongs to `places[i]` by position
    // alone.
    const { places: times, end } = sweepSchedule(places.map(({ resultList }) => resultList.length));
    this.frame.title = 'Dungeon Clear';
    this.status.text = 'Currently clearing...';
    this.status.color = muted;
    this.btnClaim.active = false;
    // A touch during an earlier run may have switched this off.
    this.list.follows = true;
    const bosses = places.reduce((count, { resultList }) => count + resultList.length, 0);
    this.note.text = `Claim the loot of ${bosses} ${bosses === 1 ? 'boss' : 'bosses'}`;
    this.note.visible = false;
    this.places.replaceChildren(places.map((place, i) => this.makeDungeon(place, times[i]!)));
    // Without this, the timer of an earlier result would enable Claim in the middle of the new
    // run.
    this.endWaiting?.();
    if (places.length) this.endWaiting = this.scheduleOnce(() => this.finishSweep(result.state), end);
  }

  private makeDungeon(
    { mapId, resultList }: SweptDungeon,
    { start, bosses }: { start: number; bosses: readonly number[] },
  ) {
    const strip = (
      <Row visible={false} style={{ height: 84, paddingHorizontal: 22 }}>
        <Scene makeDrawing={paintingRenderer(mapId)} />
        <Label look="title" color="#FFF6E0" text={fubenTable.get(mapId)?.name ?? mapId} fit />
      </Row>
    );
    const cards = sortedBy(resultList, 'bossId').map((find) => <BossCard {...find} />);
    this.showLater(strip, start);
    // `bosses` has one time for each entry of `resultList`, so no card lacks one. Since times go
    // by position, the order of the ids decides which boss is ticked first.
    for (const [k, card] of cards.entries()) this.showLater(card, bosses[k]!);
    return [strip, <Row style={{ flexWrap: 'wrap', gap: 8 }}>{cards}</Row>];
  }

  /** Shows a component after some seconds, unless the dialog is opened again before. */
  private showLater(piece: Component, seconds: number): void {
    // The timer is scheduled on the piece itself, which `refresh` replaces. So there is no cancel
    // function to keep, unlike for `endWaiting`.
    piece.scheduleOnce(() => {
      piece.visible = true;
      appear(piece.node, 'gain');
      this.list.scrollToNewest();
    }, seconds);
  }

  /**
   * State 0 means that the sweep is complete; any other value is reported as a full bag. Claim
   * becomes active in both cases.
   */
  private finishSweep(state: number): void {
    this.frame.title = 'Clear Complete';
    this.status.text = state === 0 ? 'Clear Complete' : 'Insufficient bag space - clearing stopped...';
    this.status.color = state === 0 ? good : bad;
    this.btnClaim.active = this.note.visible = true;
    RedPointManager.showOrHideRed(this.btnClaim, true);
    this.list.scrollToNewest();
  }

  /**
   * The dialog closes only in the callback for the answer, after the new state of the sweeps has
   * been requested.
   */
  private claimLoot(): void {
    sendRequest(this.btnClaim, MsgId.C2S_339, {}, () => {
      // The dialog has shown all items. Messages about them would only cover the buttons behind it.
      MsgBoard.instance?.clearGains();
      Sweeps.requestSweeps();
      this.close();
    });
  }
}
