/*
 * Keeps the text and colour in fields of its own, so both can be set before a view exists.
 * `createViews` copies them into the new view, and later changes go straight to it. A change of
 * text also asks the plate for a new layout, because it can alter the width.
 */
import { nameText } from './name-text';
import { type PlateLayout, PlatePart } from './plate';

const LINE_SPACING = 3;

/** Line of text on a name plate. Markup isn't interpreted, because players have typed some of the texts. */
export class PlateText extends PlatePart<ReturnType<typeof nameText>> {
  private words = '';
  private tone = '#FFFFFF';

  constructor(
    plate: PlateLayout,
    private readonly size = 22,
  ) {
    // The row is a little higher than the letters: the default size 22 gives 22 + 3 = 25.
    super(plate, size + LINE_SPACING);
  }

  get text(): string {
    return this.words;
  }

  set text(text: string) {
    if (text === this.words) return;
    this.words = text;
    for (const view of this.views) view.text = text;
    // A hidden text needs no layout now, because showing it later triggers one.
    if (this.visible) this.plate.updateLayout();
  }

  get color(): string {
    return this.tone;
  }

  set color(color: string) {
    if (color === this.tone) return;
    this.tone = color;
    for (const view of this.views) view.tint = color;
  }

  override get width(): number {
    return this.views[0]?.width ?? 0;
  }

  override place(x: number, y: number): void {
    this.views[0]?.position.set(x, y);
  }

  protected override createViews() {
    const view = this.plate.node.addChild(nameText(this.size));
    view.text = this.words;
    view.tint = this.tone;
    return [view];
  }
}
