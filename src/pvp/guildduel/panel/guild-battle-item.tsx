/*
 * Shows the guild duel in its current phase and starts the actions that belong to it. `setData`
 * puts the server's activity into the shared `duel` object; `draw` reads it from there and lets
 * `panelFor` turn it into a description, from which texts, clock and buttons are set. The main
 * button's tap is resolved by the name of the deed kept from that description. The result of the
 * last duel is tried on enabling, after new data and whenever a dialog closes, because the panel
 * may be covered at first.
 */
import { EventType } from '../../../core/events/event-type';
import { GlobalData } from '../../../core/record/global-data';
import { NET_ATT } from '../../../core/record/net-att';
import { SetManager } from '../../../core/set-manager';
import { TimeDisplay } from '../../../core/time/time-display';
import { UserConfigConst } from '../../../core/user-config-const';
import { make } from '../../../engine/make';
import { isWithin } from '../../../engine/touch/touch';
import { type Answers, MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest } from '../../../net/send-request';
import { duel, GuildBattleStage } from '../../../social/guild/duel';
import { GuildManager } from '../../../social/guild/guild-manager';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Foot, RulesButton } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { CrestStage } from '../crest-stage';
import { tierTable } from '../tables';
import { DateStrip } from './date-strip';
import { type DuelPanel, type PanelAction, panelFor, type Requirement } from './panel';

export { GuildBattleStage };

const { good, bad, muted, link } = textColor.vellum;
const { showDlgById: open } = LayerManager;
/** Values of `it` in a sign-up: for the guild, or for a single member. */
const GUILD_SIGN_UP_TYPE = 0;
const MEMBER_SIGN_UP_TYPE = 1;
/**
 * Same request as the log dialog's tabs send, here for the log that its first tab names.
 */
const OWN_LOG_TYPE = 0;
/** Negative margin in pixels that moves the buttons closer to the card above them. */
const BUTTONS_MARGIN = -22;

/**
 * Text that isn't a number becomes NaN, and a comparison such as `has >= wants` is then false.
 */
const duelConstant = (key: string) => Number(GuildManager.getGuildBattleConst(key));

const RequirementRow = ({ need: { text, has, wants } }: { need: Requirement }) => {
  // Reaching the wanted number is enough: 20 of 20 gets the tick, 19 of 20 doesn't.
  const isMet = has >= wants;
  return (
    <Row gap={10} style={{ height: 38 }}>
      <Icon icon={isMet ? 'done' : 'refused'} size={32} />
      <Row grow={1}>
        <Label color={muted} text={text} />
      </Row>
      <Label look="heavy" color={isMet ? good : bad} text={`${has}`} />
      <Label look="heavy" color={muted} text={`/ ${wants}`} />
    </Row>
  );
};

/**
 * Panel of the guild duel among the guild's events: the guild's tier, the days, and the action for the current phase.
 */
export class GuildBattleItem extends BaseDialog {
  /**
   * Deed of the panel drawn last. It is undefined until the first `draw`, and a tap then sends
   * nothing.
   */
  private panelAction?: PanelAction;
  private readonly stage = make(CrestStage, {
    left: [
      <EdgeButton name="button_rank" icon="ranking" text="Rank" onTap={() => this.openRank()} />,
      <EdgeButton name="button_rizhi" icon="notice" text="Log" onTap={() => this.openLog()} />,
      <EdgeButton name="button_server" icon="map" text="Server" onTap={() => this.openServerList()} />,
    ],
    right: [
      <EdgeButton name="button_award" icon="gifts" text="Reward" onTap={() => this.openRewards()} />,
      <EdgeButton name="button_baoku" icon="chestClosed" text="Treasure" onTap={() => this.openVault()}>
        <RedPointComp redPointIdList={[RedPointId.guildpk_baoku]} />
      </EdgeButton>,
      <Box name="button_help" style={{ alignSelf: 'center', width: 60, height: 60 }}>
        <RulesButton side={{ right: 0, top: 0 }} onTap={() => this.onRuleBtnEvent('guild_pk')} />
      </Box>,
    ],
  });
  private readonly dateStrip = new DateStrip();
  private readonly txtTitle = make(Label, { name: 'title', look: 'heading' });
  private readonly txtWords = make(Label, {
    name: 'words',
    look: 'caption',
    color: muted,
    wrap: true,
    align: 'center',
  });
  private readonly needs = make(Column, {});
  private readonly clock = make(TimerComp, { name: 'time', look: 'heading', color: link });
  private readonly tally = make(Row, { gap: 8 });
  private readonly btnFormation = make(Button, {
    name: 'button_buzhen',
    text: 'Formation',
    grow: 1,
    children: <RedPointComp redPointIdList={[RedPointId.guildpk_buzhen]} />,
    onTap: (button: Button) => this.openFormation(button),
  });
  /**
   * `draw` shows or hides this button according to the panel's `hasGuildFormation`.
   */
  private readonly btnGuildFormation = make(Button, {
    name: 'button_guild_buzhen',
    text: 'Guild Formation',
    grow: 1,
    children: <RedPointComp redPointIdList={[RedPointId.guildpk_leader_buzhen]} />,
    onTap: (button: Button) =>
      sendRequest(button, MsgId.C2S_1105, {}, (teams) => open(DialogName.GuildBuZhenDlg, teams)),
  });
  /**
   * Has no name or text yet: `draw` sets both, as they change with the phase.
   */
  private readonly btnDeed = make(Button, {
    look: 'primary',
    grow: 1,
    children: <RedPointComp redPointIdList={[RedPointId.guildpk_sign]} />,
    onTap: (button: Button) => this.runPanelAction(button),
  });

  view = () => {
    this.style = { position: 'relative', flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 14 };
    return [
      this.stage,
      this.dateStrip,
      <Column skin="row" gap={8} style={{ paddingHorizontal: 18, paddingTop: 14, paddingBottom: 18 }}>
        <Column align="center">{this.txtTitle}</Column>
        {[this.txtWords, this.needs]}
        <Row gap={10} style={{ height: 44 }}>
          <Icon icon="time" size={40} />
          <Row grow={1}>{this.clock}</Row>
          {this.tally}
        </Row>
      </Column>,
      <Column style={{ marginTop: BUTTONS_MARGIN }}>
        <Foot
          line={
            <Row gap={24} style={{ marginHorizontal: 8 }}>
              {[this.btnFormation, this.btnGuildFormation]}
            </Row>
          }
        >
          {this.btnDeed}
        </Foot>
      </Column>,
    ];
  };

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_1101, (activity) => this.setData(activity));
    // Redraws from the stored activity, because the content of this message isn't used.
    this.on.handleMessage(MsgId.S2C_1102, () => this.draw());
    // The closed dialog may have been the one that covered the panel, so the result gets another
    // try.
    this.on.addEvent(EventType.CLOSE_DIALOG, () => this.showLastResult());
    // Requests the characters of the player's account, which the formation and the ranking need.
    if (!GlobalData.playerData.roleInfo.length) sendRequest(this, MsgId.C2S_279, { str: GlobalData.selfId });
  }

  override onEnable(): void {
    this.showLastResult();
  }

  /**
   * The activity must be stored first, since `draw` and `showLastResult` read it from `duel`. The
   * dates come in an answer of their own, and the strip fills itself from that without another
   * `draw`.
   */
  setData(activity: Answers[1101]): void {
    duel.activity = activity;
    queryServer(this, MsgId.C2S_1120, {}, (dates) => {
      this.dateStrip.dates = dates;
    });
    this.draw();
    this.showLastResult();
  }

  private draw(): void {
    const { activity } = duel;
    // Message 1102 can lead here before any activity is known, and then there is nothing to draw.
    if (!activity) return;
    // Gathers the player's job, the guild's level and the required numbers here, so that
    // `panelFor` gets them as plain values.
    const panel = panelFor(activity, {
      job: GlobalData.playerData.getNetNumber(NET_ATT.net_guild_job),
      lv: GuildManager.getGuildInfo().lv ?? 0,
      wants: {
        lv: duelConstant('guildBattleLv'),
        active: duelConstant('guildBattlePlayers'),
        signed: duelConstant('guildJoinCount'),
      },
    });
    this.stage.show(activity.guildRank, `${activity.guildRankScore} points`);
    this.drawState(panel);
    this.btnGuildFormation.visible = panel.hasGuildFormation;
    // Has to change together with the button below: a tap goes by this deed, not by the button's
    // own name.
    this.panelAction = panel.deed;
    const { name, text, isOpen = false } = panel.deed;
    // A deed that doesn't say `isOpen` leaves the button inactive.
    Object.assign(this.btnDeed, { name, text, active: isOpen });
    // Set anew at each draw because it holds the words of this panel; a panel without words shows
    // the deed's text instead.
    this.btnDeed.onRefuse = () => MsgManager.showText(panel.words ?? text);
    if (panel.isSigned) GuildManager.getInstance().isCheckPlayerTeams();
  }

  /**
   * Takes the description apart. Missing title, words and needs become empty, and the two labels
   * are hidden when empty, so nothing of the phase before remains visible.
   */
  private drawState({ title = '', words = '', needs = [], clock: [what, seconds], signed, stars }: DuelPanel): void {
    this.txtTitle.text = title;
    this.txtTitle.visible = !!title;
    this.txtWords.text = words;
    this.txtWords.visible = !!words;
    this.needs.replaceChildren(needs.map((need) => <RequirementRow need={need} />));
    this.clock.init(`${what} {0}`, `${what} 00:00:00`, TimeDisplay.DISPLAY_D_OR_H);
    // The panel counts in seconds and the timer in milliseconds: 90 becomes 90000.
    this.clock.startTimer(seconds * 1000);
    // Compares with undefined instead of testing for a truthy value, so that 0 registered players
    // or 0 stars are still shown.
    this.tally.replaceChildren([
      signed !== undefined && [
        <Icon icon="friends" size={36} />,
        <Label color={muted} text={`Registered: ${signed} ${signed === 1 ? 'player' : 'players'}`} />,
      ],
      stars !== undefined && [<Icon icon="levelUp" size={40} />, <Label look="step" text={`${stars}`} />],
    ]);
  }

  /** Whether nothing covers the panel, such as a fight. */
  private get isPanelUncovered(): boolean {
    // Without a layer manager or a top dialog the answer is false. Otherwise the panel has to lie
    // inside the top dialog's node, which fails as soon as another dialog opens above it.
    const { topDialog } = LayerManager.instance ?? {};
    return this.node.isShown && !!topDialog && isWithin(this.node, topDialog.node);
  }

  /** Shows the result of the last duel once, during the truce. */
  private showLastResult(): void {
    // Also stops here while no activity is known, since undefined isn't the truce.
    if (duel.activity?.activityPhase !== GuildBattleStage.truce) return;
    // This method only reads the list and doesn't add the player's id. Until the id is in it, each
    // call with the panel uncovered asks the server again. Ids are compared as strings.
    const seen = SetManager.getConfigVal(UserConfigConst.guildPKResult) ?? [];
    if (seen.includes(`${GlobalData.selfId}`) || !this.isPanelUncovered) return;
    sendRequest(this, MsgId.C2S_1122, {}, (result) => {
      // An answer without a server id counts as no result, and no dialog opens.
      if (result.serverId) open(DialogName.GuildPKResultDlg, result);
    });
  }

  private runPanelAction(button: Button): void {
    // A missing deed or one with another name sends nothing. The sign-ups have no callback,
    // because messages 1101 and 1102 redraw the panel; joining the battle opens its dialog with
    // the answer.
    switch (this.panelAction?.name) {
      case 'button_guild_signup':
        sendRequest(button, MsgId.C2S_1102, { it: GUILD_SIGN_UP_TYPE });
        break;
      case 'button_signup':
        sendRequest(button, MsgId.C2S_1102, { it: MEMBER_SIGN_UP_TYPE });
        break;
      case 'button_joinBattle':
        sendRequest(button, MsgId.C2S_1108, {}, (msg) =>
          open(DialogName.GuildDuiJueDlg, { msg, guildStar: duel.activity?.guildStar }),
        );
    }
  }

  private openFormation(button: Button): void {
    // The phase is read when the answer arrives, not at the tap, so it belongs to the latest
    // activity.
    const show = (msg: Answers[1103]) =>
      open(DialogName.GuildPlayerBuZhenDlg, { msg, phase: duel.activity?.activityPhase });
    sendRequest(button, MsgId.C2S_1103, { str: GlobalData.selfId }, show);
  }

  private openRank(): void {
    sendRequest(this, MsgId.C2S_1114, {}, (ranking) => open(DialogName.GuildPKRankDlg, ranking));
  }

  private openLog(): void {
    sendRequest(this, MsgId.C2S_1111, { it: OWN_LOG_TYPE }, (log) => open(DialogName.GuildBattleRiZhiDlg, log));
  }

  private openServerList(): void {
    sendRequest(this, MsgId.C2S_1121, {}, (servers) => open(DialogName.GuildPKServerDlg, servers));
  }

  private openRewards(): void {
    // Needs no request, as the rank is part of the activity; without an activity the dialog gets
    // undefined.
    open(DialogName.GuildPKRewardDlg, duel.activity?.guildRank);
  }

  private openVault(): void {
    // Looked up before the request is sent, with rank 0 if no activity is known, so the dialog
    // gets the tier as it was at the tap.
    const guild = tierTable.get(duel.activity?.guildRank ?? 0);
    sendRequest(this, MsgId.C2S_1116, {}, (msg) => open(DialogName.GuildPKBaokuDlg, { msg, guild }));
  }
}
