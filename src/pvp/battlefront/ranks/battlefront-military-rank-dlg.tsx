/*
 * Shows one player's figure on a stage and, below it, cards with the viewer's current, previous
 * and best military rank, all drawn from a single JunXianReq body. That body arrives as the
 * argument of refresh, or as the answer to the request that the timer makes. refresh keeps it for
 * the tap handlers, restarts the timer, fills the stage through showMarshal and rebuilds the
 * cards. News of a rank is asked for separately in onLoad and opens in a dialog of its own.
 */
import { withCommas } from '../../../core/my-utils';
import { TimeDisplay } from '../../../core/time/time-display';
import { make } from '../../../engine/make';
import { Image } from '../../../engine/pictures/image';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { queryServer } from '../../../net/query-server';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { Plaque } from '../../../ui/kit/showcase/plaque';
import { textColor } from '../../../ui/kit/theme';
import { MsgManager } from '../../../ui/messages/msg-manager';
import { personOf } from '../../../ui/model/person-of';
import { UserModelComp } from '../../../ui/model/user-model-comp';
import { TimerComp } from '../../../ui/widgets/timer-comp';
import { titleUrl } from '../../../world/heads/titles';
import { lookOf } from '../../fights/looks';
import { paintMarshalsTent } from '../art/marshals-tent';
import { BattlefrontManager } from '../battlefront-manager';
import { isOfAccord, makeBadge, militaryRank, militaryRankName } from './badge';

type RankInfo = Body<'JunXianReq'>;

/** Distance in pixels from the stage's lower edge to the marshal's feet, and his scale. */
const MARSHAL_FIGURE = { up: 72, scale: 2.5 };
/** Size of the title above the marshal, and its distance from the stage's lower edge, in pixels. */
const TITLE_PICTURE = { width: 200, height: 71, up: 396 };
/** Index of the battleground's tab in the arena dialog. */
const BATTLEFRONT_TAB = 2;
const NO_MARSHAL_TEXT = 'Open slot waiting...';
const { muted } = textColor.vellum;

/** `currRank` of the first player. For all others it is the best share of players that they belong to. */
const FIRST_RANK = '1';
/**
 * The text '1' is a place and is shown unchanged, not as 100%. Anything else is a share rounded to
 * two decimals of a percent: '0.0567' becomes 567 and then "5.67%".
 */
const rankText = (part: string): string => (part === FIRST_RANK ? part : `${Math.round(10_000 * Number(part)) / 100}%`);

interface PastRankProps {
  title: string;
  rank: string;
  caption: string;
  kills: number;
}

/**
 * Card for a rank from the past. An empty rank gets the pale badge from makeBadge.
 * militaryRankName returns an empty string and not undefined when it finds no name, so the
 * fallback to "None" needs `||` rather than `??`.
 */
const PastRank = ({ title, rank, caption, kills }: PastRankProps) => (
  <Row skin="row" gap={12} grow={1} style={{ height: 136, paddingLeft: 12, paddingRight: 10 }}>
    {makeBadge(rank, 92)}
    <Column gap={3} grow={1}>
      <Label look="small" color={muted} text={title} />
      <Label look="heavy" text={militaryRankName(militaryRank(rank)) || 'None'} fit />
      <Label look="small" color={muted} text={caption} fit />
      <Label look="heavy" text={withCommas(kills)} />
    </Column>
  </Row>
);

/** Dialog with the military rank from last week's battles, and the player who has the highest one. */
export class BattlefrontMilitaryRankDlg extends BaseDialog<RankInfo> {
  /**
   * The standing drawn last, kept for the taps on the marshal and on the reward button; undefined
   * until refresh has received one.
   */
  private rankInfo?: RankInfo;
  private readonly userModel = new UserModelComp();
  /** Badge of the marshal's military rank. */
  private readonly jxIcon = make(Box, { style: { position: 'absolute', left: 26, bottom: 54 } });
  /** Title of the marshal. */
  private readonly chengHao = make(Image, {
    name: 'chengHao',
    style: { width: TITLE_PICTURE.width, height: TITLE_PICTURE.height },
  });
  private readonly timecomp = make(TimerComp, { name: 'timecomp', look: 'plate', color: textColor.ink.text });
  private readonly plaque = new Plaque();
  private readonly ranks = make(Column, { gap: 12 });

  view = () => {
    const stage = make(Box, { grow: 1 });
    // The figure's place follows the stage's size, while its scale is constant and is therefore
    // set just once below. On a stage 700 high, y is 700 - 72 = 628.
    stage.onResize = (width, height) => this.userModel.node.position.set(width / 2, height - MARSHAL_FIGURE.up);
    this.userModel.node.scale.set(MARSHAL_FIGURE.scale);
    // The box named `top` has no picture of its own: it covers the middle half of the width and
    // the lower three quarters of the height to take taps on the marshal. It follows the figure in
    // the list and precedes the timer and the reward button. The scenery's colour is chosen here
    // by faction and isn't changed by refresh.
    stage.children = [
      <Scene makeDrawing={paintMarshalsTent(isOfAccord() ? 'azure' : 'ruby')} />,
      this.userModel,
      this.jxIcon,
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: TITLE_PICTURE.up }}>
        {this.chengHao}
      </Row>,
      <Box
        name="top"
        style={{ position: 'absolute', left: '25%', right: '25%', top: '25%', bottom: 0 }}
        onTap={() => this.onShowPlayerRoleInfo()}
      />,
      <Row
        skin="pill"
        gap={6}
        style={{ position: 'absolute', left: 12, top: 12, height: 44, paddingLeft: 8, paddingRight: 16 }}
      >
        <Icon icon="time" size={32} />
        {this.timecomp}
      </Row>,
      <Column style={{ position: 'absolute', right: 12, top: 14 }}>
        <EdgeButton name="rank_reward_btn" icon="gifts" text="Reward" onTap={() => this.showRewards()} />
      </Column>,
    ];
    return (
      <DialogFrame
        title="MR"
        onClose={this.onClickCloseBtn}
        onRules={() => this.onRuleBtnEvent('junxian')}
        pageStyle={{ gap: 14 }}
      >
        <Column grow={1}>
          {stage}
          {this.plaque}
        </Column>
        {this.ranks}
        <Label look="caption" color={muted} align="center" text="Rank resets weekly" />
      </DialogFrame>
    );
  };

  /**
   * Sets up the timer that refresh starts. The two form a cycle: the timer's callback requests a
   * standing, and refresh starts the timer again with the endTime of that standing.
   */
  override onLoad(): void {
    super.onLoad();
    // Ranks change with the week: requests the new ones.
    this.timecomp.init('Duration: {0}', 'Duration: 00:00:00', TimeDisplay.DISPLAY_SPECIAL_1, () =>
      sendRequest(this, MsgId.C2S_1191, {}, (standing) => this.refresh(standing)),
    );
    // The answer is passed on as it is: BattlefrontDlg reads the rank from strValue and chooses
    // its title by intValue. Drawing the standing doesn't wait for this query.
    queryServer(BattlefrontManager.getInstance(), MsgId.C2S_1192, {}, (news) =>
      LayerManager.showDlgById(DialogName.BattlefrontDlg, news),
    );
  }

  /**
   * Without a standing the dialog keeps what it shows. With one, everything that depends on it is
   * set again, so the method can run repeatedly while the dialog is open.
   */
  override refresh(standing?: RankInfo): void {
    if (!standing) return;
    this.rankInfo = standing;
    this.timecomp.startTimer(standing.endTime);
    this.showMarshal(standing);
    const { currJunXian, sqJunXian, maxJunXian, currKillCount, sqKillCount, totalKillCount, currRank } = standing;
    // Replaces the old cards instead of adding to them. The "Go" button is offered only while
    // currJunXian is empty, that is, without a rank this week. A currRank of '0.05' reads "Current
    // Rank: 5%" followed by "from the top", which is left out for '1' because that is a place and
    // not a share.
    this.ranks.replaceChildren([
      <Row skin="rowOwn" gap={18} style={{ height: 150, paddingHorizontal: 20, paddingBottom: 4 }}>
        {makeBadge(currJunXian, 124)}
        <Column gap={4} grow={1}>
          <Label look="small" color={muted} text="Your military rank (MR)" />
          <Label look="step" text={militaryRankName(militaryRank(currJunXian)) || 'No rank yet'} fit />
          <Row gap={6}>
            <Icon icon="fallen" size={30} />
            <Label look="heavy" text={`Weekly Kills: ${currKillCount}`} />
          </Row>
          <Row gap={6}>
            <Icon icon="ranking" size={30} />
            <Label look="heavy" text={`Current Rank: ${rankText(currRank)}`} />
            {currRank !== FIRST_RANK && <Label look="small" color={muted} text="from the top" />}
          </Row>
        </Column>
        {!currJunXian && (
          <Button name="btnValley" size="small" text="Go" style={{ width: 128 }} onTap={() => this.goToValley()} />
        )}
      </Row>,
      <Row gap={12}>
        <PastRank title="MR (last week)" rank={sqJunXian} caption="Last Period Kills:" kills={sqKillCount} />
        <PastRank title="Best MR" rank={maxJunXian} caption="Total Kills:" kills={totalKillCount} />
      </Row>,
    ]);
  }

  /**
   * The figure, title, badge and plaque are reused between calls, so each must also be set when
   * there is no marshal, or the previous one would remain. In that case the figure is hidden and
   * the plaque says that the place is open.
   */
  private showMarshal({ playerInfo }: RankInfo): void {
    const player = playerInfo?.playerMsg;
    // A player can be present and still have no look; then only the figure is hidden, while his
    // name and rank are shown.
    const look = playerInfo && lookOf({ playerInfo });
    this.userModel.visible = !!look;
    if (look) this.userModel.showPlayer(look);
    // An empty id stands for a player without a title as well as for no player; the picture is
    // shown only if titleUrl returns an address.
    const title = titleUrl(player?.chenghaoId ?? '');
    this.chengHao.visible = !!title;
    this.chengHao.src = title;
    this.jxIcon.replaceChildren(player && makeBadge(player.junXianId, 132));
    this.plaque.text = player ? personOf(player).name : NO_MARSHAL_TEXT;
    this.plaque.note = player ? `Top rank: ${militaryRankName(militaryRank(player.junXianId))}` : '';
  }

  /**
   * The chain of optional accesses covers both a standing that hasn't arrived and a standing
   * without a marshal; either way the tap shows a text and sends nothing. Otherwise the role
   * dialog opens once the answer to C2S_1193 is there.
   */
  private onShowPlayerRoleInfo(): void {
    const id = this.rankInfo?.playerInfo?.playerMsg?.id;
    if (!id) MsgManager.showText(NO_MARSHAL_TEXT);
    else
      sendRequest(unboundSender, MsgId.C2S_1193, { str: id }, (msg) =>
        LayerManager.showDlgById(DialogName.GuildRoleDlgUI, { msg, isShowHurt: false }),
      );
  }

  /** Opens the battleground, where a first rank can be won. */
  private goToValley(): void {
    this.close();
    LayerManager.showDlgById(DialogName.ArenaDlg, { tab: BATTLEFRONT_TAB });
  }

  /**
   * Hands over the whole stored standing, which is undefined if no refresh has delivered one yet.
   */
  private showRewards(): void {
    LayerManager.showDlgById(DialogName.BattlefrontRankRewardDlg, this.rankInfo);
  }
}
