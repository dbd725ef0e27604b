import { nameText } from './name-text';
import { Part, type Plate } from './plate';

/** Between two lines. */
const LEADING = 3;

/** A line in the glyphs of names. Nothing typed by players is ever read as markup here. */
export class PlateText extends Part<ReturnType<typeof nameText>> {
  private words = '';
  private tone = '#FFFFFF';

  constructor(
    plate: Plate,
    private readonly size = 22,
  ) {
    super(plate, size + LEADING);
  }

  get text(): string {
    return this.words;
  }

  set text(text: string) {
    if (text === this.words) return;
    this.words = text;
    for (const view of this.views) view.text = text;
    if (this.visible) this.plate.arrange();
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

  protected override make() {
    const view = this.plate.node.addChild(nameText(this.size));
    view.text = this.words;
    view.tint = this.tone;
    return [view];
  }
}
