import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Box, fillParent } from '../../ui/kit/box';
import { onChatChange } from '../chat/on-chat-change';
import { type PickedEmojiOrItem, picker } from '../chat/picked';
import { ChatBox } from './chat-box';
import { NewestChatLine } from './newest-chat-line';

/** Position of the newest line, beside two small tabs on the right. */
const LINE_POSITION = { position: 'absolute', left: 12, right: 202, bottom: 20, height: 60 } as const;
const BOX_BOTTOM = 96;
/** Pixels between the chat box and the keyboard or picker below it. */
const KEYBOARD_GAP = 6;

/** Chat in dungeons: the newest line at the lower edge, and a small chat box that opens above it. */
export class FbChat extends MyComponent {
  private readonly newestLine = make(NewestChatLine, { style: LINE_POSITION, onTap: () => this.toggleBox() });
  private readonly container = make(Box, { name: 'FbChat', style: fillParent, children: this.newestLine });
  /** Created when the player first opens the box on a map. */
  private chatbox?: ChatBox;

  view = () => this.container;

  override onLoad(): void {
    this.style = fillParent;
    this.on.addEvent(EventType.MAP_ENTER, this.resetForMap, this);
    this.on.addEvent(EventType.MAIN_VIEW_CHANGE, this.closeBox, this);
    // Closes the box when the chat dialog opens above it: an open box marks whispers as read.
    this.on.addEvent(EventType.OPEN_DIALOG, (name) => name === DialogName.ChatDlg && this.closeBox());
    this.on.addEvent(
      EventType.CHAT_SEND_MSG,
      (picked: PickedEmojiOrItem) => this.receivesPickedItems && this.chatbox?.addPicked(picked),
    );
    this.on.addEvent(EventType.CHAT_SEND_TARGET, (player) => {
      if (this.receivesPickedItems) this.openBox().whisperTo(player);
    });
    this.on.addEvent(EventType.CHAT_PRIVATE_MSG, () => this.isBoxOpen && this.chatbox?.showWhisperSeal());
    onChatChange(this.node, () => this.isBoxOpen && this.chatbox?.refresh());
    this.resetForMap();
  }

  /**
   * Lifts the box above the keyboard and the picker. They rise from the edge of the screen, while the box stands on the
   * safe area.
   */
  override lateUpdate(): void {
    if (!this.isBoxOpen) return;
    this.chatbox!.style = {
      bottom: Math.max(BOX_BOTTOM, picker.coveredHeight + KEYBOARD_GAP - screen.safeArea.bottom),
    };
  }

  private get isBoxOpen(): boolean {
    return !!this.chatbox?.node.isShown;
  }

  /** Whether this chat takes picked items and whisper targets: only while the chat dialog isn't open above it. */
  private get receivesPickedItems(): boolean {
    return this.container.node.isShown && !LayerManager.instance?.isOpened(DialogName.ChatDlg);
  }

  /** Removes the old map's chat box, as each map has its own channels. */
  private resetForMap(): void {
    this.closeBox();
    this.chatbox?.destroy();
    this.chatbox = undefined;
    this.container.visible = GameUtils.isShowFbChat();
  }

  private toggleBox(): void {
    if (this.isBoxOpen) this.closeBox();
    else this.openBox();
  }

  /** Closes the box, and everything that the box has opened. */
  private closeBox(): void {
    if (this.isBoxOpen) {
      picker.close();
      LayerManager.instance?.closeDlg(DialogName.ChatTargetDlg);
    }
    if (this.chatbox) this.chatbox.visible = false;
  }

  private openBox(): ChatBox {
    if (!this.chatbox) {
      this.chatbox = new ChatBox(GlobalData.playerData.curMapId);
      Object.assign(this.chatbox, { name: 'chatbox', onHide: () => this.closeBox() });
      this.chatbox.style = { position: 'absolute', left: 12, bottom: BOX_BOTTOM };
      this.container.children = this.chatbox;
    } else if (this.isBoxOpen) return this.chatbox;
    this.chatbox.visible = true;
    appear(this.chatbox.node, 'sheet');
    this.chatbox.open();
    return this.chatbox;
  }
}
