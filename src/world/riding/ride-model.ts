import { SpineComponent } from '../../ui/model/spine-component';
import { Weapons } from '../../ui/model/weapons';

/** Model of a mount, its rider or something else on it. If the file doesn't exist, the others don't wait for it. */
export class RideModel extends SpineComponent {
  /** Whether the model is loading, or about to. */
  isLoading = true;
  /** Weapons of the rider. */
  readonly weapons = new Weapons(this);
  private onSettled?: () => void;

  onDestroy(): void {
    this.weapons.release();
  }

  show(path: string, onSettled: () => void): void {
    this.onSettled = onSettled;
    this.updateModel(path, 'default', () => this.endLoading());
  }

  protected override handleMissingModel(): void {
    super.handleMissingModel();
    this.endLoading();
  }

  private endLoading(): void {
    this.isLoading = false;
    this.onSettled?.();
  }
}
