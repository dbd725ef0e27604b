import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { PassingLines } from '../../ui/kit/passing-lines';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';

/** What is told in passing, above the skills. */
export class MainUIRightMsg extends MyComponent {
  static instance?: MainUIRightMsg;
  private readonly lines = make(PassingLines, { most: 4, stay: 4, spacing: 6, style: { alignItems: 'flex-end' } });

  override view = () => this.lines;

  override onLoad(): void {
    MainUIRightMsg.instance = this;
    this.node.ignoresTouch = true;
  }

  override onDestroy(): void {
    if (MainUIRightMsg.instance === this) MainUIRightMsg.instance = undefined;
  }

  say(text: string, color: string = textColor.ink.text): void {
    this.lines.show(() => <RichText ground="map" look="nameTag" text={text} color={color} maxWidth={340} />);
  }
}
