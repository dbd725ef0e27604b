import { SpineComponent } from '../../ui/model/spine-component';

/** One of the models that ride together. None of them waits for ever for one that doesn't exist. */
export class RideModel extends SpineComponent {
  /** Or it is about to be asked for. */
  isComing = true;
  private onSettled?: () => void;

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
