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

/** Layout properties of a node, with the names and values of CSS. Properties that are left out keep their values. */
export interface Style extends Sides<'padding', Length>, Sides<'margin', Size> {
  width?: Size;
  height?: Size;
  minWidth?: Length;
  minHeight?: Length;
  maxWidth?: Length;
  maxHeight?: Length;
  aspectRatio?: number;
  position?: keyof typeof positionTypes;
  left?: Length;
  right?: Length;
  top?: Length;
  bottom?: Length;
  flexDirection?: keyof typeof flexDirections;
  flexWrap?: keyof typeof flexWraps;
  flexGrow?: number;
  flexShrink?: number;
  flexBasis?: Size;
  justifyContent?: keyof typeof justifyValues;
  alignItems?: keyof typeof alignValues;
  alignSelf?: keyof typeof alignValues;
  alignContent?: keyof typeof alignValues;
  gap?: Length;
  rowGap?: Length;
  columnGap?: Length;
}

const positionTypes = { relative: PositionType.Relative, absolute: PositionType.Absolute };
const flexDirections = {
  row: FlexDirection.Row,
  column: FlexDirection.Column,
  'row-reverse': FlexDirection.RowReverse,
};
const flexWraps = { nowrap: Wrap.NoWrap, wrap: Wrap.Wrap, 'wrap-reverse': Wrap.WrapReverse };
const justifyValues = {
  'flex-start': Justify.FlexStart,
  center: Justify.Center,
  'flex-end': Justify.FlexEnd,
  'space-between': Justify.SpaceBetween,
  'space-around': Justify.SpaceAround,
  'space-evenly': Justify.SpaceEvenly,
};
const alignValues = {
  auto: Align.Auto,
  'flex-start': Align.FlexStart,
  center: Align.Center,
  'flex-end': Align.FlexEnd,
  stretch: Align.Stretch,
  baseline: Align.Baseline,
};

type StyleSetter<Value> = (yoga: YogaNode, value: Value | undefined) => void;

const yogaEdges = {
  '': Edge.All,
  Left: Edge.Left,
  Right: Edge.Right,
  Top: Edge.Top,
  Bottom: Edge.Bottom,
  Horizontal: Edge.Horizontal,
  Vertical: Edge.Vertical,
};

/** One setter for each side: `padding`, `paddingLeft` … */
const createSideSetters = <Name extends 'padding' | 'margin'>(
  name: Name,
  set: (yoga: YogaNode, edge: Edge, value: never) => void,
) =>
  Object.fromEntries(
    Object.entries(yogaEdges).map(([side, edge]) => [
      name + side,
      (yoga: YogaNode, value: never) => set(yoga, edge, value),
    ]),
  ) as { [Key in keyof Sides<Name, unknown>]-?: StyleSetter<never> };

const styleSetters: { [Key in keyof Style]-?: StyleSetter<never> } = {
  ...createSideSetters('padding', (yoga, edge, value) => yoga.setPadding(edge, value)),
  ...createSideSetters('margin', (yoga, edge, value) => yoga.setMargin(edge, value)),
  width: (yoga, value) => yoga.setWidth(value),
  height: (yoga, value) => yoga.setHeight(value),
  minWidth: (yoga, value) => yoga.setMinWidth(value),
  minHeight: (yoga, value) => yoga.setMinHeight(value),
  maxWidth: (yoga, value) => yoga.setMaxWidth(value),
  maxHeight: (yoga, value) => yoga.setMaxHeight(value),
  aspectRatio: (yoga, value) => yoga.setAspectRatio(value),
  position: (yoga, value) => yoga.setPositionType(positionTypes[value ?? 'relative']),
  left: (yoga, value) => yoga.setPosition(Edge.Left, value),
  right: (yoga, value) => yoga.setPosition(Edge.Right, value),
  top: (yoga, value) => yoga.setPosition(Edge.Top, value),
  bottom: (yoga, value) => yoga.setPosition(Edge.Bottom, value),
  flexDirection: (yoga, value) => yoga.setFlexDirection(flexDirections[value ?? 'row']),
  flexWrap: (yoga, value) => yoga.setFlexWrap(flexWraps[value ?? 'nowrap']),
  flexGrow: (yoga, value) => yoga.setFlexGrow(value),
  flexShrink: (yoga, value) => yoga.setFlexShrink(value),
  flexBasis: (yoga, value) => yoga.setFlexBasis(value),
  justifyContent: (yoga, value) => yoga.setJustifyContent(justifyValues[value ?? 'flex-start']),
  alignItems: (yoga, value) => yoga.setAlignItems(alignValues[value ?? 'stretch']),
  alignSelf: (yoga, value) => yoga.setAlignSelf(alignValues[value ?? 'auto']),
  alignContent: (yoga, value) => yoga.setAlignContent(alignValues[value ?? 'flex-start']),
  gap: (yoga, value) => yoga.setGap(Gutter.All, value),
  rowGap: (yoga, value) => yoga.setGap(Gutter.Row, value),
  columnGap: (yoga, value) => yoga.setGap(Gutter.Column, value),
};

/** The node to which a layout box belongs. */
export interface FlexOwner {
  /** The boxes of the child nodes, in their order. */
  innerBoxes(): Flex[];
  onPlaced(left: number, top: number, width: number, height: number): void;
}

/** Returns the size of a content for which `width` is available. */
export type MeasureContent = (width: number) => { width: number; height: number };

/** Number of layouts and of placed boxes so far. Neither grows while nothing changes on the screen. */
export const layoutCounts = { passes: 0, boxes: 0 };

/**
 * Maximum number of layouts in one frame. A box that learns its size may change others; whatever is left over waits for
 * the next frame.
 */
const MAX_LAYOUTS_PER_FRAME = 4;

const rootBoxes = new Set<Flex>();
const changedParents = new Set<Flex>();
let isLayoutDue = false;

/** Layout box of a node, computed like a flexbox in CSS. */
export class Flex {
  private made?: YogaNode;
  private readonly style: Style = {};
  /** Called when the box has its new position and size. */
  onLaidOut?: () => void;
  private inner: readonly Flex[] = [];
  private content?: MeasureFunction;
  /** Whether Yoga calls `measure` to get the size of the content. */
  private hasMeasureFunction = false;
  private size: MeasureContent = () => ({ width: 0, height: 0 });
  /**
   * Size that the boxes around were given when they measured the content for a fixed width. "freely": the width wasn't
   * fixed; "not yet": not measured since the content last changed.
   */
  private measured: 'not yet' | 'freely' | { width: number; height: number } = 'not yet';
  private hidden = false;
  private left = 0;
  private top = 0;
  private roomWidth?: number;
  private roomHeight?: number;

  constructor(private readonly owner: FlexOwner) {}

  /**
   * Created at the first layout. The style may change several times before, and each value that is passed to Yoga takes
   * time.
   */
  private get yoga(): YogaNode {
    return this.made ?? this.createYogaNode();
  }

  private createYogaNode(): YogaNode {
    const yoga = Yoga.Node.create();
    this.made = yoga;
    if (!this.style.flexDirection) yoga.setFlexDirection(FlexDirection.Row);
    for (const key in this.style) styleSetters[key as keyof Style](yoga, this.style[key as keyof Style] as never);
    if (this.hidden) yoga.setDisplay(Display.None);
    this.insertInnerBoxes();
    return yoga;
  }

  /**
   * Whether the box isn't part of the layout yet. A hidden box is left out until it is first shown, which may never
   * happen.
   */
  get isLeftOut(): boolean {
    return !this.made && this.hidden;
  }

  setStyle(style: Style): void {
    for (const name in style) {
      const key = name as keyof Style;
      const value = style[key] as never;
      if (value === this.style[key] && key in this.style) continue;
      this.style[key] = value;
      if (this.made) styleSetters[key](this.made, value);
      isLayoutDue = true;
    }
  }

  set shown(shown: boolean) {
    this.hidden = !shown;
    this.made?.setDisplay(shown ? Display.Flex : Display.None);
    isLayoutDue = true;
  }

  /**
   * Sets the function that measures the content, for a box that is as large as its content. Call `contentChanged` when
   * the content changes. A box that contains others is as large as these.
   */
  set measure(measure: MeasureContent) {
    this.size = measure;
    this.content = (width, mode) => {
      const size = measure(mode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width);
      const isGiven = mode === MeasureMode.Exactly && (this.measured === 'not yet' || this.isMeasuredFor(width));
      this.measured = isGiven ? { width, height: size.height } : 'freely';
      return size;
    };
    this.hasMeasureFunction = false;
    if (this.made) this.updateMeasureFunction(true);
  }

  /**
   * Called when the content has changed. Returns whether the box will be laid out again: not if the boxes around give
   * its width, and its height stays.
   */
  contentChanged(): boolean {
    if (this.inner.length) return false;
    const { measured } = this;
    if (typeof measured === 'object' && this.size(measured.width).height === measured.height) return false;
    this.measured = 'not yet';
    if (this.hasMeasureFunction) this.yoga.markDirty();
    isLayoutDue = true;
    return true;
  }

  private isMeasuredFor(width: number): boolean {
    return typeof this.measured === 'object' && this.measured.width === width;
  }

  /** Called when boxes inside were added, removed or reordered. */
  innerChanged(): void {
    if (this.made) changedParents.add(this);
    isLayoutDue = true;
  }

  /** Removes the box from the one around it at once, because it may be freed before the next layout. */
  detach(): void {
    if (this.made) this.made.getParent()?.removeChild(this.made);
    rootBoxes.delete(this);
    isLayoutDue = true;
  }

  /** Makes the box a root, which has no other box around it. */
  becomeRoot(): void {
    rootBoxes.add(this);
    isLayoutDue = true;
  }

  free(): void {
    this.detach();
    changedParents.delete(this);
    const { made } = this;
    if (!made) return;
    while (made.getChildCount()) made.removeChild(made.getChild(0));
    made.free();
    // A running layout may still reach this box, whose memory may belong to another one by then.
    this.made = undefined;
  }

  /**
   * Lays out a root at once, for callers that need its size right now. It fills the given width and height where its
   * own style leaves the size open.
   */
  layOutRoot(width?: number, height?: number): void {
    if (!isLayoutDue && width === this.roomWidth && height === this.roomHeight) return;
    this.roomWidth = width;
    this.roomHeight = height;
    this.updateInnerBoxes();
    this.calculateLayout();
  }

  /** Sets the position of a root. The `x` and `y` of its node are an offset from there. */
  setRootPosition(left: number, top: number): void {
    if (left === this.left && top === this.top) return;
    this.left = left;
    this.top = top;
    if (!this.hidden) this.notifyOwner();
  }

  private updateInnerBoxes(): void {
    if (changedParents.delete(this)) this.insertInnerBoxes();
    for (const flex of this.inner) if (flex.made) flex.updateInnerBoxes();
  }

  private insertInnerBoxes(): void {
    const { yoga } = this;
    if (this.inner.length) while (yoga.getChildCount()) yoga.removeChild(yoga.getChild(0));
    this.inner = this.owner.innerBoxes();
    // Yoga crashes if a box has both a measure function and boxes inside.
    this.updateMeasureFunction(!!this.content && !this.inner.length);
    let count = 0;
    for (const flex of this.inner) if (!flex.isLeftOut) yoga.insertChild(flex.yoga, count++);
  }

  private updateMeasureFunction(isAsked: boolean): void {
    if (isAsked === this.hasMeasureFunction) return;
    this.hasMeasureFunction = isAsked;
    this.yoga.setMeasureFunc(isAsked ? this.content! : null);
  }

  private calculateLayout(): void {
    this.yoga.calculateLayout(this.roomWidth, this.roomHeight, Direction.LTR);
    this.applyLayout();
  }

  /** Passes the results of the layout on. Hidden boxes keep the size that they had. */
  private applyLayout(): void {
    if (this.hidden || !this.made?.hasNewLayout()) return;
    this.made.markLayoutSeen();
    layoutCounts.boxes++;
    this.notifyOwner();
    this.onLaidOut?.();
    for (const flex of this.inner) flex.applyLayout();
  }

  private notifyOwner(): void {
    const { left, top, width, height } = this.yoga.getComputedLayout();
    this.owner.onPlaced(this.left + left, this.top + top, width, height);
  }

  /** Updates the layout of all boxes that have changed since the last call. Costs nothing if there are none. */
  static layOut(): void {
    for (let round = 0; isLayoutDue && round < MAX_LAYOUTS_PER_FRAME; round++) {
      isLayoutDue = false;
      layoutCounts.passes++;
      for (const root of rootBoxes) {
        // While other roots were placed, more boxes may have been added to this one.
        if (changedParents.size) {
          for (const flex of changedParents) flex.insertInnerBoxes();
          changedParents.clear();
        }
        if (!root.isLeftOut && root.yoga.isDirty()) root.calculateLayout();
      }
    }
  }
}
