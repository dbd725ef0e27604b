/*
 * Shows another player's gear, figure, title and progress, with buttons to befriend or message
 * him. `refresh` stores the player and fills the whole page; the smaller show methods each redraw
 * one part, so a tap or a change in the friend list doesn't need a full refresh. The stored player
 * is the shared source for them, and whether the mount is visible is the only display state kept
 * beside it. Taps on gear and title open tips, and the collections are left to a callback.
 */
import { ItemIndex } from '../../core/constants/codes';
import { DownLoadManager } from '../../core/content/down-load-manager';
import { EventType } from '../../core/events/event-type';
import { GameUtils } from '../../core/game-utils';
import { withCommas } from '../../core/my-utils';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { Image } from '../../engine/pictures/image';
import { gearRatingOf } from '../../items/model/gear-rating';
import { pieceOf } from '../../items/model/owned-items';
import { cellContentOf } from '../../items/widgets/item-cell';
import type { Answers } from '../../net/message-proto';
import { BaseView } from '../../ui/dialogs/base-view';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Chip } from '../../ui/kit/chip';
import { Foot } from '../../ui/kit/frame';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import type { IconName } from '../../ui/kit/icon-names';
import { Label } from '../../ui/kit/label';
import { WornStage } from '../../ui/kit/showcase/worn-stage';
import { Stars } from '../../ui/kit/stars';
import { color, textColor } from '../../ui/kit/theme';
import { VocationSign } from '../../ui/kit/vocation-sign';
import { MsgManager } from '../../ui/messages/msg-manager';
import { TipsBtnType, TipsViewType } from '../../ui/tips/tips-const';
import { TipsManager } from '../../ui/tips/tips-manager';
import { titlePicture } from '../../world/heads/titles';
import { SocialManager } from '../friends/social-manager';
import { MilitaryBadge } from './military-badge';
import { PlayerMenuManager } from './player-menu-manager';
import { titleTip } from './title-tip';

export type ViewedPlayer = Answers[25];

export interface GearPageParams {
  player: ViewedPlayer;
  /** Opens the page with the account's collections; undefined where only the gear is shown. */
  showAccount?: () => void;
}

/**
 * Number of cells on the stage, filled or not.
 */
const SLOT_COUNT = 16;
/**
 * The order must match `progress` of the player, as names and values are paired by index.
 */
const progressNames = ['Adventure', 'Challenge', 'Dungeon'];
const { muted, link } = textColor.vellum;

interface ProfileButtonProps {
  name: string;
  icon: IconName;
  text: string;
  onTap: () => void;
}

/** Button that shows something else of the player, such as his mount. */
const ProfileButton = ({ name, icon, text, onTap }: ProfileButtonProps) => (
  <Row
    name={name}
    skin="row"
    gap={10}
    grow={1}
    style={{ flexBasis: 0, height: 84, paddingHorizontal: 12 }}
    onTap={onTap}
  >
    <Icon icon={icon} size={50} />
    <Column gap={8} grow={1}>
      <Label look="heavy" text={text} fit />
      <Label look="small" color={link} text="View" />
    </Column>
    <SkinPicture skin="more" tint={color.vellum5} />
  </Row>
);

/** Page of a player's profile with his gear and his progress. */
export class OtherRoleEquipInfoUI extends BaseView<GearPageParams> {
  /**
   * Set by `refresh`, and read by the getters and tap handlers below.
   */
  private player!: ViewedPlayer;
  private showAccount?: () => void;
  /**
   * Kept apart from the player's data, so the mount can be hidden without forgetting which one he
   * has.
   */
  private isMountShown = false;
  private readonly stage = new WornStage('high');
  private readonly title = make(Image, { name: 'title', style: { width: 176, height: 63, marginTop: 'auto' } });
  private readonly vocation = make(VocationSign, { style: { width: 64, height: 64 } });
  private readonly emblem = make(MilitaryBadge, { style: { width: 56, height: 56 } });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', fit: true });
  private readonly level = new Chip();
  private readonly txtGuild = make(Label, { look: 'caption', color: muted, fit: true });
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'heading' });
  private readonly txtGear = make(Label, { name: 'txtGear', look: 'caption', color: muted });
  private readonly stars = new Stars();
  private readonly txtProgress = progressNames.map(() => make(Label, { look: 'heavy', fit: true }));
  /**
   * A field, unlike the two buttons beside it, because `refresh` shows or hides it. The callback
   * is looked up at the tap, so the one from the latest refresh is used.
   */
  private readonly btnCollect = (
    <ProfileButton name="btnCollect" icon="collection" text="Collections" onTap={() => this.showAccount?.()} />
  );
  private readonly btnAdd = make(Button, {
    name: 'btnAdd',
    text: 'Add Friend',
    grow: 1,
    // The id is present here, as the button is only visible for a player who has one.
    onTap: () => SocialManager.addFriend(this.viewedPlayerData.id!),
  });
  private readonly btnChat = make(Button, {
    name: 'btnChat',
    text: 'PM',
    look: 'primary',
    grow: 1.3,
    onTap: () => this.whisper(),
  });

  view = () => {
    this.style = { flexDirection: 'column', flexGrow: 1, gap: 16 };
    // The stage reports the index of the selected cell, which is also the index into the worn
    // gear.
    this.stage.onSelect = (place) => this.showGearInSlot(place);
    this.stage.children = this.title;
    return [
      <Row gap={12} style={{ height: 68, paddingHorizontal: 4 }}>
        {[this.vocation, this.emblem]}
        <Column gap={10} grow={1}>
          <Row gap={10}>{[this.txtName, this.level]}</Row>
          {this.txtGuild}
        </Column>
        <Column gap={8} align="flex-end">
          <Row gap={6}>
            <Label look="caption" color={muted} text="Power" />
            <Icon icon="power" size={32} />
            {this.txtPower}
          </Row>
          <Row gap={10}>{[this.txtGear, this.stars]}</Row>
        </Column>
      </Row>,
      this.stage,
      <Row gap={12}>
        <ProfileButton name="btnMount" icon="mounts" text="Mount" onTap={() => this.toggleMount()} />
        <ProfileButton name="btnTitle" icon="honour" text="Title" onTap={() => this.showTitle()} />
        {this.btnCollect}
      </Row>,
      <Row skin="sunk" style={{ paddingVertical: 16 }}>
        {progressNames.map((feat, i) => (
          <Column gap={12} grow={1} align="center" style={{ flexBasis: 0 }}>
            <Label look="caption" color={muted} text={feat} />
            {this.txtProgress[i]}
          </Column>
        ))}
      </Row>,
      <Foot>
        {this.btnAdd}
        {this.btnChat}
      </Foot>,
    ];
  };

  /**
   * Adding or removing a friend while the page is open changes whether 'Add Friend' applies.
   */
  override onLoad(): void {
    this.on.addEvent(EventType.FRIEND_UPDATE, this.showButtons, this);
  }

  override refresh(gear?: GearPageParams): void {
    if (!gear) return;
    this.player = gear.player;
    this.showAccount = gear.showAccount;
    // Must come before `showFigure`, so that a newly opened player starts without his mount, even
    // if the mount of the previous one was shown.
    this.isMountShown = false;
    // The defaults cover a player without `playerMsg`: the page then shows level 0 and hides the
    // guild, instead of failing.
    const { vocation = 0, name = '', lv = 0, zhanli = 0, gonghuiName = '' } = this.viewedPlayerData;
    const { junXianId = '', race = 0, chenghaoId = '' } = this.viewedPlayerData;
    this.vocation.vocation = vocation;
    this.emblem.showRank(junXianId, race);
    this.txtName.text = GameUtils.getRealName(name);
    this.level.text = `lv.${lv}`;
    this.txtGuild.text = gonghuiName;
    this.txtGuild.visible = !!gonghuiName;
    this.txtPower.text = withCommas(zhanli);
    // A title without a picture hides the image, so an old picture from the previous player
    // doesn't stay visible.
    const title = titlePicture(chenghaoId);
    this.title.visible = !!title;
    this.title.src = title && DownLoadManager.getRemoteUrl(title);
    // Missing and empty values show a dash, so the columns keep their height.
    for (const [i, label] of this.txtProgress.entries()) label.text = this.player.progress[i] || '–';
    this.btnCollect.visible = !!this.showAccount;
    this.showGear();
    this.showFigure();
    this.showButtons();
  }

  /**
   * Gives an empty object if the server sent no `playerMsg`, so callers can destructure it with
   * defaults.
   */
  private get viewedPlayerData(): Partial<NonNullable<ViewedPlayer['playerMsg']>> {
    return this.player.playerMsg ?? {};
  }

  /** Gear of the set in which the player fights. Each player has two sets. */
  private get wornGear() {
    // Any value other than `bodyEquip2` selects the first set. The rating, the cells and the tips
    // read this getter, so they agree on the set.
    const { currEquipUse, equipList, cpEquipList } = this.player;
    return currEquipUse === ItemIndex.bodyEquip2 ? cpEquipList : equipList;
  }

  private showGear(): void {
    const { wornGear: worn, player } = this;
    // Slots without a piece are passed on as undefined, so the list keeps its length and order for
    // the rating.
    const { level, stars } = gearRatingOf(worn.map((item) => pieceOf(item) ?? undefined));
    this.txtGear.text = `Gear Lv: ${level}`;
    this.stars.count = stars;
    // Builds 16 entries however many items arrive: with 10 items, places 10 to 15 get no content.
    this.stage.worn = Array.from({ length: SLOT_COUNT }, (_, place) => {
      const item = worn[place];
      // The level is taken by place and not from the item, so an empty slot keeps its level and
      // both sets use the same levels.
      return { content: item?.tempId ? cellContentOf(item, {}) : null, level: player.strengLvs[place] };
    });
  }

  private showFigure(): void {
    const { playerMsg } = this.player;
    // Without `playerMsg` there is nothing to draw, so the figure is hidden instead of showing the
    // previous player.
    this.stage.figure.visible = !!playerMsg;
    if (!playerMsg) return;
    const mountId = this.isMountShown ? playerMsg.mountId : '';
    this.stage.hasMount = this.isMountShown;
    // Passes a copy in which only `mountId` may differ. The stored player keeps his mount, so the
    // next toggle can show it again.
    this.stage.figure.showPlayer({ ...this.player, playerMsg: { ...playerMsg, mountId } });
  }

  /** Shows the buttons that apply: friends can't be added again, and nobody can whisper to himself. */
  private showButtons(): void {
    const { id } = this.viewedPlayerData;
    // A missing id counts like the player himself: both buttons are hidden.
    const isOther = !!id && id !== GlobalData.selfId;
    this.btnAdd.visible = isOther && !SocialManager.getInstance().getFriendById(id);
    this.btnChat.visible = isOther;
  }

  private showGearInSlot(place: number): void {
    const item = this.wornGear[place];
    // Empty slots can be selected too, but open no tip.
    if (!item?.tempId) return;
    // The tip gets the whole worn set along with the item, and offers no actions, as the gear
    // belongs to somebody else.
    const tipsData = { ...item, equipOtherlist: this.wornGear };
    const target = this.stage.cells[place]!.node;
    TipsManager.showTipsDlg({ viewType: TipsViewType.Item, showBtnsType: TipsBtnType.No, tipsData, target });
  }

  /** Shows or hides the player's mount, which stands behind him. */
  private toggleMount(): void {
    // Checked before the switch, so a tap without a mount leaves the figure and the state as they
    // were.
    if (!this.viewedPlayerData.mountId) {
      MsgManager.showText('No mount yet');
      return;
    }
    // The state changes first, because `showFigure` reads it to choose the mount.
    this.isMountShown = !this.isMountShown;
    this.showFigure();
  }

  private showTitle(): void {
    // `titleTip` gives nothing if there is no title to describe; a short message then takes the
    // place of the tip.
    const tipsData = titleTip(this.viewedPlayerData.chenghaoId ?? '');
    if (tipsData) TipsManager.showTipsDlg({ tipsData, target: this.title.node });
    else MsgManager.showText('No title yet');
  }

  private whisper(): void {
    // Closes the profile first. The player is still held by this page, so the chat can be opened
    // for him afterwards.
    LayerManager.instance?.closeDlg(DialogName.OtherRoleInfo);
    // `playerMsg` exists here, because the button is only visible if it holds an id.
    PlayerMenuManager.privateChat(this.player.playerMsg!);
  }
}
