/*
 * Shows one battle in detail, with the same dialog for a log entry, the running battle and the
 * battle that has just ended. `refresh` stores the parameters and the teams, shows the parts that
 * fit the type, and calls `draw`, which rebuilds the list from `teams`, the selected tab and
 * `expandedTeams`. Tab changes, taps on a row and new data of the running battle lead to `draw` as
 * well. An ended battle also gets its rewards and a countdown, and both the button and the end of
 * the countdown go through `leaveBattleground`.
 */
import { withCommas } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { Outcome } from '../../../dungeon/run/results/outcome';
import { make } from '../../../engine/make';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { queryServer } from '../../../net/query-server';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { DialogFrame } from '../../../ui/kit/frame';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { ItemStrip, makeCell } from '../../../ui/rewards/item-strip';
import { List } from '../../../ui/widgets/list';
import { SumCard } from '../../../ui/widgets/sum-card';
import { Tab } from '../../../ui/widgets/tab';
import { isBattleground } from '../../../world/travel/zone-map/strongholds';
import { lookOf } from '../../fights/looks';
import { BattlefrontManager } from '../battlefront-manager';
import { bothSides, type Side, sides } from '../sides';
import { battlefrontConstant } from '../tables';
import {
  type Battle,
  battleResult,
  bestStatsAmong,
  compareFighters,
  ownTeam,
  scoreOf,
  statColumns,
  type Team,
  teamsIn,
} from './battles';
import { SignedChange } from './change';
import { type RecordedTeam, RecordRow } from './record-row';

export interface BattleInfoParams {
  /**
   * `rizhi`: a battle from the log; `zhanChangShuJu`: the running battle; `jieSuanShuJu`: the battle that has just
   * ended.
   */
  type: 'rizhi' | 'zhanChangShuJu' | 'jieSuanShuJu';
  /**
   * Without it there is no picture and the list starts empty; for `zhanChangShuJu` the teams come
   * later, with the answer to the request.
   */
  data?: Battle;
}

const STAGE_HEIGHT = 330;
const CELL_SIZE = 72;
const CELL_GAP = 9;
/** Number of rewards that fit beside the totals; more of them scroll. */
const MAX_VISIBLE_REWARDS = 3;
/** Seconds until the player is sent out of the battleground. */
const LEAVE_SECONDS = 60;
/**
 * Keys of the reward constants by result. `battleResult` gives only these three results, so the
 * lookup finds a key for every battle.
 */
const rewardConstants = { draw: 'drawReward', victory: 'victoryReward', defeat: 'failReward' } as const;

/** Score of a side, in its corner of the picture. */
const Score = ({ side, score, isOwn }: { side: Side; score: number; isOwn: boolean }) => (
  <Column
    skin="plate"
    align="center"
    gap={2}
    style={{ position: 'absolute', top: 14, width: 142, paddingVertical: 8, [sides[side].at]: 14 }}
  >
    <Row gap={4}>
      <Icon icon={sides[side].flag} size={38} />
      <Label look="heading" color={textColor.ink.title} text={withCommas(score)} />
    </Row>
    <Label look="small" color={sides[side].onInk} text={isOwn ? 'Allies' : 'Enemies'} />
  </Column>
);

/** Dialog with the result or the current state of a battle: rewards, and the statistics of all teams. */
export class BattlefrontRiZhiInfoDlg extends BaseDialog<BattleInfoParams> {
  private shown?: BattleInfoParams;
  private teams: readonly Team[] = [];
  /**
   * Holds the team objects themselves, so a row counts as expanded only while the same object is
   * in `teams`.
   */
  private readonly expandedTeams = new Set<Team>();
  /**
   * Set by the first `leaveBattleground`, so that the button and the countdown together send the
   * request at most once.
   */
  private hasLeft = false;
  private readonly frame = make(DialogFrame, { title: 'Zeriva Valley', pageStyle: { gap: 12, paddingBottom: 24 } });
  private readonly stage = make(Column, { name: 'titleNode1', style: { height: STAGE_HEIGHT } });
  private readonly rewardNode = make(Row, { name: 'rewardNode', gap: 10 });
  private readonly noReward = make(Label, {
    name: 'noReward',
    look: 'caption',
    color: textColor.vellum.muted,
    align: 'center',
    text: "No reward: you didn't fight, heal or capture a flag.",
  });
  private readonly tabs = make(Tab, { name: 'tabs', look: 'inner', tabs: ['All', 'Red', 'Blue'] });
  private readonly list = new List<RecordRow, RecordedTeam>({
    name: 'records',
    gap: 7,
    uneven: true,
    // The row only reports the tap; the expansion is kept in the dialog, as `draw` gives the list
    // new row data each time.
    makeRow: () => make(RecordRow, { onUnfold: (team) => this.toggleTeam(team) }),
  });
  /**
   * Declared before `foot`, whose children read it while the fields are being initialised.
   */
  private readonly closeTips = make(Label, {
    name: 'closeTips',
    look: 'caption',
    color: textColor.vellum.muted,
  });
  private readonly foot = make(Row, {
    gap: 18,
    visible: false,
    style: { marginTop: 4 },
    children: [
      <Row gap={6} style={{ width: 270 }}>
        <Icon icon="time" size={34} />
        {this.closeTips}
      </Row>,
      <Button name="closeBtn" text="Leave" look="primary" grow={1} onTap={() => this.leaveBattleground()} />,
    ],
  });

  view = () => {
    this.frame.children = [
      this.stage,
      this.rewardNode,
      this.noReward,
      this.tabs,
      <Column gap={6} grow={1}>
        <Row gap={6} style={{ paddingLeft: 10, paddingRight: 25 }}>
          <Row grow={1} />
          {statColumns.map(({ short, width }) => (
            <Label look="small" color={textColor.vellum.muted} align="center" style={{ width }} text={short} />
          ))}
        </Row>
        {this.list}
      </Column>,
      this.foot,
    ];
    return this.frame;
  };

  override onLoad(): void {
    super.onLoad();
    this.tabs.bindSelectHandler(() => {
      this.expandedTeams.clear();
      this.draw();
    });
    this.on.handleMessage(MsgId.S2C_1155, (battle) => {
      // Only the running battle follows this message. With the other two types it would replace
      // the teams of the battle being shown.
      if (this.shown?.type !== 'zhanChangShuJu') return;
      this.teams = teamsIn(battle);
      this.draw();
    });
  }

  override refresh(shown?: BattleInfoParams): void {
    if (!shown) return;
    const { type, data } = shown;
    const isEnd = type === 'jieSuanShuJu';
    this.shown = shown;
    // Must be set before `showBattleResult`, which looks for the own team in `this.teams`.
    this.teams = teamsIn(data?.battlefieldData);
    this.stage.visible = !!data;
    this.rewardNode.visible = this.foot.visible = isEnd;
    this.noReward.visible = isEnd && !!data?.isNegative;
    // After a battle only the button closes the dialog, as the player also leaves the battleground.
    this.frame.onClose = isEnd ? undefined : this.onClickCloseBtn;
    if (data) this.showBattleResult(data);
    if (data && isEnd) {
      this.showRewards(data);
      this.countDown();
    }
    // The answer arrives as S2C_1155 in the handler of `onLoad`, which draws again; until then the
    // list shows what `data` held.
    if (type === 'zhanChangShuJu') queryServer(this, MsgId.C2S_1155);
    this.draw();
  }

  private draw(): void {
    const { teams, tabs } = this;
    const own = ownTeam(teams);
    // Taken over all teams and not just those of the tab, so the best values stay the same when
    // the tab changes.
    const best = bestStatsAmong(teams.flatMap(({ teamData }) => teamData));
    for (const side of bothSides) {
      const count = teams.filter(({ type }) => type === side).length;
      tabs.setTabBtnLabel(side, `${sides[side].name} (${count})`);
    }
    // Tab 0 lets every side through; the other tabs compare their index with the team's `type`.
    // Empty teams are dropped, as the sort below reads the first member of each. `filter` also
    // makes a new array, so the sort leaves `this.teams` in its order.
    const shown = teams.filter(
      ({ type, teamData }) => teamData.length && (!tabs.selectIndex || type === tabs.selectIndex),
    );
    shown.sort((a, b) => compareFighters(a.teamData[0]!, b.teamData[0]!));
    this.list.setData(
      shown.map((team) => ({ team, best, isOwn: team === own, isExpanded: this.expandedTeams.has(team) })),
    );
  }

  private toggleTeam(team: Team): void {
    // `delete` returns true when the team was expanded and is now removed; otherwise the team is
    // added.
    if (!this.expandedTeams.delete(team)) this.expandedTeams.add(team);
    this.draw();
  }

  private showBattleResult(battle: Battle): void {
    const team = ownTeam(this.teams);
    const heroes = (team?.teamData ?? []).flatMap((who) => lookOf(who) ?? []);
    const end = battleResult(battle);
    this.stage.replaceChildren([
      make(Outcome, { grow: 1, end, heroes, fallen: end === 'defeat' ? heroes : [] }),
      ...bothSides.map((side) => <Score side={side} score={scoreOf(battle, side)} isOwn={team?.type === side} />),
    ]);
  }

  private showRewards(battle: Battle): void {
    const { score, weekHonor } = BattlefrontManager;
    // A battle with `isNegative` brings no items, and without items the strip is left out, while
    // both sums are still shown.
    const items = battle.isNegative ? [] : battlefrontConstant(rewardConstants[battleResult(battle)]);
    // The strip is wide enough for at most three cells, without a gap after the last: five items
    // give 3 * (72 + 9) - 9 = 234 pixels, two give 153.
    this.rewardNode.replaceChildren([
      <SumCard icon="arena" caption="Total points" amount={withCommas(score + battle.points)}>
        <SignedChange by={battle.points} />
      </SumCard>,
      <SumCard icon="battleHonour" caption="Total honour" amount={withCommas(weekHonor + battle.honor)}>
        <SignedChange by={battle.honor} />
      </SumCard>,
      items.length > 0 && (
        <Row style={{ width: Math.min(items.length, MAX_VISIBLE_REWARDS) * (CELL_SIZE + CELL_GAP) - CELL_GAP }}>
          <ItemStrip>
            {items.map(([tempId = '', count], i) => makeCell({ tempId, count: Number(count) }, CELL_SIZE, i))}
          </ItemStrip>
        </Row>
      ),
    ]);
  }

  private countDown(): void {
    let left = LEAVE_SECONDS;
    const draw = () => {
      this.closeTips.text = `BG close in ${left}s`;
    };
    draw();
    // The text starts at 60 and drops by one at each call, and the player is sent out when it
    // reaches 0.
    this.schedule(() => {
      left--;
      draw();
      if (left <= 0) this.leaveBattleground();
    }, 1);
  }

  private leaveBattleground(): void {
    const { curMapId } = GlobalData.playerData;
    // The request goes out only from a battleground map, so for a player who is already elsewhere
    // the dialog just closes.
    if (!this.hasLeft && isBattleground(curMapId)) NetClient.sendMsg(MsgId.C2S_214, { str: curMapId });
    this.hasLeft = true;
    LayerManager.instance?.closeDlg(DialogName.CommonPopDlg);
    this.close();
  }
}
