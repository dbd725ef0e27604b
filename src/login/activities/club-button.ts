import { stage } from '../../engine/game';
import type { Node } from '../../engine/node';
import { screen } from '../../engine/screen';
import { nodeAt } from '../../engine/touch/touch';
import { Button } from '../../ui/kit/button';
import type { HostButton, Place } from '../hosts/host-features';
import { PlatformManager } from '../platform/platform-manager';

const SIZE = { width: 230, height: 66 };

/** Leads to the host's club. What is touched is a button of the host's own that nobody sees, right over this one. */
export class ClubButton extends Button {
  /** The text of the host's button. */
  hostText = '';
  private button?: HostButton;
  /** Where it lies, and where it would lie now. */
  private laidAt = '';
  private place = '';
  private isTouchable = false;

  constructor(node?: Node) {
    super(node);
    this.name = 'btnEnterNode';
    this.look = 'primary';
    this.style = { width: SIZE.width };
  }

  onDisable(): void {
    this.setTouchable(false);
  }

  override onDestroy(): void {
    super.onDestroy();
    this.button?.destroy();
  }

  /** It comes once the dialog stands still, and leaves while something lies over the dialog. */
  lateUpdate(): void {
    const { node } = this;
    const middle = node.toGlobal({ x: node.width / 2, y: node.height / 2 });
    const place = placeAt(middle);
    const key = Object.values(place).join();
    const isAtRest = key === this.place;
    this.place = key;
    if (isAtRest && key !== this.laidAt) this.lay(place, key);
    this.setTouchable(isAtRest && nodeAt(stage, middle) === node);
  }

  private lay(place: Place, key: string): void {
    this.button?.destroy();
    this.button = PlatformManager.host.clubButton?.(place, this.hostText);
    this.laidAt = key;
    this.isTouchable = true;
  }

  private setTouchable(isTouchable: boolean): void {
    if (isTouchable === this.isTouchable) return;
    this.isTouchable = isTouchable;
    if (isTouchable) this.button?.show();
    else this.button?.hide();
  }
}

/** The same part of the page's width and height as of the stage's. */
function placeAt({ x, y }: { x: number; y: number }): Place {
  const [width, height] = [SIZE.width * screen.scale, SIZE.height * screen.scale];
  return { left: x * screen.scale - width / 2, top: y * screen.scale - height / 2, width, height };
}
