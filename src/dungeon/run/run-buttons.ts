import type { Node } from '../../engine/node';
import { MainUI } from '../../hud/main-ui';
import { Column } from '../../ui/kit/box';

const BUTTON_GAP = 14;

/** Column of buttons at the right edge during a run. Moves the main screen's own buttons below it. */
export class RunButtons extends Column {
  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', right: 6, top: 212, gap: BUTTON_GAP };
  }

  onResize(_width: number, height: number): void {
    this.moveMainButtons(height && height + BUTTON_GAP);
  }

  onDestroy(): void {
    this.moveMainButtons(0);
  }

  private moveMainButtons(marginTop: number): void {
    const buttons = MainUI.instance?.buttons;
    if (buttons?.isValid) buttons.style = { marginTop };
  }
}
