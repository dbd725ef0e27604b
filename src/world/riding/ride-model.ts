import { SpineComponent } from '../../ui/model/spine-component';
import { Weapons } from '../../ui/model/weapons';

/** One of the models that ride together. None of them waits for ever for one that doesn't exist. */
export class RideModel extends SpineComponent {
  /** Or it is about to be asked for. */
  isComing = true;
  /** Of the one who rides. */
  readonly weapons = new Weapons(this);
  private onSettled?: () => void;

  onDestroy(): void {
    this.weapons.release();
  }

  show(path: string, onSettled: () => void): void {
    this.onSettled = onSettled;
    this.updateModel(path, 'default', () => this.settle());
  }

  protected override miss(): void {
    super.miss();
    this.settle();
  }

  private settle(): void {
    this.isComing = false;
    this.onSettled?.();
  }
}
