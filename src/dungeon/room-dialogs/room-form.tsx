import { withCommas } from '../../core/my-utils';
import type { Child } from '../../engine/component';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import type { RequestBody } from '../../net/message-proto';
import { Column, Row } from '../../ui/kit/box';
import { Input } from '../../ui/kit/form';
import { Label } from '../../ui/kit/label';
import { StepButton } from '../../ui/kit/step-button';
import { textColor } from '../../ui/kit/theme';
import { MsgManager } from '../../ui/messages/msg-manager';
import { Tab } from '../../ui/widgets/tab';
import { AllocationType, FubenTeamType } from '../rooms/fuben-manager';
import { lootModes, teamModes } from './loot-modes';
import { hasPower, ownPower, requiredPowerLabel } from './power-term';

/** Settings of a new room: conditions for joining, loot mode and team mode. */
export type RoomSettings = Omit<RequestBody<302>, 'mapId'>;

/** Questions of the form, which are shown in the order of the list. `modes`: the team mode. */
type FormQuestion = 'power' | 'loot' | 'join' | 'modes';

const CAPTION_WIDTH = 154;
const JOIN_BY_PASSWORD = 2;
const PASSWORD_LENGTH = 4;
const joinModes = ['No approval', 'Approval', 'Password'];
/** Text behind the name of a loot mode. Going alone with partners costs more tickets. */
const lootModeNotes: Partial<Record<number, string>> = { [AllocationType.Solo]: ' (Ticket cost +)' };
const { muted } = textColor.vellum;

/** Line of a form with a caption, and the controls beside it. */
export const FormLine = ({ text, children }: { text: string; children: Child }) => (
  <Row align="flex-start">
    <Row style={{ width: CAPTION_WIDTH, height: 64 }}>
      <Label color={muted} text={text} />
    </Row>
    <Column grow={1} gap={10}>
      {children}
    </Column>
  </Row>
);

/** Arranges the buttons of a tab in the given number of columns. */
function arrangeInColumns(tab: Tab, columns: number): void {
  const rows = Math.ceil(tab.getLen() / columns);
  if (rows > 1) tab.style = { height: 'auto', flexWrap: 'wrap', paddingVertical: 6 };
  for (let i = 0; i < tab.getLen(); i++) tab.getBtnNode(i)!.style = { minWidth: `${Math.floor(100 / columns) - 4}%` };
}

const makeChoiceTab = (name: string) => make(Tab, { name, look: 'inner', isDense: true });

/**
 * Part of the forms for new rooms with the questions that all of them share. Each form adds rows of its own above or
 * below.
 */
export class RoomForm extends Column {
  /** Called when the player has chosen something. */
  onChange?: () => void;
  private requiresPower = false;
  private dungeonPower = 0;
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'heavy', fit: true });
  private readonly fpTab = makeChoiceTab('fpTab');
  private readonly joinTypeTab = makeChoiceTab('joinTypeTab');
  private readonly modeTab = makeChoiceTab('modeTab');
  private readonly txtMissing = make(Label, {
    look: 'small',
    color: muted,
    visible: false,
  });
  /** Says what the chosen loot mode means. */
  private readonly txtLoot = make(Label, { name: 'txtLoot', look: 'small', color: muted });
  private readonly editPwd = make(Input, {
    name: 'editPwd',
    placeholder: '4-digit password',
    maxLength: PASSWORD_LENGTH,
    digitsOnly: true,
  });
  private readonly togglePower = () => {
    this.requiresPower = !this.requiresPower;
    this.draw();
  };
  private readonly lines = {
    power: (
      <FormLine text="CP req:">
        <Row gap={10} style={{ height: 64 }}>
          <StepButton name="btnReduce" sign="minus" onTap={this.togglePower} />
          <Row grow={1} skin="sunk" justify="center" style={{ height: 60 }}>
            {this.txtPower}
          </Row>
          <StepButton name="btnAdd" sign="plus" onTap={this.togglePower} />
        </Row>
      </FormLine>
    ),
    loot: (
      <FormLine text="Loot mode:">
        {this.fpTab}
        {this.txtLoot}
      </FormLine>
    ),
    join: (
      <FormLine text="Approval:">
        {this.joinTypeTab}
        {this.editPwd}
      </FormLine>
    ),
    modes: (
      <FormLine text="Team mode:">
        {this.modeTab}
        {this.txtMissing}
      </FormLine>
    ),
  };

  constructor(node?: Node) {
    super(node);
    this.gap = 14;
    this.joinTypeTab.tabs = joinModes;
    this.modeTab.tabs = teamModes.map(({ text }) => text);
    arrangeInColumns(this.joinTypeTab, 3);
    arrangeInColumns(this.modeTab, 2);
    for (const tab of [this.fpTab, this.joinTypeTab, this.modeTab])
      tab.bindSelectHandler(() => {
        this.draw();
        this.onChange?.();
      });
  }

  /** Destroys the lines of questions that this form doesn't ask, too. */
  override onDestroy(): void {
    for (const { node } of Object.values(this.lines)) if (!node.parentNode) node.destroy();
  }

  set questions(questions: readonly FormQuestion[]) {
    this.children = questions.map((question) => this.lines[question]);
  }

  /** Number of loot modes to choose from: the first ones of `lootModes`. */
  set lootModeCount(count: number) {
    this.fpTab.tabs = lootModes.slice(0, count).map(({ text }, mode) => text + (lootModeNotes[mode] ?? ''));
    arrangeInColumns(this.fpTab, count > 3 ? 2 : 3);
  }

  /** Power that the dungeon requires if the leader wants that. */
  set power(power: number) {
    this.dungeonPower = power;
    this.draw();
  }

  get isSolo(): boolean {
    return this.fpTab.selectIndex === AllocationType.Solo;
  }

  get settings(): RoomSettings {
    const join = this.joinTypeTab.selectIndex;
    return {
      zhanli: Number(this.requiresPower),
      allocationType: this.fpTab.selectIndex,
      join,
      teamMode: this.modeTab.selectIndex,
      ...(this.hasPassword && { pwd: this.editPwd.text }),
    };
  }

  /**
   * Restores earlier settings. If these don't say whether power is required, it is required wherever the dungeon has a
   * value for it.
   */
  set settings(wish: RoomSettings) {
    const { zhanli = Number(this.dungeonPower > 0), allocationType = 0, join = 0, teamMode = 0, pwd = '' } = wish;
    this.requiresPower = zhanli > 0;
    this.fpTab.selectIndexWithoutNotify(allocationType);
    this.joinTypeTab.selectIndexWithoutNotify(join);
    this.modeTab.selectIndexWithoutNotify(teamMode);
    this.editPwd.text = this.hasPassword ? pwd : '';
    this.draw();
  }

  /** Whether the form can be sent. If not, a message tells the player what is missing. */
  validate(): boolean {
    if (!this.hasPassword || this.editPwd.text) return true;
    this.editPwd.markInvalid();
    MsgManager.showText('Enter 4-digit password');
    return false;
  }

  /** Number of victories that are still missing to unlock the leader mode; 0: it is unlocked. */
  set missingVictories(count: number) {
    const { Default, Team } = FubenTeamType;
    this.modeTab.setTabBtnLabel(Team, count > 0 ? `Clear ${count} times` : teamModes[Team]!.text);
    this.txtMissing.visible = count > 0;
    this.txtMissing.text = `${count} more ${count === 1 ? 'clear' : 'clears'} unlock${count === 1 ? 's' : ''} Leader mode`;
    this.modeTab.setToggleEnbale(Team, count <= 0, () => MsgManager.showErrorText('(Unlocked after 5 dungeon clears)'));
    if (count > 0) this.modeTab.selectIndexWithoutNotify(Default);
    this.draw();
  }

  private get hasPassword(): boolean {
    return !this.isSolo && this.joinTypeTab.selectIndex === JOIN_BY_PASSWORD;
  }

  private draw(): void {
    const { isSolo } = this;
    if (isSolo) this.modeTab.selectIndexWithoutNotify(FubenTeamType.Default);
    Object.assign(this.txtPower, requiredPowerLabel(this.requiresPower, this.dungeonPower));
    if (this.requiresPower && !hasPower(this.dungeonPower))
      this.txtPower.text += ` · you have ${withCommas(ownPower())}`;
    this.txtLoot.text = lootModes[this.fpTab.selectIndex]?.effect ?? '';
    this.lines.join.visible = this.lines.modes.visible = !isSolo;
    this.editPwd.visible = this.hasPassword;
    // Hides the option to go alone in leader mode, which needs other players.
    this.fpTab.setTabShowOrHide(AllocationType.Solo, this.modeTab.selectIndex !== FubenTeamType.Team);
  }
}
