/*
 * Shows one setting of a team on a single line. The caption is set separately through `text`,
 * while `mode` fills the icon, the name and the effect, and decides whether the row is seen at
 * all.
 */
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import type { Mode } from './loot-modes';

const { muted } = textColor.vellum;

/** Row with a mode that the leader has chosen for the team, and what it means. */
export class ModeLine extends Row {
  private readonly icon = make(Icon, { size: 30 });
  private readonly caption = make(Label, { color: muted });
  private readonly txtMode = make(Label, { look: 'heavy' });
  private readonly txtEffect = make(Label, { look: 'small', color: muted, fit: true, style: { flexShrink: 1 } });

  constructor(node?: Node) {
    super(node);
    this.style = { height: 36, gap: 8 };
    this.append([this.icon, this.caption, this.txtMode, this.txtEffect]);
  }

  set text(text: string) {
    this.caption.text = text;
  }

  set mode(mode: Mode | undefined) {
    // Without a mode the row is hidden but keeps its old icon and texts, so callers can pass a
    // missing mode as it is. The next mode overwrites all three before they matter again.
    this.visible = !!mode;
    if (!mode) return;
    this.icon.icon = mode.icon;
    this.txtMode.text = mode.text;
    this.txtEffect.text = mode.effect;
  }
}
