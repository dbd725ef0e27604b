import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { Box, Column } from '../../ui/kit/box';
import { DialogFrame } from '../../ui/kit/frame';
import { DragHandle } from '../../ui/kit/handle';
import { Tab } from '../../ui/widgets/tab';

/** Height of the dialog. The character stays visible above it. */
const DIALOG_HEIGHT = 640;
/** Style of the title, between the round buttons. */
const TITLE_STYLE = { position: 'absolute', left: 80, right: 80, top: 0, height: 84 } as const;

const editorPages = [DialogName.SkillEditorUI, DialogName.BuffEditorUI];

/**
 * Dialog for developers, in which they change the looks of skills and buffs and try them out on their own character.
 */
export class SkillEditorDlg extends BaseDialog {
  override kind = 'plain' as const;
  private readonly tabs = make(Tab, { tabs: ['Skill', 'BUFF'] });
  private readonly page = make(Column, { grow: 1 });
  private readonly title = make(Box, { style: TITLE_STYLE });

  view = () =>
    make(DialogFrame, {
      title: 'Editor',
      tabs: [this.tabs, this.title],
      onClose: this.onClickCloseBtn,
      pageStyle: { padding: 18 },
      style: { top: undefined, height: DIALOG_HEIGHT },
      children: this.page,
    });

  override onLoad(): void {
    super.onLoad();
    this.title.node.addComponent(DragHandle).onDrag = (dx, dy) => {
      this.node.position.set(this.node.x + dx, this.node.y + dy);
    };
    this.tabs.bindSelectHandler(() => this.refresh());
  }

  override refresh(): void {
    this.showSubView(editorPages[this.tabs.selectIndex]!, this.page, 1);
  }
}
