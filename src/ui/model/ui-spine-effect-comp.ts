import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { UISpineComp } from './ui-spine-comp';

/** A mark on the interface that moves whenever it is shown: `<UISpineEffectComp spineName="xuanzhong" />`. */
export class UISpineEffectComp extends MyComponent {
  spinePath = 'other/';
  spineName = '';
  aniName = 'animation';
  skinName = 'default';
  private readonly model = make(UISpineComp, { name: 'model' });

  override view = () => this.model;

  override onEnable(): void {
    this.model.play(this.spinePath + this.spineName, this.aniName, undefined, this.skinName);
  }

  /** Another animation of the same model. */
  play(animation: string): void {
    this.aniName = animation;
    this.model.playAni(animation);
  }
}
