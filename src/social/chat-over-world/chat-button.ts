import { FloatingBtnType } from '../../core/constants/const';
import { EventType } from '../../core/events/event-type';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { NewestWords } from './newest-words';

const button = () => LayerManager.instance?.floatingBtns.find(({ type }) => type === FloatingBtnType.Chat);

/** The floating button of the chat has the form of the newest words, above the bar of the main screen. */
export class ChatButton extends NewestWords {
  override onTap = () => button()?.cb();

  override onLoad(): void {
    super.onLoad();
    this.style = { height: 44 };
    this.on.addEvent(EventType.FLOATING, this.show, this);
    this.show();
  }

  private show(): void {
    this.visible = !!button();
  }
}
