import Yoga, {
  Align,
  Direction,
  Display,
  Edge,
  FlexDirection,
  Gutter,
  Justify,
  type MeasureFunction,
  MeasureMode,
  PositionType,
  Wrap,
  type Node as YogaNode,
} from 'yoga-layout';

type Length = number | `${number}%`;
type Size = Length | 'auto';
type Sides<Name extends string, Value> = {
  [Key in Name | `${Name}${'Left' | 'Right' | 'Top' | 'Bottom' | 'Horizontal' | 'Vertical'}`]?: Value;
};

/** Where a box stands and what it does with its children, in the words of CSS. What isn't given keeps its value. */
export interface Style extends Sides<'padding', Length>, Sides<'margin', Size> {
  width?: Size;
  height?: Size;
  minWidth?: Length;
  minHeight?: Length;
  maxWidth?: Length;
  maxHeight?: Length;
  aspectRatio?: number;
  position?: keyof typeof positions;
  left?: Length;
  right?: Length;
  top?: Length;
  bottom?: Length;
  flexDirection?: keyof typeof directions;
  flexWrap?: keyof typeof wraps;
  flexGrow?: number;
  flexShrink?: number;
  flexBasis?: Size;
  justifyContent?: keyof typeof justifies;
  alignItems?: keyof typeof aligns;
  alignSelf?: keyof typeof aligns;
  alignContent?: keyof typeof aligns;
  gap?: Length;
  rowGap?: Length;
  columnGap?: Length;
}

const positions = { relative: PositionType.Relative, absolute: PositionType.Absolute };
const directions = { row: FlexDirection.Row, column: FlexDirection.Column, 'row-reverse': FlexDirection.RowReverse };
const wraps = { nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse };
const justifies = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
const aligns = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
};

type Setter<Value> = (yoga: YogaNode, value: Value | undefined) => void;

const sides = {
  '': Edge.All,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
};

/** One setter for each side: `padding`, `paddingLeft` … */
const onSides = <Name extends 'padding' | 'margin'>(
  name: Name,
  set: (yoga: YogaNode, edge: Edge, value: never) => void,
) =>
  Object.fromEntries(
    Object.entries(sides).map(([side, edge]) => [
      name + side,
      (yoga: YogaNode, value: never) => set(yoga, edge, value),
    ]),
  ) as { [Key in keyof Sides<Name, unknown>]-?: Setter<never> };

const setters: { [Key in keyof Style]-?: Setter<never> } = {
  ...onSides('padding', (yoga, edge, value) => yoga.setPadding(edge, value)),
  ...onSides('margin', (yoga, edge, value) => yoga.setMargin(edge, value)),
  width: (yoga, value) => yoga.setWidth(value),
  height: (yoga, value) => yoga.setHeight(value),
  minWidth: (yoga, value) => yoga.setMinWidth(value),
  minHeight: (yoga, value) => yoga.setMinHeight(value),
  maxWidth: (yoga, value) => yoga.setMaxWidth(value),
  maxHeight: (yoga, value) => yoga.setMaxHeight(value),
  aspectRatio: (yoga, value) => yoga.setAspectRatio(value),
  position: (yoga, value) => yoga.setPositionType(positions[value ?? 'relative']),
  left: (yoga, value) => yoga.setPosition(Edge.Left, value),
  right: (yoga, value) => yoga.setPosition(Edge.Right, value),
  top: (yoga, value) => yoga.setPosition(Edge.Top, value),
  bottom: (yoga, value) => yoga.setPosition(Edge.Bottom, value),
  flexDirection: (yoga, value) => yoga.setFlexDirection(directions[value ?? 'row']),
  flexWrap: (yoga, value) => yoga.setFlexWrap(wraps[value ?? 'nowrap']),
  flexGrow: (yoga, value) => yoga.setFlexGrow(value),
  flexShrink: (yoga, value) => yoga.setFlexShrink(value),
  flexBasis: (yoga, value) => yoga.setFlexBasis(value),
  justifyContent: (yoga, value) => yoga.setJustifyContent(justifies[value ?? 'flex-start']),
  alignItems: (yoga, value) => yoga.setAlignItems(aligns[value ?? 'stretch']),
  alignSelf: (yoga, value) => yoga.setAlignSelf(aligns[value ?? 'auto']),
  alignContent: (yoga, value) => yoga.setAlignContent(aligns[value ?? 'flex-start']),
  gap: (yoga, value) => yoga.setGap(Gutter.All, value),
  rowGap: (yoga, value) => yoga.setGap(Gutter.Row, value),
  columnGap: (yoga, value) => yoga.setGap(Gutter.Column, value),
};

/** The node that a box belongs to. */
export interface FlexOwner {
  /** The boxes right below, in their order. */
  innerBoxes(): Flex[];
  onPlaced(left: number, top: number, width: number, height: number): void;
}

/** The size that a content takes when it may be `width` wide. */
export type Measure = (width: number) => { width: number; height: number };

/** Counts what was done: a still screen doesn't move these numbers. */
export const flexCount = { passes: 0, boxes: 0 };

/** One box may change others when it learns its size; after so many rounds the next frame goes on. */
const ROUNDS = 4;

const roots = new Set<Flex>();
const disordered = new Set<Flex>();
let due = false;

/** The box of a node. */
export class Flex {
  private made?: YogaNode;
  private readonly style: Style = {};
  /** The box stands where it belongs, as large as it is now. */
  onLaidOut?: () => void;
  private inner: readonly Flex[] = [];
  private content?: MeasureFunction;
  /** Yoga asks the content how large it is. */
  private isAsked = false;
  private size: Measure = () => ({ width: 0, height: 0 });
  /** How the boxes around have measured the content since it last changed. */
  private measured: 'not yet' | 'freely' | { width: number; height: number } = 'not yet';
  private hidden = false;
  private left = 0;
  private top = 0;
  private roomWidth?: number;
  private roomHeight?: number;

  constructor(private readonly owner: FlexOwner) {}

  /** Made when it is first laid out: until then the style may change several times, and each value that it hears costs. */
  private get yoga(): YogaNode {
    return this.made ?? this.make();
  }

  private make(): YogaNode {
    const yoga = Yoga.Node.create();
    this.made = yoga;
    if (!this.style.flexDirection) yoga.setFlexDirection(FlexDirection.Row);
    for (const key in this.style) setters[key as keyof Style](yoga, this.style[key as keyof Style] as never);
    if (this.hidden) yoga.setDisplay(Display.None);
    this.adopt();
    return yoga;
  }

  /** A hidden box is left out until it is first shown: what stands in it may never be. */
  get isLeftOut(): boolean {
    return !this.made && this.hidden;
  }

  set(style: Style): void {
    for (const name in style) {
      const key = name as keyof Style;
      const value = style[key] as never;
      if (value === this.style[key] && key in this.style) continue;
      this.style[key] = value;
      if (this.made) setters[key](this.made, value);
      due = true;
    }
  }

  set shown(shown: boolean) {
    this.hidden = !shown;
    this.made?.setDisplay(shown ? Display.Flex : Display.None);
    due = true;
  }

  /**
   * For a box that is as large as its content: call `contentChanged` when that is another. With boxes inside it, it is
   * as large as these.
   */
  set measure(measure: Measure) {
    this.size = measure;
    this.content = (width, mode) => {
      const size = measure(mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width);
      const isGiven = mode === MeasureMode.Exactly && (this.measured === 'not yet' || this.isMeasuredFor(width));
      this.measured = isGiven ? { width, height: size.height } : 'freely';
      return size;
    };
    this.isAsked = false;
    if (this.made) this.ask(true);
  }

  /** Whether the box will be laid out anew. It isn't when the boxes around give the width, and the height stays. */
  contentChanged(): boolean {
    if (this.inner.length) return false;
    const { measured } = this;
    if (typeof measured === 'object' && this.size(measured.width).height === measured.height) return false;
    this.measured = 'not yet';
    if (this.isAsked) this.yoga.markDirty();
    due = true;
    return true;
  }

  private isMeasuredFor(width: number): boolean {
    return typeof this.measured === 'object' && this.measured.width === width;
  }

  /** The boxes right below are others, or stand in another order. */
  innerChanged(): void {
    if (this.made) disordered.add(this);
    due = true;
  }

  /** Leaves the box above at once: it may be freed before the next pass. */
  leave(): void {
    if (this.made) this.made.getParent()?.removeChild(this.made);
    roots.delete(this);
    due = true;
  }

  /** A box without one above it. */
  becomeRoot(): void {
    roots.add(this);
    due = true;
  }

  free(): void {
    this.leave();
    disordered.delete(this);
    const { made } = this;
    if (!made) return;
    while (made.getChildCount()) made.removeChild(made.getChild(0));
    made.free();
    // The pass that is under way may still come by, and another box has its memory by then.
    this.made = undefined;
  }

  /**
   * Lays out a box without one above it, at once, for whoever must know its size right now. Where its own style leaves
   * that open, it fills the room that is given.
   */
  layOutIn(width?: number, height?: number): void {
    if (!due && width === this.roomWidth && height === this.roomHeight) return;
    this.roomWidth = width;
    this.roomHeight = height;
    this.adoptBelow();
    this.calculate();
  }

  /** Where a box without one above it stands. The `x` and `y` of its node stay an offset from there. */
  standAt(left: number, top: number): void {
    if (left === this.left && top === this.top) return;
    this.left = left;
    this.top = top;
    if (!this.hidden) this.tell();
  }

  private adoptBelow(): void {
    if (disordered.delete(this)) this.adopt();
    for (const flex of this.inner) if (flex.made) flex.adoptBelow();
  }

  private adopt(): void {
    const { yoga } = this;
    if (this.inner.length) while (yoga.getChildCount()) yoga.removeChild(yoga.getChild(0));
    this.inner = this.owner.innerBoxes();
    // Yoga ends for good when a box has both.
    this.ask(!!this.content && !this.inner.length);
    let count = 0;
    for (const flex of this.inner) if (!flex.isLeftOut) yoga.insertChild(flex.yoga, count++);
  }

  private ask(isAsked: boolean): void {
    if (isAsked === this.isAsked) return;
    this.isAsked = isAsked;
    this.yoga.setMeasureFunc(isAsked ? this.content! : null);
  }

  private calculate(): void {
    this.yoga.calculateLayout(this.roomWidth, this.roomHeight, Direction.LTR);
    this.place();
  }

  /** What is hidden keeps the size that it had. */
  private place(): void {
    if (this.hidden || !this.made?.hasNewLayout()) return;
    this.made.markLayoutSeen();
    flexCount.boxes++;
    this.tell();
    this.onLaidOut?.();
    for (const flex of this.inner) flex.place();
  }

  private tell(): void {
    const { left, top, width, height } = this.yoga.getComputedLayout();
    this.owner.onPlaced(this.left + left, this.top + top, width, height);
  }

  /** Places every box that has changed since the last pass. Costs nothing when none has. */
  static layOut(): void {
    for (let round = 0; due && round < ROUNDS; round++) {
      due = false;
      flexCount.passes++;
      for (const root of roots) {
        // While others were placed, more may have come into it.
        if (disordered.size) {
          for (const flex of disordered) flex.adopt();
          disordered.clear();
        }
        if (!root.isLeftOut && root.yoga.isDirty()) root.calculate();
      }
    }
  }
}
