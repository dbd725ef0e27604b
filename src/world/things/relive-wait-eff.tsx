/*
 * Counts down in `update`, which derives both the ring and the label from the seconds left. `init`
 * has to set the time first: with a total of 0, the ring's part would be 0 / 0.
 */
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { Label } from '../../ui/kit/label';

const RING_SIZE = 64;

/** Countdown above an entity that revives by itself: a ring that closes, and the seconds that are left. */
export class ReliveWaitEff extends MyComponent {
  private readonly ring = make(Image, { frame: 'waiting', fill: 'radial', part: 0 });
  private readonly labTimer = make(Label, { look: 'count', color: '#FFFFFF', style: { position: 'absolute' } });
  private total = 0;
  private left = 0;

  override view = () => [this.ring, this.labTimer];

  override onLoad(): void {
    this.style = { width: RING_SIZE, height: RING_SIZE, alignItems: 'center', justifyContent: 'center' };
    // Centres the ring above the origin: at (-32, -128), its lower edge is 64 pixels higher.
    this.node.position.set(-RING_SIZE / 2, -RING_SIZE * 2);
  }

  init({ reliveTime }: { reliveTime: number }): void {
    this.total = this.left = reliveTime;
  }

  play(): void {
    this.visible = true;
  }

  override update(seconds: number): void {
    // After 2.5 of 10 seconds, 7.5 are left: the ring is closed by 0.25 and the label shows 8.
    this.left = Math.max(this.left - seconds, 0);
    this.ring.part = 1 - this.left / this.total;
    this.labTimer.text = String(Math.ceil(this.left));
  }

  dispose(): void {
    this.destroy();
  }
}
