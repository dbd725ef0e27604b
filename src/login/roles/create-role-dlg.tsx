import { GameUtils } from '../../core/game-utils';
import { GlobalConfig } from '../../core/global-config';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Input } from '../../ui/kit/form';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { textColor } from '../../ui/kit/theme';
import { UserModelComp } from '../../ui/model/user-model-comp';
import { Tab } from '../../ui/widgets/tab';
import { Tip } from '../boot/tip';
import { PlatformManager } from '../platform/platform-manager';
import { HeroStage } from './hero-stage';
import type { HomeEnterDlg } from './home-enter-dlg';
import { InvitationBox } from './invitation-box';
import { isNameAllowed, MAX_NAME_INPUT } from './names';
import { randomName } from './random-name';
import { NAME_TAKEN, refusalText } from './refusals';
import { createRole } from './requests';
import { RoleChoices } from './role-choices';
import { closeClassesForReview, RoleDraft } from './role-draft';
import { RoleFrame } from './role-frame';
import { roleLook } from './tables';
import { VocationPage } from './vocation-page';

const FACTIONS = ['Accord', 'Clans'];

/** Dialog in which the player creates a character. */
export class CreateRoleDlg extends BaseDialog<HomeEnterDlg> {
  /** Players who have chosen the wrong server can return to the title with the back key. */
  override closesByKey = true;
  private readonly draft = new RoleDraft();
  private readonly hero = new UserModelComp();
  private readonly stage = make(HeroStage, { ground: 502, maxFigureScale: 4.2, figure: this.hero });
  private readonly tabbuluo = make(Tab, { look: 'inner', tabs: FACTIONS });
  private readonly choices = make(RoleChoices, {
    onRace: (race) => this.chooseRace(race),
    onVocation: (vocation) => this.chooseVocation(vocation),
    onClosed: () => this.showErrTest(),
  });
  private readonly page = new VocationPage();
  private readonly inputName = make(Input, { name: 'inputName', maxLength: MAX_NAME_INPUT, align: 'center' });
  private readonly btnStart = make(Button, { name: 'btnStart', text: 'Confirm', look: 'primary', size: 'large' });
  private readonly warning = make(Label, {
    look: 'nameTag',
    color: textColor.ink.gold,
    text: 'This browser can’t save your character. You lose it when you leave.',
    align: 'center',
    // Placed in the margin, so that everything else keeps its position.
    style: { marginTop: -10, marginBottom: -16 },
  });
  private readonly yaoqingBox = make(InvitationBox, { visible: false });
  private readonly errorTipsNode = new Tip();
  private readonly frame = make(RoleFrame, {
    title: 'Create Role',
    children: [
      <Row justify="center">{this.tabbuluo}</Row>,
      this.choices,
      <Column gap={14} style={{ width: 726, alignSelf: 'center' }}>
        {this.page}
        <Row justify="center" gap={12}>
          {this.inputName}
          <Row
            name="btnRandom"
            skin="roundButton"
            justify="center"
            style={{ width: 60, height: 60 }}
            onTap={() => this.onRandomName()}
          >
            <Icon icon="refresh" size={36} />
          </Row>
        </Row>
        <Row justify="center">{this.btnStart}</Row>
        {this.warning}
      </Column>,
    ],
  });
  private homeEnterDlg?: HomeEnterDlg;
  /** Invitation code that the server has accepted. */
  private yqm = '';
  /** Last random name that the game has proposed. */
  private proposedName = '';

  view = () => [this.stage, this.frame, this.yaoqingBox, this.errorTipsNode];

  override onLoad(): void {
    // Lets the picture reach up to the upper edge, even if the host covers a part of it.
    this.style = { top: 0 };
    if (PlatformManager.platformReview) closeClassesForReview();
    this.tabbuluo.style = { width: 380 };
    this.tabbuluo.bindSelectHandler((index) => this.chooseFaction(index));
    for (const faction of GlobalData.buluaoUnopen) {
      this.tabbuluo.setToggleEnbale(faction - 1, false, () => this.showErrTest());
      this.tabbuluo.setTabBtnLabel(faction - 1, 'Coming Soon');
    }
    this.inputName.style = { width: 348 };
    this.btnStart.style = { width: 420 };
    this.btnStart.onTap = () => this.onStart();
    this.warning.visible = PlatformManager.host.forgetsPlayer?.() ?? false;
    this.yaoqingBox.onRefuse = (why) => this.errorTipsNode.show(why);
    this.yaoqingBox.onBack = () => this.preClose();
    this.yaoqingBox.onAccept = (code) => {
      this.yqm = code;
      this.yaoqingBox.visible = false;
    };
    PlatformManager.sendActionNode('ShowCreateRole');
  }

  override refresh(homeEnterDlg?: HomeEnterDlg): void {
    this.homeEnterDlg = homeEnterDlg;
    const hasRoles = GlobalConfig.selectedRoleList.length > 0;
    const needsInvitation = GlobalConfig.openServerRegisterMaxDay === 1 && !this.yqm && !hasRoles;
    this.yaoqingBox.visible = needsInvitation && !PlatformManager.platformReview && !PlatformManager.isLocalTest();
    this.frame.onClose = hasRoles ? this.onClickCloseBtn : undefined;
    this.onRandomName();
    this.tabbuluo.selectIndexWithNotify(0);
  }

  /** Returns to the list of characters or, if the account has none, to the title. */
  override preClose(): void {
    if (GlobalConfig.selectedRoleList.length) LayerManager.showDlgById(DialogName.HomeEnterDlg);
    else GameUtils.gameRelogin();
  }

  /** Does nothing while the server creates the character, as the list would open without it. */
  override onClickCloseBtn(): void {
    if (!this.btnStart.busy) super.onClickCloseBtn();
  }

  private onRandomName(): void {
    this.inputName.text = this.proposedName = randomName();
  }

  private showErrTest(): void {
    this.errorTipsNode.show('Not open yet!');
  }

  private chooseFaction(index: number): void {
    this.draft.chooseFaction(index);
    this.showDraft();
  }

  private chooseRace(race: number): void {
    this.draft.chooseRace(race);
    this.showDraft();
  }

  private chooseVocation(vocation: number): void {
    this.draft.chooseVocation(vocation);
    this.showDraft();
  }

  private showDraft(): void {
    const { curRace, curJob } = this.draft;
    this.choices.show(this.draft);
    this.page.show(curRace, curJob);
    const look = roleLook(curRace, curJob);
    if (!look) return;
    this.stage.show(look.imgbg, look.imgJobType);
    const equipList = look.wuqiId.map((tempId) => ({ tempId }));
    this.hero.showPlayer({ playerMsg: { race: curRace, vocation: curJob, pifuId: look.pifuId }, equipList });
  }

  /** Creates the character. Further taps do nothing until the server has answered. */
  private async onStart(): Promise<void> {
    const name = this.inputName.text.trim();
    if (!name) this.errorTipsNode.show('The name cannot be empty');
    if (!name || this.btnStart.busy) return;
    this.btnStart.busy = true;
    if (await isNameAllowed(name)) this.createCharacter(name);
    else this.btnStart.busy = false;
  }

  private createCharacter(name: string): void {
    const { curRace: race, curJob: vocation } = this.draft;
    createRole({ race, vocation, name, yqm: this.yqm }, (code, id) => {
      if (!this.isValid) return;
      this.btnStart.busy = false;
      if (code === 0) return this.selectCreatedCharacter(id);
      this.errorTipsNode.show(refusalText(code));
      // The taken name was proposed by the game, so another one is proposed.
      if (code === NAME_TAKEN && name === this.proposedName) this.onRandomName();
    });
  }

  /** Closes the dialog. The new character is chosen in the list. */
  private selectCreatedCharacter(id = ''): void {
    if (this.homeEnterDlg) this.homeEnterDlg.selectedRoleId = id;
    this.onClickCloseBtn();
  }
}
