/*
 * Draws the player's mercenary company: the latest registered team in a scene, a plaque with its
 * name and coins, and foldable groups of raids. refresh requests the data, chooses which group to
 * unfold, draws and scrolls there; later events and taps on groups go through draw, which rebuilds
 * the groups from the managers. openGroup holds the choice between draws, openedGroup the
 * component that the last draw made for it, and knownRaids the raids that had a team at that draw,
 * so that portraits of new teams can be animated.
 */
import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { PartyScene } from '../../dungeon/party-scene';
import { type FubenRow, fubenTable } from '../../dungeon/tables';
import type { Component } from '../../engine/component';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { ScrollView } from '../../engine/scroll/scroll-view';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { motion } from '../../ui/kit/appear';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { EdgeButton } from '../../ui/kit/edge-button';
import { DialogFrame, Foot } from '../../ui/kit/frame';
import { Label } from '../../ui/kit/label';
import { addScrollMarks } from '../../ui/kit/scroll';
import { Plaque } from '../../ui/kit/showcase/plaque';
import { textColor } from '../../ui/kit/theme';
import { RedPointComp } from '../../ui/red-dots/red-point-comp';
import { RedPointId } from '../../ui/red-dots/red-point-id';
import { drawnBy } from '../../ui/widgets/drawn-by';
import { TeamFubenManager } from '../raids/team-fuben-manager';
import './icons';
import { figureOf, mercenariesOf } from './mercenary';
import { isGroupLocked, isLevelTooLow } from './registrable';
import { TEAM_SIZE } from './rules';
import { yongbingTable } from './tables';
import { YongbingGroupItem } from './yongbing-group-item';
import { YongbingManager } from './yongbing-manager';
import { YongbingMapItem } from './yongbing-map-item';

/** Space below the figures, for the plaque that hangs there. */
const FIGURES_BOTTOM = 50;
/**
 * One undefined entry per place in a team, for a scene without figures. The draws share this
 * array, so it must not be changed.
 */
const EMPTY_PARTY = Array.from({ length: TEAM_SIZE }, () => undefined);
/** Seconds for scrolling to a group of raids that was unfolded. */
const SCROLL_SECONDS = 0.2;
/** Seconds between two portraits of a team that appear. */
const PORTRAIT_DELAY_SECONDS = 0.04;

/** Dialog with the player's mercenary company: for which raids it can be hired, and what it earns. */
export class YongbingTeamFubenDlg extends BaseDialog {
  /** Explains the shadows in the scene while no team is registered. */
  private readonly noTeam = make(Row, {
    justify: 'center',
    style: { position: 'absolute', left: 0, right: 0, top: 18 },
    children: <Label look="nameTag" color={textColor.ink.text} text="No team registered yet" />,
  });
  private readonly scene = make(PartyScene, { low: FIGURES_BOTTOM, over: this.noTeam });
  private readonly plaque = new Plaque();
  private readonly groups = make(Column, { gap: 10 });
  private readonly list = make(ScrollView, {
    style: { flexGrow: 1, flexShrink: 1, flexBasis: 560, margin: -12 },
    contentStyle: { padding: 12 },
    children: this.groups,
  });
  /** `mainType` of the unfolded group of raids; 0: none. */
  private openGroup = 0;
  private openedGroup?: Component;
  /** Raids for which a team was registered before. */
  private knownRaids?: ReadonlySet<string>;
  private readonly btnReward = make(Button, {
    name: 'btnReward',
    text: 'Commission',
    grow: 1.2,
    children: <RedPointComp redPointIdList={[RedPointId.yongbing_reward]} />,
    onTap: () => LayerManager.showDlgById(DialogName.YongbingRewardDlg),
  });

  view = () => {
    addScrollMarks(this.list, 'page');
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
    // Registers draw and not refresh: refresh sends requests, whose answers could raise these
    // events and start the next round.
    drawnBy(this, () => this.draw(), { on, attributes: [NET_ATT.net_lv] });
  }

  override refresh(): void {
    // Requests everything again: groups of raids may have opened or closed, and another player may have hired the
    // company.
    YongbingManager.getInstance().requestAll();
    this.openGroup = this.chooseGroup();
    // Forgets the earlier teams, so the next draw treats none as new and the dialog opens without
    // animated portraits.
    this.knownRaids = undefined;
    this.draw();
    this.scrollToOpened(0);
  }

  /** Returns the group with a raid that has no team yet, or else that of the latest registration. */
  private chooseGroup(): number {
    const manager = YongbingManager.getInstance();
    const rows = yongbingTable.all().filter((row) => !isGroupLocked(row) && !isLevelTooLow(row));
    // Takes the last raid in table order whose team is missing or empty. If raids A, B and C are
    // available and just C has a team, the group of B is unfolded.
    const free = rows.findLast(({ id }) => !manager.getTeamInfoMap(id)?.playerInfo.length);
    const mapId = free?.id ?? manager.getAllTeamArr().at(-1)?.id ?? '';
    return fubenTable.get(mapId)?.mainType ?? 0;
  }

  private draw(): void {
    const manager = YongbingManager.getInstance();
    const { soldierInfo, friendCoin, ybFriendCoinMax } = manager;
    // While soldierInfo is undefined the dialog stays open, since it can't be told yet whether
    // there is a company.
    if (soldierInfo && !manager.hasCompany) {
      // Closes the dialog: a player without a company has to found one first.
      this.close();
      LayerManager.showDlgById(DialogName.YongbingCreateTeamDlg);
      return;
    }
    // Opens another group if the open one was locked meanwhile.
    if (manager.getGroupStatusInfo(this.openGroup)?.intValue2 === 0) this.openGroup = this.chooseGroup();
    const latest = manager.getAllTeamArr().at(-1);
    const figures = mercenariesOf(latest?.playerInfo ?? []).map(figureOf);
    const groups = TeamFubenManager.getInstance().typeTeam.filter((card) => this.raidsOf(card).length);
    // The scene shows the map of the unfolded group, or of the first group when none is unfolded
    // or the unfolded one isn't listed.
    this.scene.mapId = (groups.find(({ mainType }) => mainType === this.openGroup) ?? groups[0])?.id ?? '';
    this.scene.party = figures.length ? figures : EMPTY_PARTY;
    // Waits for soldierDengjiList, so that the text doesn't report a missing team before that list
    // is there.
    this.noTeam.visible = !!manager.soldierDengjiList && !figures.length;
    Object.assign(this.plaque, {
      text: soldierInfo?.name ?? '',
      note: 'Team Name',
      facts: [
        { icon: 'time', text: 'This Week' },
        { icon: 'friendshipToken', text: `${friendCoin}/${ybFriendCoinMax}` },
      ],
    });
    this.btnReward.look = manager.hasWages ? 'primary' : 'secondary';
    // Cleared before the groups are made, because makeGroup sets it just for an unfolded one.
    // Otherwise folding a group would leave the removed component here, and scrollToOpened would
    // use it.
    this.openedGroup = undefined;
    this.groups.replaceChildren(groups.map((card) => this.makeGroup(card)));
    // Must come after makeGroup has compared with the old set, or no team would count as new.
    // Teams in folded groups are noted too, so their portraits aren't animated when the group is
    // unfolded later.
    this.knownRaids = new Set(manager.getAllTeamArr().map(({ id }) => id));
  }

  private raidsOf({ mainType = 0 }: FubenRow) {
    const raids = TeamFubenManager.getInstance().teamGroup.get(mainType) ?? [];
    // An empty array vanishes in flatMap, so raids without a row in yongbingTable are dropped. A
    // group left with none isn't drawn.
    return raids.flatMap(({ id }) => yongbingTable.get(id) ?? []);
  }

  private makeGroup(card: FubenRow) {
    const { mainType = 0 } = card;
    const manager = YongbingManager.getInstance();
    const status = manager.getGroupStatusInfo(mainType);
    // An intValue2 of 0 keeps the group folded. A status that is still undefined doesn't, so the
    // group can be unfolded before its status arrives.
    const isOpen = this.openGroup === mainType && status?.intValue2 !== 0;
    const group = (
      <Column gap={8}>
        <YongbingGroupItem
          card={card}
          status={status}
          onTap={() => this.toggleGroup(mainType)}
          onOpen={() => manager.onAskTeams()}
        />
        {isOpen &&
          this.raidsOf(card).map((row) => {
            const team = manager.getTeamInfoMap(row.id);
            // Undefined in the first draw after refresh, when there is nothing to compare with. A
            // raid without a team also counts as new until one is registered.
            const isNew = this.knownRaids && !this.knownRaids.has(row.id);
            return <YongbingMapItem row={row} team={team} onFace={isNew ? animatePortrait : undefined} />;
          })}
      </Column>
    );
    if (isOpen) this.openedGroup = group;
    return group;
  }

  /** Scrolls until the whole unfolded group is visible. */
  private scrollToOpened(seconds: number): void {
    if (this.openedGroup) this.list.reveal(this.openedGroup, seconds);
  }

  private toggleGroup(place: number): void {
    // A second tap folds the group. The draw must come before the scrolling, since it makes the
    // component to scroll to; without one nothing scrolls.
    this.openGroup = this.openGroup === place ? 0 : place;
    this.draw();
    this.scrollToOpened(SCROLL_SECONDS);
  }
}

/** Lets the portraits of a newly registered team appear one after the other. */
function animatePortrait({ node }: Component, place: number): void {
  if (motion.isReduced) return;
  // Hidden at once, so that the portrait isn't seen during its delay. Portrait 0 starts without
  // delay, portrait 2 after 2 * 0.04 = 0.08 seconds.
  node.scale.set(0);
  animate(node)
    .delay(place * PORTRAIT_DELAY_SECONDS)
    .to(0.2, { scale: 1 }, 'backOut')
    .start();
}
