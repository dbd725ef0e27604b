import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Input } from '../../ui/kit/form';
import { IconButton } from '../../ui/kit/icon-button';
import { wear } from '../../ui/kit/skin';
import { color, type } from '../../ui/kit/theme';
import { SkillConst } from '../skills/skill-const';

/** The name of a set. The quill beside it opens the line, so that a finger that scrolls never does. */
export class SetName extends Input {
  private isWriting = false;
  readonly btnEdit = make(IconButton, { name: 'btnEdit', icon: 'write', onTap: () => this.onEdit() });
  /** The player has done with writing. */
  onWritten?: (name: string) => void;

  constructor(node?: Node) {
    super(node);
    this.greys = false;
    this.active = false;
    this.font = type.heading;
    this.color = color.ink8;
    this.maxLength = SkillConst.LongestSetName;
    this.style = { flexGrow: 1, flexBasis: 0, marginLeft: -12, paddingLeft: 12, paddingRight: 0 };
    this.append(this.btnEdit);
    this.onFocus = () => {
      this.placeholder = this.text;
      this.isWriting = true;
    };
    this.onBlur = () => {
      this.active = false;
      if (this.isWriting) this.onWritten?.(this.text);
      this.isWriting = false;
    };
    this.renderFocus(false);
  }

  /** While nobody writes it is a plain text. */
  override renderFocus = (focused: boolean) => wear(this, focused ? 'inputFocused' : 'segmentOff');

  private onEdit(): void {
    if (this.isWriting) {
      this.blur();
      return;
    }
    this.active = true;
    this.focus();
  }
}
