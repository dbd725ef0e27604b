/*
 * Builds a titled list of attribute lines and keeps it current. Each line writes its value when it
 * is constructed and hides itself if the character lacks the attribute. A change then goes from
 * the list to the lines it affects, which rewrite their text and turn green for a moment. The list
 * as a whole is visible only as long as one of its lines is.
 */
import { NET_ATT } from '../../core/record/net-att';
import type { AttChanges } from '../../core/record/player-attr-change-manager';
import { make } from '../../engine/make';
import {
  type AttributeGroup,
  type AttributeGroupLine,
  attributeText,
  hasAttribute,
} from '../../items/model/attribute-groups';
import { swell } from '../../ui/kit/animations';
import { Column, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Heading } from '../../ui/kit/panel';
import { textColor } from '../../ui/kit/theme';

const { text, muted, good } = textColor.vellum;
const { net_minAttack, net_maxAttack } = NET_ATT;
/** Seconds for which a value that has just changed is green. */
const HIGHLIGHT_SECONDS = 1;

/** Row with the name of an attribute and the character's value. */
class AttributeLine extends Row {
  private readonly txtName = make(Label, { name: 'txtName', look: 'plate', color: muted });
  private readonly txtValue = make(Label, { name: 'txtValue', look: 'heavy' });
  private endGreen?: () => void;

  constructor(
    private readonly group: AttributeGroup,
    private readonly line: AttributeGroupLine,
  ) {
    super();
    // The third entry of a line is an optional wording for this list; without it the ordinary
    // label is used.
    const [, label, inDialog = label] = line;
    this.justify = 'space-between';
    this.style = { height: 34 };
    this.append([this.txtName, this.txtValue]);
    this.txtName.text = inDialog;
    this.txtValue.text = attributeText(group, line);
    this.visible = hasAttribute(line);
  }

  isAffectedBy(changes: AttChanges): boolean {
    const [key] = this.line;
    // The line for the minimum attack shows the maximum too, as in `12-18`. A change of the
    // maximum alone, say to 20, must therefore update it.
    return key in changes || (key === net_minAttack && net_maxAttack in changes);
  }

  /** Shows and highlights the new value. The row stays visible even if the value is 0 now. */
  showChange(): void {
    this.visible = true;
    this.txtValue.text = attributeText(this.group, this.line);
    this.txtValue.color = good;
    swell(this.txtValue.node);
    // Stops the timer of the change before. With changes at 0 and 0.6 seconds, that timer would
    // end the green at 1 second instead of 1.6.
    this.endGreen?.();
    this.endGreen = this.scheduleOnce(() => {
      this.txtValue.color = text;
    }, HIGHLIGHT_SECONDS);
  }
}

/** Group of attributes. Those that the character doesn't have are left out. */
export class AttributeList extends Column {
  private readonly lines: readonly AttributeLine[];

  constructor(group: AttributeGroup) {
    super();
    this.skin = 'sunk';
    this.style = { paddingHorizontal: 16, paddingTop: 4, paddingBottom: 10 };
    this.lines = group.lines.map((line) => new AttributeLine(group, line));
    this.append([<Heading text={group.title} />, this.lines]);
    this.hideIfEmpty();
  }

  showChanges(changes: AttChanges): void {
    for (const line of this.lines) if (line.isAffectedBy(changes)) line.showChange();
    // A change can reveal the first line of a list that was hidden until now.
    this.hideIfEmpty();
  }

  private hideIfEmpty(): void {
    this.visible = this.lines.some(({ visible }) => visible);
  }
}
