import { withCommas } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { Outcome } from '../../../dungeon/run/results/outcome';
import { make } from '../../../engine/make';
import { look } from '../../../net/look';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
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
import { constantOf } from '../tables';
import { type Battle, bestOf, byDeeds, deeds, endOf, ownTeam, scoreOf, type Team, teamsIn } from './battles';
import { Change } from './change';
import { type RecordedTeam, RecordRow } from './record-row';

export interface Shown {
  /** A battle of the log, the one that goes on, or the end of one. */
  type: 'rizhi' | 'zhanChangShuJu' | 'jieSuanShuJu';
  data?: Battle;
}

const STAGE = 330;
const CELL = 72;
const GAP = 9;
/** So many have room beside the sums: more of them scroll. */
const MOST = 3;
/** Seconds until everybody is outside again. */
const STAY = 60;
const rewards = { draw: 'drawReward', victory: 'victoryReward', defeat: 'failReward' } as const;

/** The score of a side, in its corner of the picture. */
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

/** How a battle has ended or how it goes, what it has brought, and who did what. */
export class BattlefrontRiZhiInfoDlg extends BaseDialog<Shown> {
  private shown?: Shown;
  private teams: readonly Team[] = [];
  private readonly unfolded = new Set<Team>();
  private hasLeft = false;
  private readonly frame = make(DialogFrame, { title: 'Zeriva Valley', pageStyle: { gap: 12, paddingBottom: 24 } });
  private readonly stage = make(Column, { name: 'titleNode1', style: { height: STAGE } });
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
    makeRow: () => make(RecordRow, { onUnfold: (team) => this.unfold(team) }),
  });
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
      <Button name="closeBtn" text="Leave" look="primary" grow={1} onTap={() => this.leave()} />,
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
          {deeds.map(({ short, width }) => (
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
      this.unfolded.clear();
      this.draw();
    });
    this.on.hear(MsgId.S2C_1155, (battle) => {
      if (this.shown?.type !== 'zhanChangShuJu') return;
      this.teams = teamsIn(battle);
      this.draw();
    });
  }

  override refresh(shown?: Shown): void {
    if (!shown) return;
    const { type, data } = shown;
    const isEnd = type === 'jieSuanShuJu';
    this.shown = shown;
    this.teams = teamsIn(data?.battlefieldData);
    this.stage.visible = !!data;
    this.rewardNode.visible = this.foot.visible = isEnd;
    this.noReward.visible = isEnd && !!data?.isNegative;
    // Whoever wants to go takes the button: here closing means leaving.
    this.frame.onClose = isEnd ? undefined : this.onClickCloseBtn;
    if (data) this.showEnd(data);
    if (data && isEnd) {
      this.showGains(data);
      this.countDown();
    }
    if (type === 'zhanChangShuJu') look(this, MsgId.C2S_1155);
    this.draw();
  }

  private draw(): void {
    const { teams, tabs } = this;
    const own = ownTeam(teams);
    const best = bestOf(teams.flatMap(({ teamData }) => teamData));
    for (const side of bothSides) {
      const count = teams.filter(({ type }) => type === side).length;
      tabs.setTabBtnLabel(side, `${sides[side].name} (${count})`);
    }
    const shown = teams.filter(
      ({ type, teamData }) => teamData.length && (!tabs.selectIndex || type === tabs.selectIndex),
    );
    shown.sort((a, b) => byDeeds(a.teamData[0]!, b.teamData[0]!));
    this.list.setData(shown.map((team) => ({ team, best, isOwn: team === own, isExpanded: this.unfolded.has(team) })));
  }

  private unfold(team: Team): void {
    if (!this.unfolded.delete(team)) this.unfolded.add(team);
    this.draw();
  }

  private showEnd(battle: Battle): void {
    const team = ownTeam(this.teams);
    const heroes = (team?.teamData ?? []).flatMap((who) => lookOf(who) ?? []);
    const end = endOf(battle);
    this.stage.refill([
      make(Outcome, { grow: 1, end, heroes, fallen: end === 'defeat' ? heroes : [] }),
      ...bothSides.map((side) => <Score side={side} score={scoreOf(battle, side)} isOwn={team?.type === side} />),
    ]);
  }

  private showGains(battle: Battle): void {
    const { score, weekHonor } = BattlefrontManager;
    const items = battle.isNegative ? [] : constantOf(rewards[endOf(battle)]);
    this.rewardNode.refill([
      <SumCard icon="arena" caption="Total points" amount={withCommas(score + battle.points)}>
        <Change by={battle.points} />
      </SumCard>,
      <SumCard icon="battleHonour" caption="Total honour" amount={withCommas(weekHonor + battle.honor)}>
        <Change by={battle.honor} />
      </SumCard>,
      items.length > 0 && (
        <Row style={{ width: Math.min(items.length, MOST) * (CELL + GAP) - GAP }}>
          <ItemStrip>
            {items.map(([tempId = '', count], i) => makeCell({ tempId, count: Number(count) }, CELL, i))}
          </ItemStrip>
        </Row>
      ),
    ]);
  }

  private countDown(): void {
    let left = STAY;
    const draw = () => {
      this.closeTips.text = `BG close in ${left}s`;
    };
    draw();
    this.schedule(() => {
      left--;
      draw();
      if (left <= 0) this.leave();
    }, 1);
  }

  private leave(): void {
    const { curMapId } = GlobalData.playerData;
    if (!this.hasLeft && isBattleground(curMapId)) NetClient.sendMsg(MsgId.C2S_214, { str: curMapId });
    this.hasLeft = true;
    LayerManager.instance?.closeDlg(DialogName.CommonPopDlg);
    this.close();
  }
}
