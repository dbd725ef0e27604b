/*
 * Shows one chat channel at a time, with its lines, its input and, for whispers, a choice of
 * partner. The selected tab is the state that the rest follows: a change of tab runs
 * `selectChannel`, which resets the input and then draws the lines through `showLines`. New lines
 * and guild changes call `showLines` alone, so they leave the input and the chosen partner as they
 * are. Partners and picked emojis arrive as events from other parts of the interface. The keyboard
 * or picker is not announced but measured in each `lateUpdate`, which moves the frame.
 */
import { CHANNEL_TAG } from '../../core/constants/codes';
import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { NET_ATT } from '../../core/record/net-att';
import { topInset } from '../../core/safe-area';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame, RoundButton } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import { EmptyState } from '../../ui/kit/panel';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { MenuPlayer } from '../../ui/services';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { Tab } from '../../ui/widgets/tab';
import { BulletSwitches } from './bullet-switches';
import { ChatInput } from './chat-input';
import { ChatLines } from './chat-lines';
import { ChatManager } from './chat-manager';
import { recentContacts } from './contacts';
import { onChatChange } from './on-chat-change';
import { type PickedEmojiOrItem, picker } from './picked';
import { showWhisperSeal } from './whisper-seal';
import { WhisperTarget } from './whisper-target';

const { WORLD, GROUP, GUILD, PRIVATE, JIHESHI, ALL } = CHANNEL_TAG;
/**
 * The position of a name is the tag of its channel: the selected index is compared with
 * `CHANNEL_TAG` and used to look up the lines. Another order would open the wrong channels.
 */
const CHANNEL_NAMES = ['Nearby', 'World', 'Team Up', 'Guild', 'PM', 'Team Finder', 'All'];

/**
 * Offsets of the dialog in pixels. While the keyboard or picker is open, the title bar leaves the screen to make space
 * for the lines.
 */
const defaultFrameOffsets = { top: 22, bottom: 16 };
const TITLE_HEIGHT = 104;

interface ChatParams {
  /** Channel to open. For `PRIVATE`, `data` is the player to whom the user wants to whisper. */
  type?: number;
  data?: MenuPlayer;
}

/** Dialog with the lines of one channel at a time, and the input. */
export class ChatDlg extends BaseDialog<ChatParams> {
  private readonly menus = make(Tab, { name: 'menus', isDense: true, tabs: CHANNEL_NAMES });
  private readonly lines = new ChatLines();
  private readonly noGuild = (
    <Column visible={false} grow={1}>
      <EmptyState icon="guild" text="You are not in a guild!">
        <Button
          name="btnJoinGuild"
          text="Join Guild"
          look="primary"
          visible={!!dialogs.get(DialogName.GuildDlg)}
          onTap={() => LayerManager.showDlgById(DialogName.GuildDlg)}
        />
      </EmptyState>
    </Column>
  );
  private readonly input = make(ChatInput, {});
  private readonly whisperTarget = make(WhisperTarget, { onPick: (player) => this.whisperTo(player) });
  private readonly frame = make(DialogFrame, {
    title: 'Chat',
    tabs: [
      this.menus,
      <RoundButton name="btnBullets" side={{ left: 18 }} onTap={() => this.toggleSwitches()}>
        <Icon icon="settings" size={40} />
      </RoundButton>,
    ],
    pageStyle: { gap: 18, paddingBottom: 22 },
    onClose: this.onClickCloseBtn,
    children: [this.lines, this.noGuild, this.whisperTarget, this.input],
  });
  /** Menu with the switches for lines that cross the screen. Opens below its button. */
  private readonly switches = make(BulletSwitches, {
    visible: false,
    style: { position: 'absolute', left: 22, top: 112, marginTop: topInset() },
  });
  /**
   * Covered height for which the frame was last laid out; 0 while neither keyboard nor picker is
   * open.
   */
  private coveredHeight = 0;

  view = () => [this.frame, this.switches];

  override onLoad(): void {
    this.lines.onTouch = () => this.closeOverlays();
    this.menus.bindSelectHandler((channel) => this.selectChannel(channel));
    this.on.addEvent(EventType.CHAT_PRIVATE_MSG, this.showWhisperSeal, this);
    this.on.addEvent(EventType.CHAT_SEND_TARGET, this.whisperTo, this);
    this.on.addEvent(EventType.CHAT_SEND_MSG, (picked: PickedEmojiOrItem) => this.input.addPicked(picked));
    onChatChange(this.node, () => this.showLines());
    // Redraws the lines when the player joins or leaves a guild.
    drawnBy(this, () => this.showLines(), { attributes: [NET_ATT.net_guild_id] });
  }

  override refresh(params?: ChatParams): void {
    this.menus.setTabShowOrHide(GUILD, services.isOpenById('so_family'));
    // `whisperTo` selects the PM tab itself. A call without parameters starts in the team channel
    // if the player is in a room, otherwise in the world channel.
    if (params?.type === PRIVATE && params.data) this.whisperTo(params.data);
    else if (!params) this.menus.selectIndex = services.isInRoom() ? GROUP : WORLD;
    this.showWhisperSeal();
  }

  /** Lifts the lower edge above the keyboard or picker. */
  override lateUpdate(): void {
    const { coveredHeight: covered } = picker;
    // Runs every frame, so the style is set only when the height has changed.
    if (covered === this.coveredHeight) return;
    this.coveredHeight = covered;
    // With 500 covered pixels, the top becomes 22 - 104 = -82 and the bottom 506, which leaves 6
    // pixels above the keyboard.
    this.frame.style = covered
      ? { top: defaultFrameOffsets.top - TITLE_HEIGHT, bottom: covered + 6 }
      : defaultFrameOffsets;
  }

  override preClose(): void {
    picker.close();
    LayerManager.instance?.closeDlg(DialogName.ChatTargetDlg);
  }

  /** The phone's back key first closes the keyboard or picker. */
  override onClickCloseBtn(): void {
    // The stored height falls back to 0 in a `lateUpdate` after the overlay has gone. From then
    // on, the same button closes the dialog.
    if (this.coveredHeight) this.closeOverlays();
    else super.onClickCloseBtn();
  }

  private selectChannel(channel: number): void {
    const { input, whisperTarget: ears, lines, switches } = this;
    // Has to come before `showLines`, which proposes the last contact only while no target is set.
    input.sending.target = ears.target = null;
    input.sending.openChannel(channel);
    // Set on every switch, because the empty text is what unblocks the input after the Team Finder
    // channel.
    input.inputBlockReason = channel === JIHESHI ? 'No chatting in Team Finder channel' : '';
    ears.visible = channel === PRIVATE;
    switches.visible = false;
    switches.isShared = channel === JIHESHI || channel === WORLD;
    // Ends the pause that a touch of the list started, so that `showLines` scrolls to the end even
    // if the list is the same as before.
    lines.followNewLines();
    this.showLines();
    this.showWhisperSeal();
  }

  private showLines(): void {
    const channel = this.menus.selectIndex;
    const isGuildless = channel === GUILD && !GlobalData.playerData.hasGuild;
    this.noGuild.visible = isGuildless;
    this.lines.visible = !isGuildless;
    // An unknown channel gives an empty list. Only the list of all channels mixes them, so only
    // there do rows show a channel tag.
    this.lines.show(ChatManager.getInstance().getChannelData(channel) ?? [], channel === ALL);
    if (channel !== PRIVATE) return;
    this.whisperTarget.showRecentContacts();
    // Chooses the last whisper contact, so that the player can go on without searching for him.
    const [last] = recentContacts();
    // The check of the target keeps the chosen partner when a whisper from somebody else arrives
    // and redraws the lines.
    if (last && !this.input.sending.target) this.whisperTo(last);
  }

  private whisperTo(player: MenuPlayer): void {
    // The tab changes first, because `selectChannel` clears the target. If the target were set
    // before, the switch would lose it.
    if (this.menus.selectIndex !== PRIVATE) this.menus.selectIndex = PRIVATE;
    // Comes after the switch of the tab: the PM channel opens even if the player picked himself,
    // and the target stays what it was.
    if (player.id === GlobalData.selfId) {
      MsgManager.showText('Cannot message yourself');
      return;
    }
    // The input and the partner display must hold the same player, or a whisper would go to
    // someone other than the one displayed.
    this.input.sending.target = this.whisperTarget.target = player;
  }

  private showWhisperSeal(): void {
    showWhisperSeal(this.menus, PRIVATE);
  }

  private closeOverlays(): void {
    this.input.inputMsg.blur();
    picker.close();
    this.switches.visible = false;
  }

  private toggleSwitches(): void {
    this.switches.visible = !this.switches.visible;
  }
}
