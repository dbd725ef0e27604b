import { DateUtils } from '../../../core/time/date-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import { centredGlyphText } from '../../../engine/texts/bitmap-label';
import type { Touch, TouchListener } from '../../../engine/touch/touch';
import { swell } from '../../../ui/kit/animations';
import { Box } from '../../../ui/kit/box';
import { PLATE_NUMBER_FONT } from '../../../ui/kit/number';
import { Painting } from '../../../ui/kit/painting';
import { Scene } from '../../../ui/kit/scene';
import { SkinSprite } from '../../../ui/kit/skin-sprite';
import { color } from '../../../ui/kit/theme';
import type { Attempt } from './attempt';
import {
  CLOCK_POSITION,
  CLOCK_SIZE,
  CUPBOARD_SIZE,
  clockFace,
  cupboard,
  SHELF_SIZE,
  shelfPositions as shelfPlaces,
} from './cupboard-art';
import { Doors } from './doors';
import { countAlikeInFront, ITEM_KIND_COUNT, isShelfFinished, SHELF_CAPACITY, type Shelves } from './rules';
import './skins';
import { CupboardItem, ITEM_ARRIVAL_SECONDS, ITEM_SIZE, type ItemPosition } from './cupboard-item';

/** Positions and sizes of the items on a shelf, from back to front. */
const itemSpots = [
  { x: 45, up: 28, size: 78 },
  { x: 115, up: 23, size: 82 },
  { x: 186, up: 18, size: 86 },
  { x: 259, up: 12, size: 90 },
] as const;
/** Distance by which a held item is lifted. */
const HELD_ITEM_LIFT = 40;

function itemSpotOn(shelf: number, place: number, isHeld = false): ItemPosition {
  const { x, up, size } = itemSpots[place]!;
  const { x: left, y: top } = shelfPlaces[shelf]!;
  return { x: left + x, y: top + SHELF_SIZE.height - up - (isHeld ? HELD_ITEM_LIFT : 0), scale: size / ITEM_SIZE };
}

/** Touch area of a shelf. Reacts as soon as a finger goes down, as players play against the clock. */
class ShelfTouch extends Component implements TouchListener {
  readonly light = this.node.addChild(new SkinSprite('shelfLit', SHELF_SIZE.width, SHELF_SIZE.height));

  constructor(
    shelf: number,
    private readonly onTouch: () => void,
  ) {
    super(new Node(`shelf${shelf}`));
    this.node.setSize(SHELF_SIZE.width, SHELF_SIZE.height);
    this.light.visible = false;
  }

  onTouchStart(touch: Touch): void {
    touch.taker = this;
    this.onTouch();
  }
}

/** Cupboard with items that the player has to sort. The items are created once, and then only moved. */
export class CupboardStage extends Box implements TouchListener {
  /** Called for a touch. `shelf` is `undefined` if no shelf was hit. */
  onTouch?: (shelf?: number) => void;
  private readonly inside = new Node();
  private readonly clock = new Node();
  private readonly time = centredGlyphText(PLATE_NUMBER_FONT, 28, color.ink8);
  private second = -1;
  private readonly touches = shelfPlaces.map((_, i) => new ShelfTouch(i, () => this.onTouch?.(i)));
  private readonly doors = shelfPlaces.map(() => new Doors());
  /** Items on each shelf, with the front item last. */
  private readonly stacks: CupboardItem[][] = shelfPlaces.map(() => []);
  private readonly things = new Node();
  /** Items that aren't on a shelf yet. */
  private readonly looseItems = Array.from(
    { length: ITEM_KIND_COUNT * SHELF_CAPACITY },
    (_, i) => new CupboardItem(`${i % ITEM_KIND_COUNT}`),
  );
  private readonly board = make(Box, { style: { position: 'absolute', ...CUPBOARD_SIZE } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: CUPBOARD_SIZE.height, flexShrink: 1 };
    this.elapsedMs = 0;
    const faceOfClock = new Painting();
    faceOfClock.node.setSize(CLOCK_SIZE, CLOCK_SIZE);
    faceOfClock.makeDrawing = clockFace;
    faceOfClock.node.position.set(-CLOCK_SIZE / 2);
    this.clock.addChild(faceOfClock.node, this.time);
    this.clock.position.set(CLOCK_POSITION.x + SHELF_SIZE.width / 2, CLOCK_POSITION.y + 64);
    for (const [i, { x, y }] of shelfPlaces.entries())
      for (const part of [this.touches[i]!, this.doors[i]!]) part.node.position.set(x, y);
    this.inside.addChild(
      ...this.touches.map((touch) => touch.node),
      this.things,
      ...this.doors.map((doors) => doors.node),
      this.clock,
    );
    this.things.visible = false;
    this.things.addChild(...this.looseItems.map((thing) => thing.node));
    this.board.children = <Scene makeDrawing={() => cupboard} />;
    this.board.node.addChild(this.inside);
    this.append(this.board);
  }

  onResize(width: number, height: number): void {
    this.board.style = { left: (width - CUPBOARD_SIZE.width) / 2, top: (height - CUPBOARD_SIZE.height) / 2 };
    this.board.node.scale.set(Math.min(width / CUPBOARD_SIZE.width, height / CUPBOARD_SIZE.height));
  }

  onTouchStart(touch: Touch): void {
    if (!touch.taker) this.onTouch?.();
  }

  /** Milliseconds since the beginning of the game. */
  set elapsedMs(ms: number) {
    const second = Math.floor(ms / 1000);
    if (second === this.second) return;
    this.second = second;
    this.time.text = DateUtils.formatLeftTime(ms, TimeDisplay.Display_3);
  }

  /**
   * Shows the state of the game. Without a game all doors are shut. `isQuick`: items of a kind are taken up together,
   * and don't fly.
   */
  show(attempt: Attempt | undefined, isQuick: boolean): void {
    for (const [i, { light }] of this.touches.entries()) light.visible = !!attempt?.canPutHeldItemOn(i);
    if (attempt) this.arrangeItems(attempt, isQuick);
    for (const [i, doors] of this.doors.entries())
      doors.openOrShutDoors(
        !attempt || isShelfFinished(attempt.shelves[i]!),
        attempt && !isQuick ? ITEM_ARRIVAL_SECONDS : 0,
      );
  }

  /** Plays the animation for a finished cupboard. */
  playVictory(): void {
    swell(this.clock, this);
    for (const doors of this.doors) doors.openOrShutDoors(false);
  }

  private arrangeItems({ shelves, held }: Attempt, isQuick: boolean): void {
    this.things.visible = true;
    this.removeMovedItems(shelves);
    for (const [i, shelf] of shelves.entries()) {
      const stack = this.stacks[i]!;
      for (const kind of shelf.slice(stack.length)) {
        const next = this.looseItems.findLastIndex((one) => one.kind === kind);
        const thing = this.looseItems.splice(next, 1)[0]!;
        // Draws the item above all others that it flies past.
        this.things.addChild(thing.node);
        thing.moveTo(itemSpotOn(i, stack.length), isQuick ? 'jumps' : 'flies');
        stack.push(thing);
      }
      const inHand = i === held ? (isQuick ? countAlikeInFront(shelf) : 1) : 0;
      for (const [place, thing] of stack.entries())
        thing.moveTo(itemSpotOn(i, place, place >= stack.length - inHand), 'rises');
    }
  }

  /** Removes the items that aren't on their shelf any more. */
  private removeMovedItems(shelves: Shelves): void {
    for (const [i, stack] of this.stacks.entries()) {
      const stays = stack.findIndex(({ kind }, place) => kind !== shelves[i]![place]);
      if (stays >= 0) this.looseItems.push(...stack.splice(stays));
    }
  }
}
