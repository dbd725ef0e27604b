import { AudioManager } from '../../core/audio-manager';
import { ItemIndex } from '../../core/constants/codes';
import { GameUtils } from '../../core/game-utils';
import { type AccountRole, GlobalConfig } from '../../core/global-config';
import { StringUtils } from '../../core/string-utils';
import { LanguageConst } from '../../core/texts/language-const';
import { TimeManager } from '../../core/time/time-manager';
import { make } from '../../engine/make';
import { escapeRich } from '../../engine/rich-text/parse';
import { type AnswerBody, MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Label } from '../../ui/kit/label';
import { SCROLL_PADDING } from '../../ui/kit/scroll';
import { textColor } from '../../ui/kit/theme';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { PopManager } from '../../ui/popups/pop-manager';
import { List } from '../../ui/widgets/list';
import { Tip } from '../boot/tip';
import { PlatformManager } from '../platform/platform-manager';
import { HeroStage } from './hero-stage';
import { rememberServer } from './requests';
import { RoleFrame } from './role-frame';
import { FREE_SLOT, ROW_LAYOUT, type RoleEntry, RoleItem } from './role-item';
import { canUnlockSlot } from './slots';
import { roleLook, roleSlots } from './tables';

const MAX_CHARACTERS = 8;
const CHARACTER_COLUMNS = 2;

/** Seconds until the chosen character enters the game automatically. The button counts down the last ones. */
const AUTO_ENTER_SECONDS = 60;
const QUICK_ENTER_SECONDS = 3;
const VISIBLE_COUNTDOWN_SECONDS = 10;
/** Launch scene of the host from which players want to enter the game quickly. */
const QUICK_ENTER_SCENE = '3041';

/** Height in pixels below the list of characters. */
const HEIGHT_BELOW_LIST = 176;

const GUILD_LEADER_REFUSAL = 10146;
/** Question before a character is deleted. */
const delect_com = '<color=#FFFFFF>Sure to delete <color=#f1ff57>[%s]</color><color=#81ea5c>%s</color>%s?</color>';

/** Dialog in which the player chooses the character to play. */
export class HomeEnterDlg extends BaseDialog {
  /**
   * Id of the chosen character, which is kept when the dialog opens again. Empty: the first character will be chosen.
   */
  selectedRoleId = '';
  private readonly roleComp = new UserModelComp();
  private readonly stage = make(HeroStage, { figure: this.roleComp });
  private readonly selectList = new List({
    name: 'selectList',
    makeRow: () =>
      make(RoleItem, {
        onDelete: (role) => this.confirmDeletion(role),
        onFreeSlotTap: () => this.openCharacterCreation(),
      }),
    columns: CHARACTER_COLUMNS,
    gap: ROW_LAYOUT.gap,
    sunk: false,
    selectedMode: 'one',
    selectedCallBack: (_row, _index, _before, item) => this.onSelect(item),
  });
  private readonly btn_go = make(Button, { name: 'btn_go', text: 'Enter Game', look: 'primary', size: 'large' });
  private readonly gameVer = make(Label, { look: 'small', color: textColor.ink.text, visible: false });
  private readonly errorTipsNode = new Tip();
  private timerId = -1;
  private secondsLeft = 0;

  view = () => [
    this.stage,
    <RoleFrame title="Select Role">
      <Column gap={20} style={{ width: 706, alignSelf: 'center', marginTop: 'auto' }}>
        {this.selectList}
        <Row gap={22} justify="center">
          <Button name="btnClose" text="Back" style={{ width: 170 }} onTap={() => GameUtils.selectServer(false)} />
          {this.btn_go}
        </Row>
      </Column>
    </RoleFrame>,
    this.gameVer,
    this.errorTipsNode,
  ];

  override onLoad(): void {
    // Lets the picture reach up to the upper edge, even if the host covers a part of it.
    this.style = { top: 0 };
    this.btn_go.style = { width: 420 };
    this.btn_go.onTap = () => this.onCreateRole();
    const { host, version, bunderVer } = PlatformManager;
    this.gameVer.visible = host.isNative;
    this.gameVer.style = { position: 'absolute', left: 20, bottom: 8 };
    this.gameVer.text = `Version: ${version}.${bunderVer}`;
  }

  override refresh(): void {
    this.startTimer();
    this.showRoles();
  }

  override preClose(): void {
    this.stopTimer();
  }

  private get roles(): readonly AccountRole[] {
    return GlobalConfig.selectedRoleList.slice(0, MAX_CHARACTERS);
  }

  private showRoles(): void {
    const { roles } = this;
    const items: readonly RoleEntry[] = roles.length < MAX_CHARACTERS ? [...roles, FREE_SLOT] : roles;
    const height = Math.ceil(items.length / CHARACTER_COLUMNS) * (ROW_LAYOUT.height + ROW_LAYOUT.gap) - ROW_LAYOUT.gap;
    this.selectList.style = { height: height + SCROLL_PADDING * 2, flexGrow: 0, flexBasis: 'auto' };
    this.stage.ground = HEIGHT_BELOW_LIST + height;
    this.selectList.setData(items);
    const known = roles.findIndex(({ id }) => id === this.selectedRoleId);
    this.selectList.selectedId = roles.length ? Math.max(known, 0) : -1;
  }

  private onSelect(role?: RoleEntry): void {
    this.selectedRoleId = role && role !== FREE_SLOT ? role.id : '';
    if (!role || role === FREE_SLOT) return;
    const { race, vocation, piFuId: pifuId, items: equipList } = role;
    this.roleComp.showPlayer({ playerMsg: { race, vocation, pifuId }, equipList, currEquipUse: ItemIndex.bodyEquip1 });
    const look = roleLook(race, vocation);
    if (look) this.stage.show(look.imgbg, look.imgJobType);
  }

  /**
   * Opens the dialog to create a character, if the account has enough characters of the level that the next slot needs.
   */
  private openCharacterCreation(): void {
    const { roles } = this;
    const slot = roleSlots.get(roles.length + 1);
    if (slot && !canUnlockSlot(roles, slot)) {
      this.errorTipsNode.show(`Get ${slot.needcount} Lv ${slot.needlv} roles to unlock new role slot.`);
    } else {
      this.stopTimer();
      LayerManager.showDlgById(DialogName.CreateRolesDlg, this);
    }
  }

  private confirmDeletion({ id, name, lv, vocation }: AccountRole): void {
    const realName = escapeRich(GameUtils.getRealName(name));
    const question = StringUtils.formatStr(delect_com, realName, ` Lv.${lv} `, LanguageConst.vocation[vocation] ?? '');
    const params = { okStr: 'Confirm', cancelStr: 'Cancel', delayTime: 3 };
    this.stopTimer();
    PopManager.showPop(
      question,
      () => this.deleteCharacter(id),
      () => this.startTimer(),
      params,
    );
  }

  private deleteCharacter(id: string): void {
    const refuse = (code: number) => {
      if (code === GUILD_LEADER_REFUSAL)
        this.errorTipsNode.show('You are the president and you cannot delete the character!');
      this.refresh();
    };
    const accept = ({ players }: AnswerBody<27>) => {
      GlobalConfig.selectedRoleList = players;
      if (players.length) this.refresh();
      else LayerManager.showDlgById(DialogName.CreateRolesDlg, this);
    };
    const lose = () => {
      this.errorTipsNode.show('The connection was lost. Check whether your character is still here.');
      this.refresh();
    };
    sendRequest(this.btn_go, MsgId.C2S_27, { str: id }, accept, refuse, lose);
  }

  private onCreateRole(): void {
    AudioManager.getInstance().playSound('ui_loding01.mp3');
    this.stopTimer();
    if (!this.selectedRoleId) return;
    GlobalConfig.selectedRoleId = this.selectedRoleId;
    this.onClickCloseBtn();
    rememberServer();
  }

  private startTimer(): void {
    this.stopTimer();
    const { host } = PlatformManager;
    const isShortcut = PlatformManager.isDouyinMiniProgram() && host.launchOptions().scene?.includes(QUICK_ENTER_SCENE);
    this.secondsLeft = isShortcut ? QUICK_ENTER_SECONDS : AUTO_ENTER_SECONDS;
    this.timerId = TimeManager.doLoop(() => this.updateCountdown(), 1);
  }

  private updateCountdown(): void {
    this.secondsLeft--;
    if (this.secondsLeft <= 0) this.onCreateRole();
    else if (this.secondsLeft <= VISIBLE_COUNTDOWN_SECONDS) this.btn_go.text = `Enter Game (${this.secondsLeft})`;
  }

  private stopTimer(): void {
    TimeManager.clearTimer(this.timerId);
    this.btn_go.text = 'Enter Game';
  }
}
