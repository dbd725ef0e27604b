import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { nodeAt } from '../../engine/touch/touch';
import { Button } from '../../ui/kit/button';
import type { HostButton, PageArea } from '../hosts/host-features';
import { PlatformManager } from '../platform/platform-manager';

const BUTTON_SIZE = { width: 230, height: 66 };

/**
 * Button that opens the club in the host app. Only a button of the host itself can do so: an invisible one is laid over
 * this button.
 */
export class ClubButton extends Button {
  /** Text of the host's button. */
  hostText = '';
  private button?: HostButton;
  /** Position of the host's button, and the position at which this button was in the last frame, as text. */
  private hostButtonPosition = '';
  private lastPosition = '';
  private isTouchable = false;

  constructor(node?: Node) {
    super(node);
    this.name = 'btnEnterNode';
    this.look = 'primary';
    this.style = { width: BUTTON_SIZE.width };
  }

  onDisable(): void {
    this.setTouchable(false);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.button?.destroy();
  }

  /**
   * Lays the host's button over this one as soon as the dialog stands still, and hides the host's button while
   * something covers the dialog.
   */
  lateUpdate(): void {
    const { node } = this;
    const middle = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
    const place = pageAreaAt(middle);
    const key = Object.values(place).join();
    const isAtRest = key === this.lastPosition;
    this.lastPosition = key;
    if (isAtRest && key !== this.hostButtonPosition) this.placeHostButton(place, key);
    this.setTouchable(isAtRest && nodeAt(stage, middle) === node);
  }

  private placeHostButton(place: PageArea, key: string): void {
    this.button?.destroy();
    this.button = PlatformManager.host.clubButton?.(place, this.hostText);
    this.hostButtonPosition = key;
    this.isTouchable = true;
  }

  private setTouchable(isTouchable: boolean): void {
    if (isTouchable === this.isTouchable) return;
    this.isTouchable = isTouchable;
    if (isTouchable) this.button?.show();
    else this.button?.hide();
  }
}

/** Area of the page that corresponds to the button, whose middle on the stage is given. */
function pageAreaAt({ x, y }: { x: number; y: number }): PageArea {
  const [width, height] = [BUTTON_SIZE.width * screen.scale, BUTTON_SIZE.height * screen.scale];
  return { left: x * screen.scale - width / 2, top: y * screen.scale - height / 2, width, height };
}
