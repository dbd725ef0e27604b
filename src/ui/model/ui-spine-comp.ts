import { MyLog } from '../../core/my-log';
import type { Node } from '../../engine/node';
import { Rank } from '../../engine/pictures/line';
import { SpineComponent } from './spine-component';

/** A model that moves on the interface. */
export class UISpineComp extends SpineComponent {
  override layer = 0;
  /** An animation has come to its end. */
  pCallback?: () => void;
  protected override readonly rank = Rank.page;
  private loops: boolean | number = true;

  constructor(node?: Node) {
    super(node);
    this.skeleton.blend = 0;
  }

  /** Whoever asks for an animation here wants to see its beginning. */
  protected override get isPlayingName(): string {
    return '';
  }

  /** Shows a model and lets it move. `loaded` runs once it is there: at once when it is there already. */
  play(model: string | readonly string[], action = '', loaded?: () => void, skin = '', loop = true): void {
    if (!model.length) return;
    this.loops = loop;
    if (!action) this.skeleton.play('');
    this.updateModel(model, skin, loaded, action);
  }

  /** From its beginning, as often as the one before. */
  override playAni(action: string): void {
    this.action = action;
    this.firstAction = '';
    if (action) this.skeleton.play(action, { loop: this.loops, onEnd: () => this.pCallback?.() });
    else MyLog.error('no animation to play on', this.resId);
  }

  /** So many times: 0 is once, and below that it goes on for ever. */
  playAni2(action: string, times = 0, onEnd?: () => void): void {
    this.pCallback = onEnd;
    this.loops = times < 0 || times;
    this.playAni(action);
  }

  /** It shows what it can do, then stands there again. */
  strike(): void {
    if (this.findAnim('attack')) this.playAni2('attack', 0, () => this.playAni2('idle', -1));
  }
}
