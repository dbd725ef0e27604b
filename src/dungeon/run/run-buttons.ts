import type { Node } from '../../engine/node';
import { MainUI } from '../../hud/main-ui';
import { Column } from '../../ui/kit/box';

const GAP = 14;

/** At the right edge of the screen. What stands there anyway stands below them. */
export class RunButtons extends Column {
  constructor(node?: Node) {
    super(node);
    this.style = { position: 'absolute', right: 6, top: 212, gap: GAP };
  }

  onResize(_width: number, height: number): void {
    this.push(height && height + GAP);
  }

  onDestroy(): void {
    this.push(0);
  }

  private push(marginTop: number): void {
    const buttons = MainUI.instance?.buttons;
    if (buttons?.isValid) buttons.style = { marginTop };
  }
}
