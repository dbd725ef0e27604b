/*
 * Shows one dungeon as a card with its picture, its name and a level or countdown. Setting `offer`
 * rebuilds the picture and remembers the offer; `draw` then only updates the expedition sign and
 * the red dot, and does so again on later events without a rebuild. `isChosen` is separate from
 * both and changes just the frame and the color of the name.
 */
import { EventType } from '../../core/events/event-type';
import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { TimeDisplay } from '../../core/time/time-display';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { MsgId } from '../../net/message-proto';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PriceTag } from '../../ui/kit/price-tag';
import { Scene } from '../../ui/kit/scene';
import { textColor } from '../../ui/kit/theme';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TimerComp } from '../../ui/widgets/timer-comp';
import { paintingRenderer } from '../places/painting-renderer';
import { FubenManager } from '../rooms/fuben-manager';
import { ExpeditionIcon } from './expedition-icon';
import { type DungeonOffer, hasExpedition } from './offers';

/**
 * The height is that of the picture alone. `PlaceShelf` adds 54 for the gap and the name below it.
 */
export const CARD_SIZE = { width: 122, height: 116 } as const;
const { text, muted } = textColor.vellum;
const LOCKED_TINT = 0x5a5578;

/** Returns a dungeon's name without "The" and "Heroic", with which most names begin. */
const shortName = (name: string): string => name.replace(/^(The|Heroic) /, '');

/** Card of a dungeon in the hall, below the large picture. Dark if the player can't enter the dungeon yet. */
export class PlaceCard extends Column {
  /**
   * Lies outside the column's flow and reaches 8 beyond the picture on each side, so it measures
   * 138 × 132, and showing it moves nothing.
   */
  private readonly frame = make(Box, {
    skin: 'selection',
    style: { position: 'absolute', left: -8, right: -8, top: -8, height: CARD_SIZE.height + 16 },
  });
  private readonly picture = make(Column, {
    justify: 'flex-end',
    align: 'center',
    style: { height: CARD_SIZE.height, paddingBottom: 4 },
  });
  private shown?: DungeonOffer;
  private readonly call = make(ExpeditionIcon, {});
  private readonly txtName = make(Label, {
    look: 'small',
    align: 'center',
    wrap: true,
    style: { width: CARD_SIZE.width },
  });

  constructor(node?: Node) {
    super(node);
    this.style = { width: CARD_SIZE.width, flexShrink: 0, gap: 10 };
    this.isChosen = false;
  }

  onLoad(): void {
    // The sign and the red dot depend on data outside the offer, so these events redraw them.
    drawnBy(this, () => this.draw(), { on: [EventType.FUBEN_BOSSINFO_UP, MsgId.S2C_1461] });
  }

  set offer(offer: DungeonOffer) {
    // `record` replaces the level only if it's given: a dungeon of level 40 without one shows "Lv
    // 40". An `end` takes precedence over both.
    const { row, lv, isUnlocked: isReached, end, record = `Lv ${lv}`, isDouble } = offer;
    this.shown = offer;
    const painting = make(Scene, { makeDrawing: paintingRenderer(row.id) });
    // Only the painting is tinted, so the lock and the text keep their colors.
    if (!isReached) painting.node.tint = LOCKED_TINT;
    this.name = row.id;
    this.txtName.text = shortName(row.name);
    this.picture.children = [
      painting,
      !isReached && (
        <Row justify="center" style={fillParent}>
          <Icon icon="lock" size={50} />
        </Row>
      ),
      end ? makeEventTimer(end) : <Label look="bar" color={isReached ? '#FFFFFF' : '#FF9C86'} text={record} />,
      isDouble && <PriceTag icon="realmCoin" text="×2" />,
      this.call,
    ];
    // The frame comes first, so that it lies behind the picture.
    this.children = [this.frame, this.picture, this.txtName];
    this.draw();
  }

  set isChosen(isChosen: boolean) {
    this.frame.visible = isChosen;
    this.txtName.color = isChosen ? text : muted;
  }

  /** Updates the sign of the expedition, and the red dot for first-kill rewards. */
  private draw(): void {
    if (!this.shown) return;
    const { row, isUnlocked: isReached } = this.shown;
    this.call.visible = isReached && hasExpedition(row);
    RedPointManager.showOrHideRed(this.picture, FubenManager.getCurDropIsRed(row.boss));
  }
}

/** Makes a countdown until the event closes the dungeon. */
function makeEventTimer(end: number): TimerComp {
  const clock = make(TimerComp, { look: 'bar', color: '#FFFFFF' });
  clock.init('{0}', '00:00:00', TimeDisplay.DISPLAY_SPECIAL_1);
  // `end` is in seconds and the clock in milliseconds: an end of 1,000,001 at a clock of
  // 1,000,000,000 leaves 1000 ms.
  clock.startTimer(end * 1000 - SvrTimeUtils.svrCurTime);
  return clock;
}
