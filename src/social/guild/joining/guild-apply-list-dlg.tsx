/*
 * Shows the applicants to the guild, lets a leader or officer answer one or all of them, and edits
 * the conditions for joining. Applicants come from the copy in GuildManager or from the message
 * S2C_250, and both go through showApplicants, which keeps them in `datas` for later answers.
 * Conditions take a separate path: the tabs and the switch send them through saveJoinConditions,
 * and showJoinConditions draws both controls from the guild's record after the reply. Until then,
 * `sentTerms` holds what was sent, so that quick changes build on each other.
 */
import { EventCenter } from '../../../core/events/event-center';
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest, unboundSender } from '../../../net/send-request';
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
import { animateRemovedRows } from '../../../ui/widgets/animate-removed-rows';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import { List } from '../../../ui/widgets/list';
import { Tab } from '../../../ui/widgets/tab';
import { type Applicant, GuildJob, GuildManager } from '../guild-manager';
import { ApplicantRow, type ApplicantRowData, applicantRowData } from './applicant-row';

/** Answers to applicants, as the server numbers them. */
const Answer = { Approve: 0, Reject: 1 } as const;
/** Pixels that a row slides while it fades. */
const ROW_SLIDE_DISTANCE = 160;

/** Dialog with the applicants to the guild, and the conditions for joining. */
export class GuildApplyListDlg extends BaseDialog {
  /**
   * The applicants shown last. Answers take their ids from here, so showApplicants sets it
   * together with the rows.
   */
  private datas: readonly Applicant[] = [];
  /** Conditions that were sent, but not confirmed yet. */
  private sentTerms?: { auto: number; limitLv: number };
  /**
   * The constant is a list with commas. The same array gives the tabs their texts and turns a
   * tab's index back into a level: with '1,10,20', index 1 means level 10.
   */
  private readonly joinList = GuildManager.getGuildConst('joinLevel').split(',');
  private readonly levels = make(Tab, { name: 'levels', isDense: true, look: 'inner', tabs: this.joinList });
  private readonly txtLevel = make(Label, { name: 'txtLevel', color: textColor.vellum.link });
  private readonly auto = make(Switch, { name: 'togAuto', onChange: (on) => this.setAutoApprove(on) });
  private readonly list = new List<ApplicantRow, ApplicantRowData>({
    name: 'applicants',
    gap: 10,
    makeRow: () => make(ApplicantRow, { onAnswer: (...answer) => this.answerApplicant(...answer) }),
  });
  /**
   * Takes the place of the list when that is empty; showApplicants shows one of the two.
   */
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="noRequests" text="Nobody has applied" />,
  });

  private readonly answers = [
    this.makeAnswerAllButton('btnRejectAll', 'Reject all', false),
    this.makeAnswerAllButton('btnApproveAll', 'Approve All', true),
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
      {this.emptyState}
      <Foot>{this.answers}</Foot>
    </DialogFrame>
  );

  override onLoad(): void {
    super.onLoad();
    // The handler just sends the level and returns false. Which tab is selected is set by
    // showJoinConditions, from the guild's record.
    this.levels.bindBeforeSelectHandler((index) => {
      this.setLevel(this.joinList[index]!);
      return false;
    });
    // The requests C2S_250 in refresh and answerAll have no callback that draws, so their result
    // gets on screen through this handler.
    this.on.handleMessage(MsgId.S2C_250, ({ list }) => this.showApplicants(list));
    drawnBy(this, () => this.showJoinConditions(), { on: [EventType.FAMILY_INFO] });
    // Closes the dialog when the player isn't an officer any more, as he can't answer applications then.
    drawnBy(this, () => this.closeUnlessOfficer(), { attributes: [NET_ATT.net_guild_job] });
  }

  /**
   * Shows the applicants known so far at once, then asks the server for the current ones.
   */
  override refresh(): void {
    this.showJoinConditions();
    this.showApplicants(GuildManager.getInstance().guildApplyList);
    queryServer(this, MsgId.C2S_250);
  }

  private closeUnlessOfficer(): void {
    const job = GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job);
    if (job !== GuildJob.Leader && job !== GuildJob.Officer) this.close();
  }

  /** Shows the applicants. `aside`: pixels by which removed rows slide to the side. */
  private showApplicants(applicants: readonly Applicant[], aside = 0): void {
    this.datas = applicants;
    this.list.visible = applicants.length > 0;
    this.emptyState.visible = !applicants.length;
    for (const button of this.answers) button.active = applicants.length > 0;
    // Rows are matched by the applicant's id, so that a removed row is told apart from those that
    // merely move up.
    animateRemovedRows(this.list, applicants.map(applicantRowData), ({ record }) => record.id, aside);
  }

  private answerApplicant(button: Component, id: string, isWelcome: boolean): void {
    // The field `id` carries the answer, not an applicant; the applicants' ids go in `strs`, here
    // just one.
    sendRequest(button, MsgId.C2S_251, { id: isWelcome ? Answer.Approve : Answer.Reject, strs: [id] }, () => {
      // Filters the list as it is when the reply comes, so applicants who arrived in the meantime
      // stay.
      const left = this.datas.filter((one) => one.id !== id);
      // Approved rows slide by 160 and rejected ones by -160, so the two answers leave in opposite
      // directions.
      this.showApplicants(left, isWelcome ? ROW_SLIDE_DISTANCE : -ROW_SLIDE_DISTANCE);
      if (isWelcome) return;
      // Reached after a rejection only. The red dot goes off with the last applicant and stays on
      // while others wait.
      const isShow = left.length > 0;
      EventCenter.instance.emit(EventType.RED_POINT_CHANGE, { id: RedPointId.guildApply, isShow });
    });
  }

  /**
   * Creates a button that answers all applicants. Even without any, the server is asked, as somebody may have applied
   * since.
   */
  private makeAnswerAllButton(name: string, text: string, isWelcome: boolean): Button {
    // The type is written out because the callbacks refer to the constant inside its own
    // initializer, where TypeScript can't infer it.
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

  /**
   * Sends one answer for all ids in `datas`. Unlike answerApplicant, it removes no rows itself but
   * asks for the list again, so the rows change when S2C_250 arrives.
   */
  private answerAll(button: Button, isWelcome: boolean): void {
    const strs = this.datas.map(({ id }) => id);
    const id = isWelcome ? Answer.Approve : Answer.Reject;
    if (!strs.length) MsgManager.showText('Nobody has applied');
    sendRequest(button, MsgId.C2S_251, { id, strs }, () => queryServer(this, MsgId.C2S_250));
  }

  private showJoinConditions(): void {
    const { auto, limitLv = 1 } = GuildManager.getGuildInfo();
    // The level becomes a string because `joinList` holds strings. A level that isn't among them
    // gives index -1.
    this.levels.selectIndexWithoutNotify(this.joinList.indexOf(`${limitLv}`));
    this.txtLevel.text = `Lv ${limitLv} or more`;
    // The server's value is inverted: 0 means that applicants are approved automatically, anything
    // else that they aren't.
    this.auto.on = auto === 0;
  }

  /** Conditions of the guild's record, or the last ones that were sent. */
  private get joinConditions(): { auto: number; limitLv: number } {
    const { auto = 1, limitLv = 1 } = GuildManager.getGuildInfo();
    // Unconfirmed conditions win over the record. If the record has auto 1 and level 1, and the
    // player picks level 10 and then turns the switch on before the reply, the second request has
    // auto 0 and level 10. From the record alone it would reset the level to 1.
    return this.sentTerms ?? { auto, limitLv };
  }

  private setLevel(level: string): void {
    // A request always carries both conditions, so the one that wasn't touched is filled in from
    // joinConditions.
    this.saveJoinConditions(this.joinConditions.auto, Number(level));
  }

  private setAutoApprove(isOn: boolean): void {
    this.saveJoinConditions(isOn ? 0 : 1, this.joinConditions.limitLv);
  }

  /**
   * Sends new conditions. They are stored even if the dialog has closed. If the server refuses them, the old ones are
   * shown again.
   */
  private saveJoinConditions(auto: number, limitLv: number): void {
    const terms = { auto, limitLv };
    this.sentTerms = terms;
    const show = () => {
      // Compares the objects themselves: the reply to an earlier request mustn't clear conditions
      // that were sent after it.
      if (this.sentTerms === terms) this.sentTerms = undefined;
      // The reply can come after the dialog is gone, and then there is nothing to draw on.
      if (this.isValid) this.showJoinConditions();
    };
    // The record has to be updated before `show`, which draws from it.
    const done = () => {
      GuildManager.reSetGuildInfoByKey('auto', auto);
      GuildManager.reSetGuildInfoByKey('limitLv', limitLv);
      show();
    };
    // The request isn't bound to a button or to this dialog, so `done` still updates the record
    // after closing. The other two callbacks leave the record alone and just draw it again.
    sendRequest(unboundSender, MsgId.C2S_249, { it1: auto, it2: limitLv }, done, show, show);
  }
}
