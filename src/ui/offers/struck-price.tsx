import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Box, Row } from '../kit/box';
import { Label } from '../kit/label';
import { textColor } from '../kit/theme';
import './skins';

/** Price without the discount, struck through. */
export class StruckPrice extends Row {
  private readonly label = make(Label, { look: 'small', color: textColor.vellum.muted });

  constructor(node?: Node) {
    super(node);
    this.append([
      this.label,
      <Box skin="strike" style={{ position: 'absolute', left: -3, right: -3, top: '50%', height: 3 }} />,
    ]);
  }

  set text(text: string) {
    this.label.text = text;
  }
}
