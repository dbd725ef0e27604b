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
import { powerTerm } from './power-term';

/** What a new room asks of those who join, and how it goes. */
export type RoomWish = Omit<RequestBody<302>, 'mapId'>;

/** What a kind of room lets its leader choose, in this order. `modes`: how the party goes. */
type Question = 'power' | 'loot' | 'join' | 'modes';

const CAPTION = 154;
const PASSWORD = 2;
/** Of the password. */
const DIGITS = 4;
const joins = ['No approval', 'Approval', 'Password'];
/** Whoever goes alone pays the double. */
const notes: Partial<Record<number, string>> = { [AllocationType.Solo]: ' (Ticket cost +)' };
const { muted } = textColor.vellum;

/** What a form asks, and beside it what can be chosen. */
export const FormLine = ({ text, children }: { text: string; children: Child }) => (
  <Row align="flex-start">
    <Row style={{ width: CAPTION, height: 64 }}>
      <Label color={muted} text={text} />
    </Row>
    <Column grow={1} gap={10}>
      {children}
    </Column>
  </Row>
);

/** So many stand side by side, the others below them. */
function arrange(tab: Tab, columns: number): void {
  const rows = Math.ceil(tab.getLen() / columns);
  if (rows > 1) tab.style = { height: 'auto', flexWrap: 'wrap', paddingVertical: 6 };
  for (let i = 0; i < tab.getLen(); i++) tab.getBtnNode(i)!.style = { minWidth: `${Math.floor(100 / columns) - 4}%` };
}

const choices = (name: string) => make(Tab, { name, look: 'inner', isDense: true });

/** The questions that are asked whenever somebody opens a room. Other rows of a kind stand above or below it. */
export class RoomForm extends Column {
  /** Something was chosen. */
  onChange?: () => void;
  private asksPower = false;
  private most = 0;
  private readonly txtPower = make(Label, { name: 'txtPower', look: 'heavy' });
  private readonly fpTab = choices('fpTab');
  private readonly joinTypeTab = choices('joinTypeTab');
  private readonly modeTab = choices('modeTab');
  private readonly txtMissing = make(Label, {
    look: 'small',
    color: muted,
    visible: false,
  });
  private readonly txtSolo = make(Label, { look: 'small', color: muted, visible: false });
  private readonly editPwd = make(Input, {
    name: 'editPwd',
    placeholder: '4-digit password',
    maxLength: DIGITS,
    digitsOnly: true,
  });
  private readonly flip = () => {
    this.asksPower = !this.asksPower;
    this.draw();
  };
  private readonly lines = {
    power: (
      <FormLine text="CP req:">
        <Row gap={10} style={{ height: 64 }}>
          <StepButton name="btnReduce" sign="minus" onTap={this.flip} />
          <Row grow={1} skin="sunk" justify="center" style={{ height: 60 }}>
            {this.txtPower}
          </Row>
          <StepButton name="btnAdd" sign="plus" onTap={this.flip} />
        </Row>
      </FormLine>
    ),
    loot: (
      <FormLine text="Loot mode:">
        {this.fpTab}
        {this.txtSolo}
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
    this.joinTypeTab.tabs = joins;
    this.modeTab.tabs = teamModes.map(({ text }) => text);
    arrange(this.joinTypeTab, 3);
    arrange(this.modeTab, 2);
    for (const tab of [this.fpTab, this.joinTypeTab, this.modeTab])
      tab.bindSelectHandler(() => {
        this.draw();
        this.onChange?.();
      });
  }

  /** What this kind doesn't ask goes too. */
  override onDestroy(): void {
    for (const { node } of Object.values(this.lines)) if (!node.parentNode) node.destroy();
  }

  set questions(questions: readonly Question[]) {
    this.children = questions.map((question) => this.lines[question]);
  }

  /** The first so many ways of sharing loot. */
  set loots(count: number) {
    this.fpTab.tabs = lootModes.slice(0, count).map(({ text }, mode) => text + (notes[mode] ?? ''));
    arrange(this.fpTab, count > 3 ? 2 : 3);
  }

  /** How many tickets a party pays, and who goes alone with partners. */
  set tickets([party, solo]: readonly [party: number, solo: number]) {
    this.txtSolo.visible = solo > party;
    this.txtSolo.text = `Solo costs ${solo} tickets instead of ${party}`;
  }

  /** The power that is asked for, if any is. */
  set power(power: number) {
    this.most = power;
    this.draw();
  }

  get isSolo(): boolean {
    return this.fpTab.selectIndex === AllocationType.Solo;
  }

  get wish(): RoomWish {
    const join = this.joinTypeTab.selectIndex;
    return {
      zhanli: Number(this.asksPower),
      allocationType: this.fpTab.selectIndex,
      join,
      teamMode: this.modeTab.selectIndex,
      ...(this.hasPassword && { pwd: this.editPwd.text }),
    };
  }

  /** As somebody has left the form before. Without a wish about power the place decides. */
  set wish(wish: RoomWish) {
    const { zhanli = Number(this.most > 0), allocationType = 0, join = 0, teamMode = 0, pwd = '' } = wish;
    this.asksPower = zhanli > 0;
    this.fpTab.selectIndexWithoutNotify(allocationType);
    this.joinTypeTab.selectIndexWithoutNotify(join);
    this.modeTab.selectIndexWithoutNotify(teamMode);
    this.editPwd.text = this.hasPassword ? pwd : '';
    this.draw();
  }

  /** Whether it can be sent. If not, the player reads what is missing. */
  check(): boolean {
    if (!this.hasPassword || this.editPwd.text) return true;
    this.editPwd.refuse();
    MsgManager.showText('Enter 4-digit password');
    return false;
  }

  /** So many victories are still missing before the leader can be followed; 0: he can. */
  set missing(count: number) {
    const { Default, Team } = FubenTeamType;
    this.modeTab.setTabBtnLabel(Team, count > 0 ? `Clear ${count} times` : teamModes[Team]!.text);
    this.txtMissing.visible = count > 0;
    this.txtMissing.text = `${count} more ${count === 1 ? 'clear' : 'clears'} unlock${count === 1 ? 's' : ''} Leader mode`;
    this.modeTab.setToggleEnbale(Team, count <= 0, () => MsgManager.showErrorText('(Unlocked after 5 dungeon clears)'));
    if (count > 0) this.modeTab.selectIndexWithoutNotify(Default);
    this.draw();
  }

  private get hasPassword(): boolean {
    return !this.isSolo && this.joinTypeTab.selectIndex === PASSWORD;
  }

  private draw(): void {
    const { isSolo } = this;
    if (isSolo) this.modeTab.selectIndexWithoutNotify(FubenTeamType.Default);
    Object.assign(this.txtPower, powerTerm(this.asksPower, this.most));
    this.lines.join.visible = this.lines.modes.visible = !isSolo;
    this.editPwd.visible = this.hasPassword;
    // Whoever goes alone has nobody to follow him.
    this.fpTab.setTabShowOrHide(AllocationType.Solo, this.modeTab.selectIndex !== FubenTeamType.Team);
  }
}
