import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Input } from '../../ui/kit/form';
import { IconButton } from '../../ui/kit/icon-button';
import { setSkin } from '../../ui/kit/skin';
import { color, type } from '../../ui/kit/theme';
import { SkillConst } from '../skills/skill-const';

/** Text field with the name of a skill set. Only a tap on the quill starts editing, so that scrolling never does. */
export class SetName extends Input {
  private isWriting = false;
  readonly btnEdit = make(IconButton, { name: 'btnEdit', icon: 'write', onTap: () => this.onEdit() });
  /** Called when the player has finished editing. */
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

  /** Looks like plain text while the name isn't edited. */
  override renderFocus = (focused: boolean) => setSkin(this, focused ? 'inputFocused' : 'segmentOff');

  private onEdit(): void {
    if (this.isWriting) {
      this.blur();
      return;
    }
    this.active = true;
    this.focus();
  }
}
