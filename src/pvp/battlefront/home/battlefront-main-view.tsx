/*
 * Draws the battleground's home page and switches it between signing up and waiting for opponents,
 * with a button to enter while a call is running. refresh sends C2S_1146, and S2C_1146 leads to
 * draw, which reads the record held by BattlefrontManager, rebuilds the cards and picks the state.
 * showMatchingState changes the buttons, team cards, figures and clock together, so they can't
 * disagree. It begins with stopMatching, which ends the previous clock before another one may
 * start. Other messages and the sign-up event, bound in onLoad, call these two methods directly
 * without a full redraw.
 */
import { EventType } from '../../../core/events/event-type';
import { GameUtils } from '../../../core/game-utils';
import { withCommas } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { type TeamMember, toTeamMember } from '../../../dungeon/team-member';
import type { Component } from '../../../engine/component';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Foot } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { Plaque } from '../../../ui/kit/showcase/plaque';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { runUnlessAfk } from '../../../ui/messages/run-unless-afk';
import { ownLook, UserModelComp } from '../../../ui/model/user-model-comp';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { SumCard } from '../../../ui/widgets/sum-card';
import { paintValley } from '../art/valley';
import { BattlefrontManager } from '../battlefront-manager';
import { currentCall } from '../call/current-call';
import { restoreTeam } from '../sign-up/partners';
import { battlefrontConstant, rankTable } from '../tables';

/** Positions and scales of the figures: the player stands in front of his partners. */
const figureSpots = [
  { aside: 0, up: 96, scale: 2.3 },
  { aside: -186, up: 132, scale: 1.9 },
  { aside: 186, up: 132, scale: 1.9 },
] as const;
const edgeButtonsStyle = { position: 'absolute', gap: 10, top: 14 } as const;
const { muted, link } = textColor.vellum;
/**
 * Value of `match` in the manager's record for which draw shows the waiting state; any other value
 * shows the sign-up button.
 */
const MATCHING_STATE = 1;

const manager = () => BattlefrontManager.getInstance();
/**
 * `open` is called without LayerManager as its receiver, so showDlgById must not depend on `this`
 * of the call.
 */
const { showDlgById: open } = LayerManager;

const SignedUpCharacter = ({ who: { name, level, power, isSelf } }: { who: TeamMember }) => (
  <Column skin={isSelf ? 'rowOwn' : 'row'} align="center" justify="center" gap={3} grow={1} style={{ height: 104 }}>
    <Label look="heavy" text={name} fit />
    <Row gap={8}>
      <Label look="small" color={muted} text={`LV.${level}`} />
      <Icon icon="power" size={24} />
      <Label look="small" color={muted} text={withCommas(power)} />
    </Row>
  </Column>
);

/** Main page of the battleground: military rank, this week's honour, and the sign-up. */
export class BattlefrontMainView extends BaseView {
  /**
   * One figure for each entry of figureSpots, in the same order: index 0 is the player himself,
   * and 1 and 2 take the team members with the same index.
   */
  private readonly figures = figureSpots.map(() => new UserModelComp());
  private readonly plaque = make(Plaque, { text: 'Zeriva Valley' });
  private readonly sumCards = make(Row, { gap: 12 });
  private readonly signUpPlayerPlane = make(Row, { name: 'signUpPlayerPlane', gap: 12, visible: false });
  /** Time for which the player has waited for opponents. */
  private readonly pipeiZhongLabel = make(Label, { name: 'pipeiZhongLabel', look: 'heading', color: link });
  private readonly matching = (
    <Row justify="center" style={{ height: 44 }}>
      {this.pipeiZhongLabel}
    </Row>
  );
  /**
   * Ends the current clock. It starts as an empty function so that stopMatching can call it before
   * any clock has run, and it isn't reset after use, so the function that schedule returns may be
   * called more than once.
   */
  private stopClock = () => {};
  private readonly signUpBtn = make(Button, {
    name: 'signUpBtn',
    text: 'Sign up',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => runUnlessAfk(() => this.signUp(button)),
  });
  private readonly cancelSignUpBtn = make(Button, {
    name: 'cancelSignUpBtn',
    text: 'Cancel',
    grow: 1,
    // The tap itself changes nothing on the page; the handler of S2C_1154 in onLoad brings the
    // sign-up button back.
    onTap: (button: Button) => sendRequest(button, MsgId.C2S_1154, {}),
  });
  /**
   * Its visibility is set in stopMatching, which showMatchingState also goes through, so it can
   * stand beside either of the other two buttons.
   */
  private readonly callBtn = make(Button, {
    name: 'callBtn',
    text: 'Enter BG',
    look: 'primary',
    grow: 1,
    onTap: () => currentCall.show(),
  });

  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    // The figures' positions depend on the stage's size, so they are computed on resize and not
    // here.
    const stage = make(Box, { grow: 1, onResize: (width: number, height: number) => this.placeFigures(width, height) });
    // The order of the children decides what covers what: the scenery comes first, then the
    // partners 1 and 2, then the player 0 in front of them, and the edge buttons last. The shop
    // button is left out if no dialog is registered under its name.
    stage.children = [
      <Scene makeDrawing={paintValley} />,
      ...[1, 2, 0].map((i) => this.figures[i]!),
      <Column style={{ ...edgeButtonsStyle, left: 12 }}>
        <EdgeButton name="militaryRankBtn" icon="honour" text="MR" onTap={() => this.openMilitaryRankDialog()} />
        <EdgeButton name="tankListBtn" icon="ranking" text="Rank" onTap={() => this.openTeamRanking()} />
        <EdgeButton
          name="logBtn"
          icon="notice"
          text="BG Log"
          onTap={() => sendRequest(unboundSender, MsgId.C2S_1152, {})}
        />
      </Column>,
      <Column style={{ ...edgeButtonsStyle, right: 12 }}>
        {dialogs.get(DialogName.BattlefrontShopDlg) && (
          <EdgeButton
            name="honorShopBtn"
            icon="shop"
            text="BG Shop"
            onTap={() => open(DialogName.BattlefrontShopDlg)}
          />
        )}
        <EdgeButton name="taskBtn" icon="calendar" text="BG Task" onTap={() => this.openTaskDialog()}>
          <RedPointComp redPointIdList={[RedPointId.moxi_task_red]} />
        </EdgeButton>
      </Column>,
    ];
    return [
      <Column grow={1}>
        {stage}
        {this.plaque}
      </Column>,
      this.sumCards,
      this.signUpPlayerPlane,
      <Foot line={this.matching}>{[this.signUpBtn, this.cancelSignUpBtn, this.callBtn]}</Foot>,
    ];
  };

  /**
   * S2C_1154 returns the page to signing up and the sign-up event puts it into waiting. S2C_1150
   * and S2C_1158 merely end the clock and check callBtn again, leaving the sign-up and cancel
   * buttons as they are. The last call gives the page a defined state before the first draw.
   */
  override onLoad(): void {
    this.on.handleMessage(MsgId.S2C_1146, () => this.draw());
    this.on.handleMessage(MsgId.S2C_1154, () => this.showMatchingState(false));
    this.on.addEvent(EventType.BATTLEFRONT_SIGN_UP, () => this.showMatchingState(true));
    for (const id of [MsgId.S2C_1150, MsgId.S2C_1158] as const) this.on.handleMessage(id, () => this.stopMatching());
    this.showMatchingState(false);
  }

  /**
   * A record from an earlier visit is drawn at once, and the server's answer then draws it again.
   * Without a record the cards stay empty until S2C_1146 arrives, because draw can't run without
   * one.
   */
  override refresh(): void {
    NetClient.sendMsg(MsgId.C2S_1146);
    // The cells of the first row are joined without a separator; if the row is missing, the note
    // is empty.
    this.plaque.note = (battlefrontConstant('openTimeDes')[0] ?? []).join('');
    if (manager().info) this.draw();
  }

  /**
   * Needs manager().info to be set: refresh checks this before calling, and the handler of
   * S2C_1146 relies on the manager having stored the answer by then.
   */
  private draw(): void {
    const { currJunXian, weekHonor, match } = manager().info!;
    const row = rankTable.get(currJunXian);
    const isFirst = GameUtils.getPlayerZhenYing(GlobalData.playerData.race) === 1;
    const rank = (isFirst ? row?.lianmengName : row?.buluoName) ?? 'No rank yet';
    // With a weekHonor of 120 and a limit of 500 the card reads "120/500"; without a limit in the
    // table nothing follows the slash.
    const most = battlefrontConstant('honorLimit')[0]?.[0] ?? '';
    this.sumCards.replaceChildren([
      <SumCard icon="honour" caption="My Rank:" amount={rank} />,
      <SumCard icon="battleHonour" caption="Weekly Honor Cap:" amount={`${weekHonor}/${most}`} />,
    ]);
    this.showMatchingState(match === MATCHING_STATE);
    // The record can say that the player is waiting while the manager holds no team. The waiting
    // state is then shown first without team cards, and shown again with the partners when
    // restoreTeam calls back.
    if (match === MATCHING_STATE && !manager().battlefrontTeam.length)
      restoreTeam(this, () => this.showMatchingState(true));
  }

  /** Shows either the sign-up button, or that the player waits for opponents with his team. */
  private showMatchingState(isMatching: boolean): void {
    // Comes first because a clock left running would go on writing to the same label. The early
    // return below also relies on it to have cleared the text and updated callBtn.
    this.stopMatching();
    // Roles for which toTeamMember gives nothing are dropped and later ones move up: if the second
    // of three is dropped, the third becomes index 1 and takes that figure.
    const team = manager().battlefrontTeam.flatMap((role) => toTeamMember({ ...role, currSkillIndex: 0 }) ?? []);
    this.signUpBtn.visible = !isMatching;
    this.cancelSignUpBtn.visible = this.matching.visible = isMatching;
    this.signUpPlayerPlane.visible = isMatching && team.length > 0;
    this.signUpPlayerPlane.replaceChildren(team.map((who) => <SignedUpCharacter who={who} />));
    for (const [i, figure] of this.figures.entries()) {
      // Index 0 shows the player's own look in both states, and team[0] is not used for a figure,
      // so partners are expected from index 1 on. A partner without a look, or any partner outside
      // the waiting state, is hidden.
      const look = i ? isMatching && team[i]?.look : ownLook();
      figure.visible = !!look;
      if (look) figure.showPlayer(look);
    }
    // While a call is running, callBtn is already visible and no waiting time is counted.
    if (!isMatching || currentCall.isRunning) return;
    this.pipeiZhongLabel.text = 'Matching...';
    let quarters = 0;
    // Ticks four times a second and counts from zero with each start. After 6 ticks, 6 % 4 gives
    // two dots and 6 / 4 rounds down to 1, so the label reads "Matchmaking..1s".
    this.stopClock = this.schedule(() => {
      quarters++;
      this.pipeiZhongLabel.text = `Matchmaking${'.'.repeat(quarters % 4)}${Math.floor(quarters / 4)}s`;
    }, 0.25);
  }

  /**
   * Reads currentCall.isRunning once, so it has to be called again whenever a call begins or ends.
   */
  private stopMatching(): void {
    this.stopClock();
    this.pipeiZhongLabel.text = '';
    this.callBtn.visible = currentCall.isRunning;
  }

  /**
   * Places are measured from the middle and the lower edge: on a stage of 700 by 600 the figure
   * with aside 186 stands at x 536, y 468. Its negative horizontal scale mirrors it, so the two
   * partners are symmetrical.
   */
  private placeFigures(width: number, height: number): void {
    for (const [i, { aside, up, scale }] of figureSpots.entries()) {
      const { node } = this.figures[i]!;
      node.position.set(width / 2 + aside, height - up);
      node.scale.set(aside > 0 ? -scale : scale, scale);
    }
  }

  /**
   * Refuses only on an explicit false; if isOpen is undefined, the request still goes to the
   * server. The sign-up dialog opens from the answer's callback, not from the tap.
   */
  private signUp(button: Component): void {
    if (BattlefrontManager.isOpen === false) {
      MsgManager.showText('Not in open hours');
      return;
    }
    sendRequest(button, MsgId.C2S_1161, {}, () => open(DialogName.BattlefrontSignDlg));
  }

  /**
   * The answer is handed to the dialog as its argument, because that dialog's refresh draws
   * nothing without one. The same holds for the team ranking.
   */
  private openMilitaryRankDialog(): void {
    sendRequest(unboundSender, MsgId.C2S_1191, {}, (rank) => open(DialogName.BattlefrontMilitaryRankDlg, rank));
  }

  private openTeamRanking(): void {
    sendRequest(unboundSender, MsgId.C2S_1153, {}, (ranking) => open(DialogName.BattlefrontRankDlg, ranking));
  }

  /**
   * Here the answer only triggers the opening; its content isn't passed on.
   */
  private openTaskDialog(): void {
    sendRequest(unboundSender, MsgId.C2S_1141, {}, () => open(DialogName.BattlefrontTaskDlg));
  }
}
