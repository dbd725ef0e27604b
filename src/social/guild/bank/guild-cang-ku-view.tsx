/*
 * Shows the gear in the guild's bank above the player's own unbound gear, and lets officers
 * destroy bank gear below a chosen level. `refresh` requests the bank's content, and the handler
 * set up in `onLoad` stores the answer in `items`. Both halves fetch their content through
 * functions when they are drawn, so after a change it is enough to call `draw`. To destroy gear,
 * the player picks a level and confirms a question, and only then is the choice saved and the
 * request sent.
 */
import { ItemIndex, ItemType } from '../../../core/constants/codes';
import { EventType } from '../../../core/events/event-type';
import { NET_ATT } from '../../../core/record/net-att';
import { SetManager } from '../../../core/set-manager';
import { StringUtils } from '../../../core/string-utils';
import { ConfigManager } from '../../../core/tables/config-manager';
import { LanguageConst } from '../../../core/texts/language-const';
import { UserConfigConst } from '../../../core/user-config-const';
import { make } from '../../../engine/make';
import { escapeRich } from '../../../engine/rich-text/parse';
import { ANY_LEVEL } from '../../../items/dissolving/filter';
import { canWear } from '../../../items/model/better';
import { ItemStore } from '../../../items/model/item-store';
import { getLeftPteBagNum, getNoBindItemsByItemType, pieceOf } from '../../../items/model/owned-items';
import type { ItemInfo } from '../../../items/model/piece';
import { bankQuestion } from '../../../items/tips/gear-buttons';
import { BagHalf, type ShownContainer } from '../../../items/vault/bag-half';
import { GradePicker } from '../../../items/widgets/grade-picker';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { sendRequest } from '../../../net/send-request';
import { Purse } from '../../../ui/currencies/purse';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { SkinPicture } from '../../../ui/kit/icon';
import { IconButton } from '../../../ui/kit/icon-button';
import { color } from '../../../ui/kit/theme';
import { PopManager } from '../../../ui/popups/pop-manager';
import { TipsBtnType } from '../../../ui/tips/tips-const';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { GuildManager } from '../guild-manager';
import { guildBankTable } from '../tables';

/** Minimum number of cells in the player's half. */
const MIN_OWN_CELLS = 48;
/** Parameter with which `GuildDongTaiDlg` shows the log of the bank. */
const BANK_LOG_TYPE = 1;

const ownGear = (): ItemInfo[] => getNoBindItemsByItemType(ItemType.Equip, ItemIndex.pteEquipBag);

/** Page with the gear in the guild's bank, and the player's gear that he can donate. */
export class GuildCangKuView extends BaseView {
  /** Gear in the bank; undefined until the server has sent it. */
  private items?: readonly ItemInfo[];
  /** Level of the guild. */
  private lv = 0;
  /** Index of the chosen level in `grades`. */
  private gradeIndex = 0;
  /** Text of the open question whether to destroy gear. */
  private destroyQuestion = '';
  /**
   * The order matters, because the saved setting and the request to destroy gear both use
   * positions in this list. For example, `10,20,30,-1` gives 10, 20, 30 and `ANY_LEVEL`. Splitting
   * yields at least one entry, so index 0 exists.
   */
  private readonly grades = (ConfigManager.getConstantVal('oneKeyGuildFliter') ?? '').split(',').map(parseGearLevel);

  private readonly store = new BagHalf<ShownContainer>({
    icon: 'vault',
    text: 'Guild Bank',
    // Before the first answer the half is drawn without items.
    items: () => this.items ?? [],
    // A level without a row in the table, such as the initial 0 if there is none for it, opens no
    // cells.
    room: () => guildBankTable.get(this.lv)?.points ?? 0,
    // Takes the last row as the largest bank, so the table must be in ascending order. With 20
    // cells for the current level and 50 in the last row, 30 are locked.
    most: () => guildBankTable.all().at(-1)?.points ?? 0,
    closed: 'Upgrade Guild Lv for more storage',
    options: { btnsType: TipsBtnType.EquipExchange },
  });
  private readonly gear = new BagHalf<ShownContainer>({
    icon: 'bag',
    text: 'My Gear',
    items: ownGear,
    // Room is the donatable pieces plus the free places in the bag. The lower limit matters when
    // the bag holds more than its size: with 60 pieces and -1 places left, the room is 60 and not
    // 59.
    room: () => ownGear().length + Math.max(0, getLeftPteBagNum()),
    most: () => MIN_OWN_CELLS,
    news: () => ItemStore.getInstance().pteEquipNewItemsMap,
    options: { btnsType: TipsBtnType.EquipDonate, showNotWear: false },
  });

  private readonly arrow = make(SkinPicture, { skin: 'unfold', tint: color.vellum5 });
  private readonly btnFilter = make(Button, {
    name: 'btnFilter',
    size: 'small',
    gap: 10,
    children: this.arrow,
    onTap: () => this.chooseLevel(),
  });
  private readonly btnDestroy = make(Button, {
    name: 'btnDestroy',
    text: 'Quick Destroy',
    size: 'small',
    onTap: () => this.askToDestroy(),
  });
  /**
   * Holds both controls in one row, so that `updateFromGuild` can hide them together from members
   * who are not officers.
   */
  private readonly officers = make(Row, { name: 'filter', gap: 10, children: [this.btnFilter, this.btnDestroy] });
  private readonly picker = make(GradePicker, {
    grades: this.grades,
    // Turns the arrow back when the list closes. `chooseLevel` sets the other picture when it
    // opens.
    onHide: () => {
      this.arrow.skin = 'unfold';
    },
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 10 };
    return [
      <Row style={{ height: 60 }}>
        <Row grow={1}>{new Purse('jifen')}</Row>
        <Row gap={10}>
          {this.officers}
          <IconButton name="btnLog" icon="notice" onTap={openLog} />
        </Row>
      </Row>,
      this.store,
      this.gear,
      this.picker,
    ];
  };

  override onLoad(): void {
    // `toSorted` leaves the message's own array alone and keeps the server's order within the
    // wearable pieces and within the rest.
    this.on.handleMessage(MsgId.S2C_270, (body) => {
      // Gear that the player can wear comes first.
      this.items = body.items.toSorted((a, b) => Number(isForPlayer(b)) - Number(isForPlayer(a)));
      this.store.draw();
      this.gear.draw();
    });
    // Asks again after a reconnection, as the bank may have changed while there was no connection.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, requestItems);
    drawnBy(this, () => this.gear.draw(), {
      on: [EventType.ITEM_CHANGE],
      attributes: [NET_ATT.net_lv, NET_ATT.net_packExpand],
    });
    this.on.addEvent(EventType.FAMILY_INFO, () => this.updateFromGuild());
    // Closes open questions with the bank: the player may have had to leave the guild.
    this.on.addEvent(EventType.CLOSE_DIALOG, (name) => {
      // The event carries the name of the dialog, so other dialogs that close leave the questions
      // open.
      if (name === DialogName.GuildCangKu)
        for (const one of [this.destroyQuestion, bankQuestion]) PopManager.withdrawQuestion(one);
    });
  }

  override refresh(): void {
    this.picker.hideList();
    // A setting that is missing or not a number becomes 0. An index beyond the list, as after the
    // constant has become shorter, is also set to 0 on the next line. Both must happen before
    // `showChosenLevel`, since `level` assumes that the entry exists.
    this.gradeIndex = Number(SetManager.getConfigVal(UserConfigConst.guildOneKeyIndex)) || 0;
    if (!this.grades[this.gradeIndex]) this.gradeIndex = 0;
    this.showChosenLevel();
    this.updateFromGuild();
    this.gear.draw();
    requestItems();
  }

  /** Updates the page when the guild's level or the player's job has changed. */
  private updateFromGuild(): void {
    // Stands before the comparison of levels, because a new job must take effect even if the
    // guild's level is the same.
    this.officers.visible = GuildManager.isOfficer;
    const { lv = 0 } = GuildManager.getGuildInfo();
    if (lv === this.lv) return;
    this.lv = lv;
    // Without items there is nothing to draw yet. The handler of the answer will draw with the new
    // level.
    if (this.items) this.store.draw();
  }

  /**
   * Empty if all levels are chosen, which the callers use to switch to the word "All".
   */
  private get level(): string {
    const grade = this.grades[this.gradeIndex]!;
    return grade === ANY_LEVEL ? '' : `${grade}`;
  }

  private showChosenLevel(): void {
    this.btnFilter.text = this.level ? `Gear Lv<${this.level}` : 'All';
  }

  private chooseLevel(): void {
    this.arrow.skin = 'fold';
    // The picker works with levels and the page with positions, so the chosen level is converted
    // back. The choice is not saved here: if the question is never confirmed, the next `refresh`
    // returns to the saved level.
    this.picker.openBeside(this.btnFilter.node, this.grades[this.gradeIndex]!, (grade) => {
      this.gradeIndex = this.grades.indexOf(grade);
      this.showChosenLevel();
    });
  }

  private askToDestroy(): void {
    // Fixes the choice while the question is open. The request then matches the level in the
    // question even if `gradeIndex` changes before the answer.
    const { gradeIndex: option } = this;
    // The question is shown as rich text, in which an unescaped `<` could be taken for the start
    // of a tag.
    const what = this.level ? escapeRich(`Lv <${this.level}`) : 'All';
    // Keeps the finished text, because an open question is withdrawn by its text when the bank
    // closes.
    this.destroyQuestion = StringUtils.formatStr(LanguageConst.onekeyGuildTxt, what);
    PopManager.showPop(this.destroyQuestion, () => {
      SetManager.setConfig(UserConfigConst.guildOneKeyIndex, option);
      sendRequest(this.btnDestroy, MsgId.C2S_282, { it: option });
    });
  }
}

/**
 * An item for which no piece is found counts as wearable, so it moves to the front with the
 * others.
 */
const isForPlayer = (item: ItemInfo): boolean => {
  const piece = pieceOf(item);
  return !piece || canWear(piece);
};

/** Converts a level from the game's constants. Negative ones stand for all levels. */
const parseGearLevel = (level: string): number => (Number(level) < 0 ? ANY_LEVEL : Number(level));

/**
 * Returns nothing to the caller. The answer arrives at the handler for message 270 in `onLoad`.
 */
const requestItems = (): void => NetClient.sendMsg(MsgId.C2S_270);
/**
 * Opens the log, or closes it if it is open. Without a layer manager the tap does nothing.
 */
const openLog = (): void => void LayerManager.instance?.showOrHideDlg(DialogName.GuildDongTaiDlg, BANK_LOG_TYPE);
