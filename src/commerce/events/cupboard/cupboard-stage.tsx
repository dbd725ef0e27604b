import { DateUtils } from '../../../core/time/date-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { Node } from '../../../engine/node';
import { centredGlyphs } from '../../../engine/texts/bitmap-label';
import type { Touch, TouchListener } from '../../../engine/touch/touch';
import { Box } from '../../../ui/kit/box';
import { swell } from '../../../ui/kit/gestures';
import { PLATE_NUMBERS } from '../../../ui/kit/number';
import { Painting } from '../../../ui/kit/painting';
import { Scene } from '../../../ui/kit/scene';
import { SkinSprite } from '../../../ui/kit/skin-sprite';
import { color } from '../../../ui/kit/theme';
import type { Attempt } from './attempt';
import { CLOCK, CUPBOARD, cupboard, FACE, face, SHELF, shelves as shelfPlaces } from './cupboard-art';
import { Doors } from './doors';
import { alikeIn, isInOrder, KINDS, PLACES, type Shelves } from './rules';
import './skins';
import { ARRIVAL, SIZE, type Spot, Thing } from './thing';

/** From the back to the front: where things stand on a shelf, and how large they are. */
const spots = [
  { x: 45, up: 28, size: 78 },
  { x: 115, up: 23, size: 82 },
  { x: 186, up: 18, size: 86 },
  { x: 259, up: 12, size: 90 },
] as const;
/** A thing in the hand is so much higher. */
const LIFT = 40;

function spotOn(shelf: number, place: number, isHeld = false): Spot {
  const { x, up, size } = spots[place]!;
  const { x: left, y: top } = shelfPlaces[shelf]!;
  return { x: left + x, y: top + SHELF.height - up - (isHeld ? LIFT : 0), scale: size / SIZE };
}

/** A shelf takes a finger at once: who plays against the clock can't wait until it is lifted. */
class ShelfTouch extends Component implements TouchListener {
  readonly light = this.node.addChild(new SkinSprite('shelfLit', SHELF.width, SHELF.height));

  constructor(
    shelf: number,
    private readonly onTouch: () => void,
  ) {
    super(new Node(`shelf${shelf}`));
    this.node.setSize(SHELF.width, SHELF.height);
    this.light.visible = false;
  }

  onTouchStart(touch: Touch): void {
    touch.taker = this;
    this.onTouch();
  }
}

/** A cupboard in which things stand where they don't belong. All in it is made once, and then only moved. */
export class CupboardStage extends Box implements TouchListener {
  /** Without a shelf it was beside them all. */
  onTouch?: (shelf?: number) => void;
  private readonly inside = new Node();
  private readonly clock = new Node();
  private readonly time = centredGlyphs(PLATE_NUMBERS, 28, color.ink8);
  private second = -1;
  private readonly touches = shelfPlaces.map((_, i) => new ShelfTouch(i, () => this.onTouch?.(i)));
  private readonly doors = shelfPlaces.map(() => new Doors());
  /** What stands on each shelf, the front thing last. */
  private readonly stacks: Thing[][] = shelfPlaces.map(() => []);
  private readonly things = new Node();
  /** What hasn't been put anywhere yet. */
  private readonly loose = Array.from({ length: KINDS * PLACES }, (_, i) => new Thing(`${i % KINDS}`));
  private readonly board = make(Box, { style: { position: 'absolute', ...CUPBOARD } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: CUPBOARD.height, flexShrink: 1 };
    this.passed = 0;
    const faceOfClock = new Painting();
    faceOfClock.node.setSize(FACE, FACE);
    faceOfClock.makeDrawing = face;
    faceOfClock.node.position.set(-FACE / 2);
    this.clock.addChild(faceOfClock.node, this.time);
    this.clock.position.set(CLOCK.x + SHELF.width / 2, CLOCK.y + 64);
    for (const [i, { x, y }] of shelfPlaces.entries())
      for (const part of [this.touches[i]!, this.doors[i]!]) part.node.position.set(x, y);
    this.inside.addChild(
      ...this.touches.map((touch) => touch.node),
      this.things,
      ...this.doors.map((doors) => doors.node),
      this.clock,
    );
    this.things.visible = false;
    this.things.addChild(...this.loose.map((thing) => thing.node));
    this.board.children = <Scene makeDrawing={() => cupboard} />;
    this.board.node.addChild(this.inside);
    this.append(this.board);
  }

  onResize(width: number, height: number): void {
    this.board.style = { left: (width - CUPBOARD.width) / 2, top: (height - CUPBOARD.height) / 2 };
    this.board.node.scale.set(Math.min(width / CUPBOARD.width, height / CUPBOARD.height));
  }

  onTouchStart(touch: Touch): void {
    if (!touch.taker) this.onTouch?.();
  }

  /** Milliseconds. */
  set passed(ms: number) {
    const second = Math.floor(ms / 1000);
    if (second === this.second) return;
    this.second = second;
    this.time.text = DateUtils.formatLeftTime(ms, TimeDisplay.Display_3);
  }

  /** Without anybody at work all doors are shut. What is quick goes together, and without a way. */
  show(attempt: Attempt | undefined, isQuick: boolean): void {
    for (const [i, { light }] of this.touches.entries()) light.visible = !!attempt?.canPutOn(i);
    if (attempt) this.arrange(attempt, isQuick);
    for (const [i, doors] of this.doors.entries())
      doors.turn(!attempt || isInOrder(attempt.shelves[i]!), attempt && !isQuick ? ARRIVAL : 0);
  }

  /** Everything is in its place. */
  celebrate(): void {
    swell(this.clock, this);
    for (const doors of this.doors) doors.turn(false);
  }

  private arrange({ shelves, held }: Attempt, isQuick: boolean): void {
    this.things.visible = true;
    this.clear(shelves);
    for (const [i, shelf] of shelves.entries()) {
      const stack = this.stacks[i]!;
      for (const kind of shelf.slice(stack.length)) {
        const next = this.loose.findLastIndex((one) => one.kind === kind);
        const thing = this.loose.splice(next, 1)[0]!;
        // Over all that it flies past.
        this.things.addChild(thing.node);
        thing.goTo(spotOn(i, stack.length), isQuick ? 'jumps' : 'flies');
        stack.push(thing);
      }
      const inHand = i === held ? (isQuick ? alikeIn(shelf) : 1) : 0;
      for (const [place, thing] of stack.entries())
        thing.goTo(spotOn(i, place, place >= stack.length - inHand), 'rises');
    }
  }

  /** Takes away what stands there no more. */
  private clear(shelves: Shelves): void {
    for (const [i, stack] of this.stacks.entries()) {
      const stays = stack.findIndex(({ kind }, place) => kind !== shelves[i]![place]);
      if (stays >= 0) this.loose.push(...stack.splice(stays));
    }
  }
}
