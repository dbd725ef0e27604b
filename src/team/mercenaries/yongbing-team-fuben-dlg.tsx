import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { PartyScene } from '../../dungeon/party-scene';
import { type FubenRow, fubenTable } from '../../dungeon/tables';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { Column } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { dressScroller } from '../../ui/kit/scroll';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import './icons';
import { figureOf, mercenariesOf } from './mercenary';
import { isShut, isTooWeak } from './registrable';
import { MEMBERS } from './rules';
import { yongbingTable } from './tables';
import { YongbingGroupItem } from './yongbing-group-item';
import { YongbingManager } from './yongbing-manager';
import { YongbingMapItem } from './yongbing-map-item';

/** Clear of the plaque that hangs over the stage. */
const LOW = 50;
const NOBODY = Array.from({ length: MEMBERS }, () => undefined);
/** Seconds in which a place that has unfolded comes into view. */
const UNFOLD = 0.2;
/** Seconds between two faces that come to a raid. */
const BEAT = 0.04;

/** The player's own company: where others can hire it, and what that brings. */
export class YongbingTeamFubenDlg extends BaseDialog {
  private readonly scene = make(PartyScene, { low: LOW });
  private readonly plaque = new Plaque();
  private readonly groups = make(Column, { gap: 10 });
  private readonly list = make(ScrollView, {
    style: { flexGrow: 1, flexShrink: 1, flexBasis: 560, margin: -12 },
    contentStyle: { padding: 12 },
    children: this.groups,
  });
  /** The number of the place that is unfolded. */
  private open = 0;
  private opened?: Component;
  /** Raids where somebody has waited before. */
  private known?: ReadonlySet<string>;
  private readonly btnReward = make(Button, {
    name: 'btnReward',
    text: 'Commission',
    grow: 1.2,
    children: <RedPointComp redPointIdList={[RedPointId.yongbing_reward]} />,
    onTap: () => LayerManager.showDlgById(DialogName.YongbingRewardDlg),
  });

  view = () => {
    dressScroller(this.list, 'page');
    return (
      <DialogFrame
        title="Mercenary"
        onClose={this.onClickCloseBtn}
        onRules={() => this.onRuleBtnEvent('yongbing')}
        pageStyle={{ gap: 14 }}
      >
        <Column style={{ flexGrow: 1, flexBasis: 440 }}>
          {this.scene}
          <Column style={{ position: 'absolute', right: 10, top: 14 }}>
            <EdgeButton
              name="btnRank"
              icon="ranking"
              text="Ranking"
              onTap={() => LayerManager.showDlgById(DialogName.YongbingRankDlg)}
            />
          </Column>
          {this.plaque}
        </Column>
        {this.list}
        <Foot>
          <Button
            name="btnQuick"
            text="Quick apply"
            grow={1}
            onTap={() => LayerManager.showDlgById(DialogName.YongbingRegDlg)}
          >
            <RedPointComp redPointIdList={[RedPointId.yongbing_dengji]} />
          </Button>
          {this.btnReward}
        </Foot>
      </DialogFrame>
    );
  };

  override onLoad(): void {
    super.onLoad();
    const on = [EventType.YONGBING_INFO_CHANGE, EventType.YONGBING_REWARD_INFO_CHANGE];
    drawnBy(this, () => this.draw(), { on, attributes: [NET_ATT.net_lv] });
  }

  override refresh(): void {
    // Places open and shut meanwhile, and somebody may have hired his own.
    YongbingManager.getInstance().askAll();
    this.open = this.chooseGroup();
    this.known = undefined;
    this.draw();
    this.reveal(0);
  }

  /** Where he can do something, or else where somebody was registered last. */
  private chooseGroup(): number {
    const manager = YongbingManager.getInstance();
    const rows = yongbingTable.all().filter((row) => !isShut(row) && !isTooWeak(row));
    const free = rows.findLast(({ id }) => !manager.getTeamInfoMap(id)?.playerInfo.length);
    const mapId = free?.id ?? manager.getAllTeamArr().at(-1)?.id ?? '';
    return fubenTable.get(mapId)?.mainType ?? 0;
  }

  private draw(): void {
    const manager = YongbingManager.getInstance();
    const { soldierInfo, friendCoin, ybFriendCoinMax } = manager;
    if (soldierInfo && !manager.hasCompany) {
      // A company begins with a name.
      this.close();
      LayerManager.showDlgById(DialogName.YongbingCreateTeamDlg);
      return;
    }
    // It has shut meanwhile.
    if (manager.getGroupStatusInfo(this.open)?.intValue2 === 0) this.open = this.chooseGroup();
    const latest = manager.getAllTeamArr().at(-1);
    const figures = mercenariesOf(latest?.playerInfo ?? []).map(figureOf);
    const groups = TeamFubenManager.getInstance().typeTeam.filter((card) => this.raidsOf(card).length);
    this.scene.mapId = (groups.find(({ mainType }) => mainType === this.open) ?? groups[0])?.id ?? '';
    this.scene.party = figures.length ? figures : NOBODY;
    Object.assign(this.plaque, {
      text: soldierInfo?.name ?? '',
      note: 'Team Name',
      facts: [
        { icon: 'time', text: 'This Week' },
        { icon: 'friendshipToken', text: `${friendCoin}/${ybFriendCoinMax}` },
      ],
    });
    this.btnReward.look = manager.hasWages ? 'primary' : 'secondary';
    this.opened = undefined;
    this.groups.refill(groups.map((card) => this.makeGroup(card)));
    this.known = new Set(manager.getAllTeamArr().map(({ id }) => id));
  }

  private raidsOf({ mainType = 0 }: FubenRow) {
    const raids = TeamFubenManager.getInstance().teamGroup.get(mainType) ?? [];
    return raids.flatMap(({ id }) => yongbingTable.get(id) ?? []);
  }

  private makeGroup(card: FubenRow) {
    const { mainType = 0 } = card;
    const manager = YongbingManager.getInstance();
    const status = manager.getGroupStatusInfo(mainType);
    const isOpen = this.open === mainType && status?.intValue2 !== 0;
    const group = (
      <Column gap={8}>
        <YongbingGroupItem
          card={card}
          status={status}
          onTap={() => this.unfold(mainType)}
          onOpen={() => manager.onAskTeams()}
        />
        {isOpen &&
          this.raidsOf(card).map((row) => {
            const team = manager.getTeamInfoMap(row.id);
            const isNew = this.known && !this.known.has(row.id);
            return <YongbingMapItem row={row} team={team} onFace={isNew ? comeInTurn : undefined} />;
          })}
      </Column>
    );
    if (isOpen) this.opened = group;
    return group;
  }

  /** One sees all of what is unfolded. */
  private reveal(seconds: number): void {
    if (this.opened) this.list.reveal(this.opened, seconds);
  }

  private unfold(place: number): void {
    this.open = this.open === place ? 0 : place;
    this.draw();
    this.reveal(UNFOLD);
  }
}

/** Who was registered comes one after the other. */
function comeInTurn({ node }: Component, place: number): void {
  if (motion.isReduced) return;
  node.scale.set(0);
  move(node)
    .delay(place * BEAT)
    .to(0.2, { scale: 1 }, 'backOut')
    .start();
}
