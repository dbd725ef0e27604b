/*
 * Builds the settings window from tables: the switches and the options decide which rows, tiles
 * and buttons appear. Taps on tiles and buttons pass through onClick, which looks up the button's
 * name in actions, while taps on switches go to onCheckEvents. The parts that can change while the
 * window is open are kept as fields, and onLoad puts them into the list, fills them through
 * initView and then listens for changes of the name and of the linked accounts.
 */
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { GlobalData } from '../../core/record/global-data';
import { services } from '../../core/services';
import { make } from '../../engine/make';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { MsgId } from '../../net/message-proto';
import { queryServer } from '../../net/query-server';
import { unboundSender } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { DialogFrame } from '../../ui/kit/frame';
import { Icon } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { ListRow } from '../../ui/kit/list-row';
import { Heading } from '../../ui/kit/panel';
import { Portrait } from '../../ui/kit/portrait';
import { addScrollMarks } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { ownPortrait } from '../../ui/model/ui-player-head';
import { PopManager } from '../../ui/popups/pop-manager';
import { AgreementView, type Terms } from '../boot/agreement-view';
import { NativeManager } from '../platform/native-manager';
import { PlatformManager } from '../platform/platform-manager';
import { credits } from './credits';
import { OptionTile } from './option-tile';
import { accountOptions, isAppleDevice, isLinked, isOffered, type OptionName, options } from './options';
import { SwitchRow } from './switch-row';
import { isOn, type SwitchWord, switches, toggleSwitch } from './switches';
import { YaoQingManager } from './yao-qing-manager';

const BASIC_SWITCHES: readonly SwitchWord[] = ['music', 'sound'];
/**
 * Takes whatever isn't basic, in the order of the switches table, so a switch that is added there
 * appears in the related section without a change here.
 */
const RELATED_SWITCHES = (Object.keys(switches) as SwitchWord[]).filter((word) => !BASIC_SWITCHES.includes(word));

type ButtonName = OptionName | 'btnRename' | 'btnCopy';

const gridStyle = { flexWrap: 'wrap', gap: 12 } as const;

/**
 * Returns a function, so the dialog opens on the tap and not while the actions table is being
 * built.
 */
const openDialog = (name: DialogName, params?: unknown) => () => LayerManager.showDlgById(name, params);

const showAlreadyLinked = () => MsgManager.showText('These accounts are linked already');

/** Dialog with the settings: sound, display, the account, and the ways to leave the game. */
export class SetDlg extends BaseDialog {
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly txtID = make(Label, { name: 'txtID', look: 'caption', color: textColor.vellum.muted });
  private readonly txtVer = make(Label, { name: 'txtVer', look: 'caption', color: textColor.vellum.muted });
  private readonly head = make(Portrait, { color: 'Teal' });
  /**
   * The filter runs once, when the dialog is constructed, so a later change of host, channel or
   * review state doesn't add or remove tiles. The refusal handler tells the player why a tile made
   * inactive by dimLinkedAccounts doesn't react.
   */
  private readonly tiles = (Object.keys(options) as (keyof typeof options)[])
    .filter(isOffered)
    .map((option) => make(OptionTile, { option, onTap: () => this.onClick(option), onRefuse: showAlreadyLinked }));
  private readonly yinsiNode = make(AgreementView, { name: 'yinsiNode' });
  /**
   * The negative margin widens the scroll area by 12 on every side and the padding moves the
   * content back by 12, so the rows stay aligned with the frame. A flexBasis of 0 lets the list
   * take the height that is left instead of the height of its content.
   */
  private readonly list = make(ScrollView, {
    style: { flexGrow: 1, flexBasis: 0, margin: -12 },
    contentStyle: { gap: 12, padding: 12 },
  });

  /**
   * The Record type demands an entry for every button name, so a new option without an action
   * fails to compile.
   */
  private readonly actions: Record<ButtonName, () => void> = {
    btnRename: openDialog(DialogName.ChangeNameDlg),
    btnCopy: () => {
      GameUtils.Copy(GlobalData.selfId);
      MsgManager.showText('Copied ID');
    },
    btnChangeRole: () => {
      this.onClickCloseBtn();
      GameUtils.selectRole();
      services.clearFubenForms();
    },
    btnServer: () => {
      GameUtils.selectServer();
      services.clearFubenForms();
    },
    btnLogout: () => {
      GameUtils.logout();
      services.clearFubenForms();
    },
    btnSwitchAccount: () => GameUtils.logout(false, true),
    btnExchange: openDialog(DialogName.ExchangeGiftCodeDlg),
    // The dialog reads its data from YaoQingManager, so it opens only after the answer has been
    // stored there.
    btnYaoQing: () =>
      queryServer(unboundSender, MsgId.C2S_1131, {}, (info) => {
        YaoQingManager.getInstance().infoData = info;
        LayerManager.showDlgById(DialogName.YaoQingDlg);
      }),
    btnKefu: () => GameUtils.showCService(),
    btnYijian: openDialog(DialogName.BugDlg),
    btnKasi: openDialog(DialogName.PlayerMoveBugDlg),
    btnUserCenter: () => NativeManager.showAccountCenter(),
    btnLinkFB: () => GameUtils.linkAccount('fb'),
    // Makes the same choice as the text of this option, so the button links the service that it
    // names.
    btnLinkGoogle: () => GameUtils.linkAccount(isAppleDevice() ? 'ap' : 'gg'),
    btnCredits: () => PopManager.showRule(credits, options.btnCredits.text),
    btnYinSi: () => this.showTerms('1', PlatformManager.privacyPolicyUrl, accountOptions.btnYinSi),
    btnXieYi: () => this.showTerms('0', PlatformManager.userAgreementUrl, accountOptions.btnXieYi),
    btnDelRole: openDialog(DialogName.ZhuXiaoAccountUI),
  };

  /**
   * The agreement is a sibling of the frame, not a part of the list, so it doesn't scroll with the
   * settings.
   */
  view = () => [
    <DialogFrame title="Settings" onClose={this.onClickCloseBtn}>
      {this.list}
    </DialogFrame>,
    this.yinsiNode,
  ];

  override onLoad(): void {
    addScrollMarks(this.list, 'page');
    this.list.children = [
      <ListRow>
        {this.head}
        <Column grow={1}>
          <Row>
            {this.txtName}
            {this.makeIconButton('btnRename', 'write')}
          </Row>
          <Row>
            {this.txtID}
            {this.makeIconButton('btnCopy', 'copy')}
          </Row>
        </Column>
        {this.txtVer}
      </ListRow>,
      <Heading text="Basic Settings" />,
      <Box style={gridStyle}>{BASIC_SWITCHES.map((word) => this.makeSwitchRow(word))}</Box>,
      <Heading text="Related Settings">
        <Label look="small" color={textColor.vellum.muted} text="What the game shows" />
      </Heading>,
      <Box style={gridStyle}>{RELATED_SWITCHES.map((word) => this.makeSwitchRow(word))}</Box>,
      <Heading text="Options" />,
      <Box style={gridStyle}>{this.tiles}</Box>,
      this.makeAccountSection(),
    ];
    // Fills the labels before the listeners are added, because the events report only later
    // changes.
    this.initView();
    this.on.addEvent(EventType.NAME_CHANGE, this.showName, this);
    this.on.addEvent(EventType.SDK_LINK_LIST_CHANGE, this.dimLinkedAccounts, this);
  }

  /** Switches a setting. The row shows the stored value, even if the row was out of date. */
  onCheckEvents(row: SwitchRow, word: SwitchWord): void {
    toggleSwitch(word);
    row.on = isOn(word);
  }

  onClick(name: ButtonName): void {
    this.actions[name]();
  }

  private initView(): void {
    const { version, bunderVer } = PlatformManager;
    this.head.src = ownPortrait();
    this.txtID.text = `ID:${GlobalData.selfId}`;
    // Drops a missing part together with its dot: '1.2' and '30' give 'v1.2.30', and '1.2' alone
    // gives 'v1.2'.
    this.txtVer.text = `v${[version, bunderVer].filter(Boolean).join('.')}`;
    this.showName();
    this.dimLinkedAccounts();
  }

  private showName(): void {
    this.txtName.text = GlobalData.playerData.name;
  }

  private dimLinkedAccounts(): void {
    // Goes through all tiles, but those without a provider are never linked and stay active. With
    // linkedIds ['gg'] the tile btnLinkGoogle becomes inactive and btnLinkFB stays active. A tile
    // becomes active again once its service has left the list.
    for (const tile of this.tiles) tile.active = !isLinked(tile.option);
  }

  /**
   * The url and the title serve channels that have their own pages. For the others, kind tells the
   * agreement view which text to show: '1' for the privacy policy, '0' for the user agreement.
   */
  private showTerms(kind: Terms, url: string, { text: title }: { text: string }): void {
    if (PlatformManager.channel.hasTermsPages) LayerManager.showDlgById(DialogName.Webview, { url, title });
    else this.yinsiNode.show(kind);
  }

  private makeSwitchRow(word: SwitchWord): SwitchRow {
    const { name, text } = switches[word];
    const row = make(SwitchRow, { name, text, on: isOn(word) });
    // The handler passes its own row, so that onCheckEvents can set that row to the stored value.
    row.onTap = () => this.onCheckEvents(row, word);
    return row;
  }

  private makeIconButton(name: ButtonName, icon: IconName) {
    return (
      <Row name={name} justify="center" style={{ width: 60, height: 60 }} onTap={() => this.onClick(name)}>
        <Icon icon={icon} size={36} />
      </Row>
    );
  }

  /**
   * Uses plain buttons, since account options have no icon for a tile. The box is hidden when
   * nothing is offered, so its top margin doesn't appear on its own below the tiles.
   */
  private makeAccountSection() {
    const names = (Object.keys(accountOptions) as (keyof typeof accountOptions)[]).filter(isOffered);
    return (
      <Box name="node1" visible={names.length > 0} style={{ ...gridStyle, marginTop: 12 }}>
        {names.map((name) => (
          <Button
            name={name}
            text={accountOptions[name].text}
            size="small"
            style={{ width: 323, flexGrow: 1 }}
            onTap={() => this.onClick(name)}
          />
        ))}
      </Box>
    );
  }
}
