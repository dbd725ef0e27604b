import { screen } from '../engine/screen';
import { EventType } from './events/event-type';
import { services } from './services';
import { MyComponent } from './start/my-component';

/** Data about the screen that a host app provides, in the app's own pixels. */
export interface HostScreen {
  host: 'alipay' | 'huawei' | 'xiaomi' | 'oppo' | 'vivo';
  pixelRatio?: number;
  safeAreaTop?: number;
  notchHeight?: number;
  /** Upper edge of the host's own menu button. */
  menuButtonTop?: number;
}

/** Height of the notch in design pixels, for host apps that don't provide it. */
const DEFAULT_NOTCH_HEIGHT = 80;

/** Height of a host app's notch in design pixels. `scale` is the number of device pixels in a design pixel. */
export function hostNotchHeight(
  { host, pixelRatio = 1, safeAreaTop, notchHeight, menuButtonTop }: HostScreen,
  scale: number,
): number {
  const top = host === 'oppo' ? notchHeight : safeAreaTop;
  // This one host app reports device pixels, all others report their own pixels.
  if (top !== undefined) return (top * (host === 'vivo' ? 1 : pixelRatio)) / scale;
  if (host === 'alipay' && menuButtonTop !== undefined) return (menuButtonTop * pixelRatio) / scale - 10;
  return DEFAULT_NOTCH_HEIGHT;
}

/** Moves a bar at the upper or lower edge of the screen out of notches and round corners. */
export class SafeAreaAdapterComp extends MyComponent {
  dire: 'top' | 'bottom' = 'top';
  /**
   * Distance from the edge in pixels, for a bar that is positioned by its layout. Without it, the bar moves from its
   * first position.
   */
  margin?: number;
  private startY = 0;
  private inset = 0;

  override start(): void {
    this.startY = this.node.y;
    this.updateOrientation();
    this.on.addEvent(EventType.ORIENTATION_CHANGE, this.setSafeArea, this);
    screen.on('resize', this.updateOrientation, this);
  }

  override onDestroy(): void {
    screen.off('resize', this.updateOrientation, this);
  }

  /**
   * Moves the bar for an orientation of the device. The notch is above at 0 and 270 degrees, otherwise below. Views
   * that change `margin` call this again.
   */
  setSafeArea(degrees: number): void {
    const isAbove = degrees === 0 || degrees === 270;
    if (isAbove === (this.dire === 'top')) this.inset = isAbove ? topInset() : screen.safeArea.bottom;
    this.applyInset();
  }

  private updateOrientation(): void {
    this.setSafeArea(services.platform.orientation);
  }

  private applyInset(): void {
    const { dire, inset, margin } = this;
    if (margin === undefined) this.node.y = this.startY + (dire === 'top' ? inset : -inset);
    else if (dire === 'top') this.style = { top: margin + inset };
    else this.style = { bottom: inset ? inset + 30 : margin };
  }
}

/** Height of the notch above the game, in design pixels. */
export function topInset(): number {
  const { hostScreen } = services.platform;
  return hostScreen
    ? hostNotchHeight(hostScreen, screen.scale * (globalThis.devicePixelRatio ?? 1))
    : screen.safeArea.top;
}
