import { screen } from '../engine/screen';
import { EventType } from './events/event-type';
import { services } from './services';
import { MyComponent } from './start/my-component';

/** What a host app tells of its screen, in its own pixels. */
export interface HostScreen {
  host: 'alipay' | 'huawei' | 'xiaomi' | 'oppo' | 'vivo';
  pixelRatio?: number;
  safeAreaTop?: number;
  notchHeight?: number;
  /** Where the host's own menu button begins. */
  menuButtonTop?: number;
}

/** For hosts that tell nothing. */
const USUAL_INSET = 80;

/** How far a host's notch reaches into the game; `scale` is the number of device pixels to a design pixel. */
export function hostInset(
  { host, pixelRatio = 1, safeAreaTop, notchHeight, menuButtonTop }: HostScreen,
  scale: number,
): number {
  const top = host === 'oppo' ? notchHeight : safeAreaTop;
  // This one measures in device pixels already.
  if (top !== undefined) return (top * (host === 'vivo' ? 1 : pixelRatio)) / scale;
  if (host === 'alipay' && menuButtonTop !== undefined) return (menuButtonTop * pixelRatio) / scale - 10;
  return USUAL_INSET;
}

/** A bar at the upper or lower end of the screen, kept out of notches and round corners. */
export class SafeAreaAdapterComp extends MyComponent {
  dire: 'top' | 'bottom' = 'top';
  /** Distance from the edge, for a bar that is laid out by it. Any other bar moves from where it stood at first. */
  margin?: number;
  private startY = 0;
  private inset = 0;

  override start(): void {
    this.startY = this.node.y;
    this.adapt();
    this.on.addEvent(EventType.ORIENTATION_CHANGE, this.setSafeArea, this);
    screen.on('resize', this.adapt, this);
  }

  override onDestroy(): void {
    screen.off('resize', this.adapt, this);
  }

  /** The notch is above while the device stands upright, else below. A view that changes `margin` calls this again. */
  setSafeArea(degrees: number): void {
    const isAbove = degrees === 0 || degrees === 270;
    if (isAbove === (this.dire === 'top')) this.inset = isAbove ? topInset() : screen.safeArea.bottom;
    this.place();
  }

  private adapt(): void {
    this.setSafeArea(services.platform.orientation);
  }

  private place(): void {
    const { dire, inset, margin } = this;
    if (margin === undefined) this.node.y = this.startY + (dire === 'top' ? inset : -inset);
    else if (dire === 'top') this.style = { top: margin + inset };
    else this.style = { bottom: inset ? inset + 30 : margin };
  }
}

/** How far the notch reaches into the game, in design pixels. */
export function topInset(): number {
  const { hostScreen } = services.platform;
  return hostScreen ? hostInset(hostScreen, screen.scale * (globalThis.devicePixelRatio ?? 1)) : screen.safeArea.top;
}
