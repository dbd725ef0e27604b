import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { MyComponent } from '../../core/start/my-component';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { appear } from '../../ui/kit/appear';
import { Box, whole } from '../../ui/kit/box';
import { type Picked, picker } from '../chat/picked';
import { onChatChange } from '../chat/refreshing';
import { ChatBox } from './chat-box';
import { NewestWords } from './newest-words';

/** Two small tabs stand on the right. */
const LINE = { position: 'absolute', left: 12, right: 202, bottom: 20, height: 60 } as const;
const ABOVE_LINE = 96;
/** Between the page and what comes from below. */
const GAP = 6;

/** The chat of dungeons: the newest words in place of the bar, and a small page above them. */
export class FbChat extends MyComponent {
  private readonly line = make(NewestWords, { style: LINE, onTap: () => this.toggle() });
  private readonly room = make(Box, { name: 'FbChat', style: whole, children: this.line });
  /** Made when the player first opens it on a map. */
  private chatbox?: ChatBox;

  view = () => this.room;

  override onLoad(): void {
    this.style = whole;
    this.on.addEvent(EventType.MAP_ENTER, this.arm, this);
    this.on.addEvent(EventType.MAIN_VIEW_CHANGE, this.fold, this);
    // A box behind it would take whispers for read.
    this.on.addEvent(EventType.OPEN_DIALOG, (name) => name === DialogName.ChatDlg && this.fold());
    this.on.addEvent(EventType.CHAT_SEND_MSG, (picked: Picked) => this.isAsked && this.chatbox?.take(picked));
    this.on.addEvent(EventType.CHAT_SEND_TARGET, (player) => {
      if (this.isAsked) this.unfold().whisperTo(player);
    });
    this.on.addEvent(EventType.CHAT_PRIVATE_MSG, () => this.isUnfolded && this.chatbox?.showWhisperSeal());
    onChatChange(this.node, () => this.isUnfolded && this.chatbox?.refresh());
    this.arm();
  }

  /** Keyboard and picker lift it: they rise from the edge of the screen, it stands on the safe area. */
  override lateUpdate(): void {
    if (!this.isUnfolded) return;
    this.chatbox!.style = { bottom: Math.max(ABOVE_LINE, picker.covered + GAP - screen.safeArea.bottom) };
  }

  private get isUnfolded(): boolean {
    return !!this.chatbox?.node.isShown;
  }

  /** Of two surfaces in sight only one answers: the dialog lies above. */
  private get isAsked(): boolean {
    return this.room.node.isShown && !LayerManager.instance?.isOpened(DialogName.ChatDlg);
  }

  /** Each map has its own channels. */
  private arm(): void {
    this.fold();
    this.chatbox?.destroy();
    this.chatbox = undefined;
    this.room.visible = GameUtils.isShowFbChat();
  }

  private toggle(): void {
    if (this.isUnfolded) this.fold();
    else this.unfold();
  }

  /** What it has opened goes with it. */
  private fold(): void {
    if (this.isUnfolded) {
      picker.close();
      LayerManager.instance?.closeDlg(DialogName.ChatTargetDlg);
    }
    if (this.chatbox) this.chatbox.visible = false;
  }

  private unfold(): ChatBox {
    if (!this.chatbox) {
      this.chatbox = new ChatBox(GlobalData.playerData.curMapId);
      Object.assign(this.chatbox, { name: 'chatbox', onHide: () => this.fold() });
      this.chatbox.style = { position: 'absolute', left: 12, bottom: ABOVE_LINE };
      this.room.children = this.chatbox;
    } else if (this.isUnfolded) return this.chatbox;
    this.chatbox.visible = true;
    appear(this.chatbox.node, 'sheet');
    this.chatbox.open();
    return this.chatbox;
  }
}
