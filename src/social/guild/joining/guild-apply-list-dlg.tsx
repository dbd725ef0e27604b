import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { anybody, ask } from '../../../net/ask';
import { look } from '../../../net/look';
import { MsgId } from '../../../net/message-proto';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Switch, SwitchName } from '../../../ui/kit/form';
import { DialogFrame, Foot } from '../../../ui/kit/frame';
import { Label } from '../../../ui/kit/label';
import { EmptyState, Panel } from '../../../ui/kit/panel';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { takeOut } from '../../../ui/widgets/take-out';
import { type Applicant, GuildJob, GuildManager } from '../guild-manager';
import { ApplicantRow, type Waiting, waiting } from './applicant-row';

/** How the server calls its answers to applicants. */
const Answer = { Approve: 0, Reject: 1 } as const;
/** Pixels that a row slides while it fades. */
const ASIDE = 160;

/** Who would like to belong to the guild, and whom it takes. */
export class GuildApplyListDlg extends BaseDialog {
  private datas: readonly Applicant[] = [];
  /** The terms that are on their way. */
  private asked?: { auto: number; limitLv: number };
  private readonly joinList = GuildManager.getGuildConst('joinLevel').split(',');
  private readonly levels = make(Tab, { name: 'levels', isDense: true, look: 'inner', tabs: this.joinList });
  private readonly txtLevel = make(Label, { name: 'txtLevel', color: textColor.vellum.link });
  private readonly auto = make(Switch, { name: 'togAuto', onChange: (on) => this.letIn(on) });
  private readonly list = new List<ApplicantRow, Waiting>({
    name: 'applicants',
    gap: 10,
    makeRow: () => make(ApplicantRow, { onAnswer: (...answer) => this.answer(...answer) }),
  });
  private readonly nobody = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="noRequests" text="Nobody has applied" />,
  });

  private readonly answers = [
    this.makeAnswer('btnRejectAll', 'Reject all', false),
    this.makeAnswer('btnApproveAll', 'Approve All', true),
  ];

  view = () => (
    <DialogFrame title="Guild Applications" onClose={this.onClickCloseBtn} pageStyle={{ gap: 14, paddingTop: 24 }}>
      <Panel style={{ gap: 12 }}>
        <Row justify="space-between">
          <Label look="heavy" text="Join Conditions:" />
          {this.txtLevel}
        </Row>
        {this.levels}
        <Row justify="space-between" style={{ height: 52 }}>
          <SwitchName toggle={this.auto}>
            <Label look="heavy" text="Auto-Approve" />
          </SwitchName>
          {this.auto}
        </Row>
      </Panel>
      {this.list}
      {this.nobody}
      <Foot>{this.answers}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    this.levels.bindBeforeSelectHandler((index) => {
      this.setLevel(this.joinList[index]!);
      return false;
    });
    this.on.hear(MsgId.S2C_250, ({ list }) => this.fill(list));
    drawnBy(this, () => this.showTerms(), { on: [EventType.FAMILY_INFO] });
    // Whoever is no officer any more has nothing to decide.
    drawnBy(this, () => this.leaveToOthers(), { attributes: [NET_ATT.net_guild_job] });
  }

  override refresh(): void {
    this.showTerms();
    this.fill(GuildManager.getInstance().guildApplyList);
    look(this, MsgId.C2S_250);
  }

  private leaveToOthers(): void {
    const job = GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job);
    if (job !== GuildJob.Leader && job !== GuildJob.Officer) this.close();
  }

  // Who applies

  /** `aside`: where somebody goes who isn't there any more. */
  private fill(applicants: readonly Applicant[], aside = 0): void {
    this.datas = applicants;
    this.list.visible = applicants.length > 0;
    this.nobody.visible = !applicants.length;
    for (const button of this.answers) button.active = applicants.length > 0;
    takeOut(this.list, applicants.map(waiting), ({ record }) => record.id, aside);
  }

  private answer(button: Component, id: string, isWelcome: boolean): void {
    ask(button, MsgId.C2S_251, { id: isWelcome ? Answer.Approve : Answer.Reject, strs: [id] }, () => {
      const left = this.datas.filter((one) => one.id !== id);
      this.fill(left, isWelcome ? ASIDE : -ASIDE);
      if (isWelcome) return;
      const isShow = left.length > 0;
      EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildApply, isShow });
    });
  }

  /** Disabled it asks all the same: somebody may have come meanwhile. */
  private makeAnswer(name: string, text: string, isWelcome: boolean): Button {
    const button: Button = make(Button, {
      name,
      text,
      look: isWelcome ? 'primary' : 'secondary',
      grow: isWelcome ? 1.4 : 1,
      onTap: () => this.answerAll(button, isWelcome),
      onRefuse: () => this.answerAll(button, isWelcome),
    });
    return button;
  }

  private answerAll(button: Button, isWelcome: boolean): void {
    const strs = this.datas.map(({ id }) => id);
    const id = isWelcome ? Answer.Approve : Answer.Reject;
    if (!strs.length) MsgManager.showText('Nobody has applied');
    ask(button, MsgId.C2S_251, { id, strs }, () => look(this, MsgId.C2S_250));
  }

  // On which terms

  private showTerms(): void {
    const { auto, limitLv = 1 } = GuildManager.getGuildInfo();
    this.levels.selectIndexWithoutNotify(this.joinList.indexOf(`${limitLv}`));
    this.txtLevel.text = `Lv ${limitLv} or more`;
    this.auto.on = auto === 0;
  }

  /** As the record has them, or as they were asked for last. */
  private get terms(): { auto: number; limitLv: number } {
    const { auto = 1, limitLv = 1 } = GuildManager.getGuildInfo();
    return this.asked ?? { auto, limitLv };
  }

  private setLevel(level: string): void {
    this.setTerms(this.terms.auto, Number(level));
  }

  private letIn(isOn: boolean): void {
    this.setTerms(isOn ? 0 : 1, this.terms.limitLv);
  }

  /** The record hears of it in any case. What is refused, or lost on the way, is shown as it was before. */
  private setTerms(auto: number, limitLv: number): void {
    const terms = { auto, limitLv };
    this.asked = terms;
    const show = () => {
      if (this.asked === terms) this.asked = undefined;
      if (this.isValid) this.showTerms();
    };
    const done = () => {
      GuildManager.reSetGuildInfoByKey('auto', auto);
      GuildManager.reSetGuildInfoByKey('limitLv', limitLv);
      show();
    };
    ask(anybody, MsgId.C2S_249, { it1: auto, it2: limitLv }, done, show, show);
  }
}
