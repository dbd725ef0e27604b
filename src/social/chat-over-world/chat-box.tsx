/*
 * Builds a compact chat window with four channel tabs, the lines of the chosen channel, and an
 * input row. Choosing a tab points the input at its channel, shows the controls that belong to it,
 * and reloads the lines through `open` and `refresh`. The current channel isn't stored: it is
 * looked up in `channels` by the index of the tab bar. The whisper target is kept in the input's
 * `sending`, which the target row reads and the `target` setter writes.
 */
import { CHANNEL_TAG } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { isWithin, type Touch, type TouchListener } from '../../engine/touch/touch';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { dialogs } from '../../ui/dialogs/dialogs';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { color } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import type { MenuPlayer } from '../../ui/services';
import { Tab } from '../../ui/widgets/tab';
import { ChatInput } from '../chat/chat-input';
import { ChatLines } from '../chat/chat-lines';
import { ChatManager } from '../chat/chat-manager';
import { type PickedEmojiOrItem, picker } from '../chat/picked';
import { showWhisperSeal } from '../chat/whisper-seal';
import { QuickTexts } from './quick-texts';

const { BATTLEFRONT, GROUP, WORLD, GUILD, PRIVATE } = CHANNEL_TAG;
const BOX_SIZE = { width: 440, height: 420 } as const;
const TOOL_BUTTON_SIZE = { width: 60, height: 60 } as const;

/** Small chat box for dungeons, which leaves the fight in sight. */
export class ChatBox extends Column implements TouchListener {
  /**
   * Called by the cross; the box doesn't hide itself.
   */
  onHide?: () => void;
  /** Channel of each tab. */
  private readonly channels: readonly number[];
  private readonly chattab: Tab;
  private readonly lines = new ChatLines();
  private readonly input = make(ChatInput, { isNarrow: true, style: { flexGrow: 1, flexBasis: 0 } });
  private readonly targetName = make(Label, { name: 'targetName', look: 'heavy', fit: true });
  /**
   * Reads the target at the time of the tap, so the dialog opens with the current one.
   */
  private readonly privateTarget = (
    <Row
      name="privateTarget"
      skin="sunk"
      style={{ height: 44, paddingHorizontal: 16 }}
      onTap={() => LayerManager.instance?.showOrHideDlg(DialogName.ChatTargetDlg, this.input.sending.target)}
    >
      {this.targetName}
    </Row>
  );
  /**
   * Takes the place of the lines on the guild tab. Whether its button shows is decided once, when
   * the box is created, by whether a guild dialog is registered.
   */
  private readonly noGuild = (
    <Column grow={1} justify="center" align="center" gap={16}>
      <Label text="You are not in a guild!" />
      <Button
        name="btnJoinGuild"
        text="Join Guild"
        size="small"
        visible={!!dialogs.get(DialogName.GuildDlg)}
        onTap={() => LayerManager.showDlgById(DialogName.GuildDlg)}
      />
    </Column>
  );
  private readonly chatBox2 = make(QuickTexts, {
    name: 'chatBox2',
    visible: false,
    style: { position: 'absolute', left: 12, right: 12, bottom: 92 },
    onPick: (text) => {
      this.hideChatBox2();
      this.input.sending.sendQuick(text);
    },
  });
  /** Button that shows the quick texts. */
  private readonly btnKuaiJie = (
    <Row name="btn_KuaiJie" justify="center" style={TOOL_BUTTON_SIZE} onTap={() => this.showChatBox2()}>
      <Icon icon="horn" size={44} />
    </Row>
  );

  constructor(mapId: string) {
    super();
    // Decides about the first tab for the whole life of the box, so another map needs a new box.
    const isBattleground = mapId.includes('fmxzc');
    // Has to keep the order of the tab titles below, since a tab finds its channel by index alone.
    this.channels = [isBattleground ? BATTLEFRONT : GROUP, WORLD, GUILD, PRIVATE];
    this.chattab = make(Tab, {
      name: 'chattab',
      look: 'inner',
      isDense: true,
      tabs: [isBattleground ? 'Battlefield' : 'Team', 'World', 'Guild', 'PM'],
      style: { flexGrow: 1, flexBasis: 0, gap: 0, paddingHorizontal: 4 },
    });
    this.skin = 'page';
    this.gap = 12;
    this.style = { ...BOX_SIZE, padding: 20, paddingHorizontal: 18 };
    this.node.blocksTouch = true;
    this.children = [
      <Row>
        {this.chattab}
        <Row
          name="btn_hide"
          justify="center"
          style={{ ...TOOL_BUTTON_SIZE, marginRight: -8 }}
          onTap={() => this.onHide?.()}
        >
          <SkinPicture skin="cross" tint={color.vellum5} />
        </Row>
      </Row>,
      this.lines,
      this.noGuild,
      this.privateTarget,
      <Row gap={4}>
        {this.btnKuaiJie}
        {this.input}
      </Row>,
      this.chatBox2,
    ];
    this.lines.onTouch = () => this.closeKeyboard();
    this.chattab.bindSelectHandler((tab) => this.selectTab(tab));
    // Puts the hint into the target row, which would otherwise be blank until a player is chosen.
    this.target = null;
    // Brings the controls and lines in step with the first tab before anyone has chosen one.
    this.selectTab(0);
  }

  /** Closes the quick texts on a touch anywhere else. */
  onTouchStart({ target }: Touch): void {
    // The button is exempt because its tap toggles the quick texts: if this touch hid them first,
    // the tap would open them again instead of closing them.
    if (![this.chatBox2, this.btnKuaiJie].some(({ node }) => isWithin(target, node))) this.hideChatBox2();
  }

  /** Scrolls to the newest lines. */
  open(): void {
    this.lines.followNewLines();
    this.refresh();
  }

  /**
   * Loads the lines of the current channel and checks guild membership anew, so it has to run
   * again when either changes.
   */
  refresh(): void {
    const isGuildless = this.channel === GUILD && !GlobalData.playerData.hasGuild;
    this.lines.visible = !isGuildless;
    this.noGuild.visible = isGuildless;
    // A channel without data yields an empty list, so the lines of the previous channel don't
    // linger.
    this.lines.show(ChatManager.getInstance().getChannelData(this.channel) ?? []);
    this.showWhisperSeal();
  }

  addPicked(picked: PickedEmojiOrItem): void {
    this.input.addPicked(picked);
  }

  /**
   * Opens the private tab and sets the target. For the player himself the tab still changes, but a
   * message appears and the former target stays.
   */
  whisperTo(player: MenuPlayer): void {
    if (this.channel !== PRIVATE) this.chattab.selectIndex = this.channels.indexOf(PRIVATE);
    if (player.id === GlobalData.selfId) MsgManager.showText('Cannot message yourself');
    else this.target = player;
  }

  showWhisperSeal(): void {
    // Calls the imported function of the same name, not this method, and looks up the position of
    // the private tab for it.
    showWhisperSeal(this.chattab, this.channels.indexOf(PRIVATE));
  }

  /** Closes the keyboard and the picker when the player touches the lines. */
  private closeKeyboard(): void {
    this.input.inputMsg.blur();
    picker.close();
  }

  private get channel(): number {
    return this.channels[this.chattab.selectIndex]!;
  }

  /**
   * Sets the target for sending together with its label, so that the row can't name someone other
   * than the receiver.
   */
  private set target(player: MenuPlayer | null) {
    this.input.sending.target = player;
    this.targetName.text = player ? `@${GameUtils.getRealName(player.name)}` : 'Click to add whisper target';
    this.targetName.color = player ? color.ink7 : color.gold7;
  }

  /**
   * Expects the tab bar to be on `tab` already: the input gets its channel from the argument, but
   * `open` reads it from the bar.
   */
  private selectTab(tab: number): void {
    const channel = this.channels[tab]!;
    this.input.sending.openChannel(channel);
    this.privateTarget.visible = channel === PRIVATE;
    // Quick texts exist for the battleground channel alone, so on other maps the button never
    // shows.
    this.btnKuaiJie.visible = channel === BATTLEFRONT;
    // Otherwise the quick texts could stay open on a tab that lacks their button.
    this.hideChatBox2();
    this.open();
  }

  /**
   * Toggles, so a second tap on the button closes the quick texts.
   */
  private showChatBox2(): void {
    this.chatBox2.visible = !this.chatBox2.visible;
  }

  private hideChatBox2(): void {
    this.chatBox2.visible = false;
  }
}
