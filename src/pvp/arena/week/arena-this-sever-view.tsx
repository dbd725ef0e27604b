/*
 * Shows one arena's week and serves both the single and the team arena, with the differences read
 * from the Arena object it is given. The widgets are created once and then updated in place:
 * changes of the status redraw the victories, own row and buttons, and changes of the ranking
 * redraw these and the list. Taps open other dialogs or claim a chest. The view keeps no copy of
 * the arena's data but reads it from the state on each draw.
 */
import { NET_ATT } from '../../../core/record/net-att';
import { ConfigManager } from '../../../core/tables/config-manager';
import { make } from '../../../engine/make';
import { sendRequest, unboundSender } from '../../../net/send-request';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { dialogs } from '../../../ui/dialogs/dialogs';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, fillParent, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Foot } from '../../../ui/kit/frame';
import { EmptyState, Panel } from '../../../ui/kit/panel';
import { PriceTag } from '../../../ui/kit/price-tag';
import { type Ranked, RankRow } from '../../../ui/kit/rank-row';
import { PopManager } from '../../../ui/popups/pop-manager';
import { RedPointComp } from '../../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../../ui/red-dots/red-point-id';
import type { TrackedChest } from '../../../ui/rewards/chest-track';
import { PointsTrack } from '../../../ui/rewards/points-track';
import { sumRewards } from '../../../ui/rewards/reward-entry';
import { drawnBy } from '../../../ui/widgets/drawn-by';
import type { Arena } from '../arenas';
import { weeklyRewardTab } from '../rewards/tables';
import { arenaActionFor } from '../sign-up/arena-action';
import { ownArenaRow } from './ranked-fighters';
import { makeRanking, type Ranking } from './ranking';
import { victoryChests } from './victory-chests';

const cornerStyle = { position: 'absolute', top: 8 } as const;
/**
 * Taken off the class as a plain function, so it runs without LayerManager as its "this".
 */
const { showDlgById: open } = LayerManager;

/**
 * Main page of an arena: ranking of the week, chests for today's victories, and buttons to sign up and to challenge.
 */
export class ArenaThisSeverView extends BaseView {
  private readonly ranking: Ranking;
  private readonly wins = make(PointsTrack, {
    name: 'pro_wins',
    icon: 'arena',
    title: '',
    kind: 'energy',
    greatest: 'other/paihangbang_box02',
    onClaim: (box) => this.claim(box),
  });
  private readonly own = make(RankRow<Ranked>, { name: 'own', own: true, unit: 'honour' });
  private readonly emptyState = make(Column, {
    grow: 1,
    visible: false,
    children: <EmptyState icon="ranking" text="No Rank record" />,
  });
  /**
   * Lies over the whole challenge button and holds the number of attempts left, which drawStatus
   * replaces.
   */
  private readonly attempts = make(Row, { style: fillParent });
  private readonly btnSign = make(Button, {
    name: 'button_sign',
    grow: 1,
    onTap: () => open(DialogName.ArenaSignUpDlg, this.arena.type),
  });
  private readonly btnChallenge = make(Button, {
    name: 'button_challenge',
    text: 'Challenge',
    grow: 1.5,
    onTap: () => this.openChallenge(),
  });
  /**
   * Tells the track of victories whether it's being filled for the first time. It turns false
   * after the first drawStatus and stays so.
   */
  private isFirstDraw = true;

  constructor(private readonly arena: Arena) {
    super();
    // Built here and not in a field initializer because it depends on the constructor's argument.
    // The handlers above may use the arena because they run only on a tap.
    this.ranking = makeRanking(arena.team);
  }

  /**
   * Places the widgets and fills the parts that depend on the arena. The shop button is left out
   * if no shop dialog is registered, and the server button if the arena has no teams.
   */
  view = () => {
    this.style = { flexGrow: 1, flexBasis: 0, flexDirection: 'column', gap: 10 };
    // The arena's dialogs are renamed here because the registry of the same name is needed below
    // for the shop.
    const { dialogs: names, signUpDot, challengeDot, shopTab, team } = this.arena;
    this.btnSign.children = <RedPointComp redPointIdList={[signUpDot]} />;
    this.btnChallenge.children = [this.attempts, <RedPointComp redPointIdList={[challengeDot]} />];
    return [
      <Column>
        {this.ranking.podium}
        <Row style={{ ...cornerStyle, left: 4 }}>
          <EdgeButton name="button_log" icon="notice" text="Log" onTap={() => open(names.log)} />
          {dialogs.get(DialogName.ShopDlg) && (
            <EdgeButton
              name="button_shop"
              icon="shop"
              text="Shop"
              onTap={() => open(DialogName.ShopDlg, { tab: shopTab })}
            />
          )}
        </Row>
        <Row style={{ ...cornerStyle, right: 4 }}>
          {team > 1 && (
            <EdgeButton
              name="button_server"
              icon="gate"
              text="Servers"
              onTap={() => open(DialogName.ShowKFServerDlg, 1)}
            />
          )}
          <EdgeButton
            name="button_award"
            icon="gifts"
            text="Reward"
            onTap={() => open(DialogName.ArenaRankRewardDlg, team > 1 ? weeklyRewardTab(this.arena) : undefined)}
          >
            <RedPointComp redPointIdList={[RedPointId.arenaShengYa]} />
          </EdgeButton>
        </Row>
      </Column>,
      <Panel style={{ paddingTop: 10, paddingBottom: 4 }}>{this.wins}</Panel>,
      this.own,
      this.ranking.list,
      this.emptyState,
      <Foot>
        {this.btnSign}
        {this.btnChallenge}
      </Foot>,
    ];
  };

  override onLoad(): void {
    const { changes, answers, askRanking } = this.arena;
    // The attributes are watched besides the status because the player's own row is rebuilt in
    // drawStatus too.
    drawnBy(this, () => this.drawStatus(), {
      on: [changes.status],
      attributes: [NET_ATT.net_lv, NET_ATT.net_zhanli, NET_ATT.net_junxian_id, NET_ATT.net_touxiangId],
    });
    drawnBy(this, () => this.drawRanking(), { on: [changes.ranking] });
    // Requests the ranking again after a fight, which changes the player's points.
    drawnBy(this, askRanking, { on: [answers.result] });
    // Draws what is already known, without waiting for the first change.
    this.drawStatus();
    // Before the server has answered, the empty list mustn't say that there are no ranks.
    if (this.arena.state().rankListData.length) this.drawRanking();
  }

  /**
   * Redraws everything but the ranking itself. It may run at any time after loading, since it
   * takes all values afresh from the state.
   */
  private drawStatus(): void {
    const state = this.arena.state();
    const { winCount, challengeCount, isBaoMing } = state;
    this.wins.title = winCount === 1 ? '1 Victory' : `${winCount} Victories`;
    this.wins.show(winCount, victoryChests(state), this.isFirstDraw);
    this.isFirstDraw = false;
    this.own.dataSource = ownArenaRow(state);
    this.btnSign.text = isBaoMing === 1 ? 'Signed up' : 'Sign up';
    // At most one of the two buttons is primary, since a player who can fight isn't urged to sign
    // up. If he can do neither, both are secondary.
    const canSignUp = !this.canFight && 'can' in arenaActionFor(this.arena, state.baomingCount);
    this.btnSign.look = canSignUp ? 'primary' : 'secondary';
    this.btnChallenge.look = this.canFight ? 'primary' : 'secondary';
    const most = ConfigManager.getJingjiConstVal('tiaoZhanMax');
    // With 3 attempts left and a maximum of 5, the tag reads "3/5 left". At 0 it is marked as
    // short.
    this.attempts.replaceChildren(<PriceTag text={`${challengeCount}/${most} left`} isShort={!challengeCount} />);
  }

  private drawRanking(): void {
    const { rankListData } = this.arena.state();
    // The player's own rank and score come from the same state as the list, so they are redrawn
    // along with it.
    this.drawStatus();
    this.ranking.show(rankListData);
    this.ranking.list.scrollTo(0);
    // The list and the note about an empty ranking take turns: from the first call on, exactly one
    // of them is visible.
    this.ranking.list.visible = rankListData.length > 0;
    this.emptyState.visible = !rankListData.length;
  }

  /** Whether the player can challenge others. His team has to be complete. */
  private get canFight(): boolean {
    const { isBaoMing, baomingCount } = this.arena.state();
    // With a team of 3, a signed-up player whose count is 2 can't fight yet. With a team of 1, a
    // count of 1 is enough.
    return isBaoMing === 1 && baomingCount >= this.arena.team;
  }

  /**
   * The button always leads somewhere: to the opponents if the player can fight, otherwise to the
   * sign-up dialog of this arena. The local name dialogs hides the imported registry here.
   */
  private openChallenge(): void {
    const { dialogs, type } = this.arena;
    if (this.canFight) open(dialogs.challenge);
    else open(DialogName.ArenaSignUpDlg, type);
  }

  /** Claims a chest. The server sends the new states of the chests before this answer. */
  private claim({ need, awards }: TrackedChest): void {
    // The server gets the number of victories that the chest needs, which also serves as its id.
    // The panel opens only on the answer, but its rewards come from the chest passed in and not
    // from that answer.
    sendRequest(unboundSender, this.arena.asks.box, { it: need }, () => PopManager.showRewardPanel(sumRewards(awards)));
  }
}
