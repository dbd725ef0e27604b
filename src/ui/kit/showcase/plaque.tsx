import { make } from '../../../engine/make';
import type { Node } from '../../../engine/node';
import { Column, Row } from '../box';
import { Icon, SkinPicture } from '../icon';
import { Label } from '../label';
import { Stars } from '../stars';
import { textColor } from '../theme';
import type { Fact } from './exhibit';
import type { ShelfState } from './shelf-cell';

/** Pixels by which the plaque reaches below the edge of the stage. */
const PLAQUE_OVERHANG = 48;
const PLAQUE_HEIGHT = 82;

const cornerStyle = { position: 'absolute', right: -14, top: -14 } as const;

/** Name of the thing on a stage, at the lower edge of the stage, with a fact on either side. */
export class Plaque extends Row {
  private readonly title = make(Label, {
    look: 'heading',
    color: textColor.ink.text,
    fit: true,
    style: { maxWidth: 340 },
  });
  private readonly lit = make(Stars, { visible: false });
  private readonly words = make(Label, { look: 'caption', color: textColor.ink.muted });
  private readonly lock = make(Icon, { icon: 'lock', size: 40, visible: false, style: cornerStyle });
  private readonly worn = make(SkinPicture, { skin: 'inUse', visible: false, style: cornerStyle });
  private readonly sides = [
    make(Row, { gap: 6, grow: 1, style: { height: 36 } }),
    make(Row, { gap: 6, grow: 1, justify: 'flex-end', style: { height: 36 } }),
  ] as const;

  constructor(node?: Node) {
    super(node);
    this.style = { height: PLAQUE_HEIGHT, marginTop: PLAQUE_OVERHANG - PLAQUE_HEIGHT, alignItems: 'flex-end' };
    this.append([
      this.sides[0],
      <Column skin="tooltip" align="center" justify="center" gap={2} style={{ height: 80, paddingHorizontal: 24 }}>
        <Row justify="center" style={{ minWidth: 202 }}>
          {this.title}
        </Row>
        {this.lit}
        {this.words}
        {this.lock}
        {this.worn}
      </Column>,
      this.sides[1],
    ]);
  }

  set text(text: string) {
    this.title.text = text;
  }

  set color(color: string) {
    this.title.color = color;
  }

  /** Number of stars, of five. They replace the note. */
  set stars(stars: number | undefined) {
    this.lit.visible = stars !== undefined;
    this.lit.count = stars ?? 0;
    this.words.visible = stars === undefined;
  }

  /** Shows the same marks as the shelf, for the thing on the stage. */
  set state(state: ShelfState) {
    this.lock.visible = state === 'locked' || state === 'ready';
    this.worn.visible = state === 'worn';
  }

  set note(note: string) {
    this.words.text = note;
  }

  set facts(facts: readonly Fact[]) {
    for (const [i, side] of this.sides.entries()) {
      const fact = facts[i];
      side.replaceChildren(
        fact && [
          <Icon icon={fact.icon} size={30} />,
          typeof fact.text === 'string' ? (
            <Label look="caption" color={textColor.vellum.muted} text={fact.text} fit style={{ flexShrink: 1 }} />
          ) : (
            fact.text
          ),
        ],
      );
    }
  }
}
