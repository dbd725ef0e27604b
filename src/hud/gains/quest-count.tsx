import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { Glide } from '../../ui/kit/glide';
import { PassingLines } from '../../ui/kit/passing-lines';
import { RichText } from '../../ui/kit/rich-text';
import { textColor } from '../../ui/kit/theme';
import { questionArea } from '../../ui/main-screen/areas';

/** Shows the progress of a quest whenever the player has done something for it: "Pebble imp: 1/6". */
export class QuestCount extends MyComponent {
  static instance?: QuestCount;
  private readonly line = make(PassingLines, { most: 1, stay: 3, motion: 'veil', style: { alignItems: 'center' } });

  override view = () => this.line;

  override onLoad(): void {
    QuestCount.instance = this;
    this.style = { justifyContent: 'center' };
    this.node.ignoresTouch = true;
    this.node.addComponent(Glide);
  }

  override onDestroy(): void {
    if (QuestCount.instance === this) QuestCount.instance = undefined;
  }

  showProgress(text: string, color: string = textColor.ink.text): void {
    const { width } = questionArea;
    this.line.show(() => (
      <RichText ground="map" look="heading" text={text} color={color} align="center" maxWidth={width} />
    ));
  }
}
