import { GlobalConfig } from '../../core/global-config';
import { MyUtils } from '../../core/my-utils';
import { NET_ATT } from '../../core/record/net-att';
import { SafeAreaAdapterComp } from '../../core/safe-area';
import { gameState } from '../../engine/game-state';
import { make } from '../../engine/make';
import { BitmapLabel } from '../../engine/texts/bitmap-label';
import { MainUI } from '../../hud/main-ui';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { swell } from '../../ui/kit/animations';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PLATE_NUMBER_FONT } from '../../ui/kit/number';
import { Veil } from '../../ui/kit/overlays';
import { textColor } from '../../ui/kit/theme';
import { ArenaPkManager } from './arena-pk-manager';
import { totalPowerOf } from './entrants';
import { FighterStates } from './fighter-states';
import { PANEL_WIDTH, PKPlayerItem } from './pk-player-item';
import { RingScene } from './ring-scene';
import { bothSides } from './sides';
import { TeamLine } from './team-line';
import './skins';

/** Seconds by which one frame can advance the fight. The rest of a longer frame is skipped. */
const MAX_FRAME_SECONDS = 0.25;
/** Seconds to wait for the fight's log, and then for the ring and its fighters to load. */
const MAX_WAIT_SECONDS = { log: 10, ring: 5 };
/** Seconds from the last hit to the result, and to the next round. */
const RESULT_DELAY_SECONDS = 1;
const ROUND_DELAY_SECONDS = 1.5;
/** Camera zoom with one and with three fighters on each side. */
const CAMERA_ZOOM = { one: 1.35, three: 1.05 };
/** Pixels by which the fighters of teams stand lower: their panels are higher and would cover the skills' names. */
const TEAM_CAMERA_LIFT = 56;

/**
 * Top offset of the ring in pixels. Some host apps reserve the upper edge for a button: the ring is drawn behind it.
 */
const RING_TOP_OFFSET = -20;
const ringStyle = { ...fillParent, top: RING_TOP_OFFSET };

/** Full-screen view in which a fight is replayed in the ring. */
export class ArenaBattleView extends BaseDialog {
  private readonly manager = ArenaPkManager.getInstance();
  scene = new RingScene();
  private readonly mainUIScene = make(Box, { name: 'mainUIScene', style: ringStyle, children: this.scene });
  private readonly teams = {
    left: make(Column, { name: 'bluePlayer', gap: 8, style: { width: PANEL_WIDTH } }),
    right: make(Column, { name: 'redPlayer', gap: 8, style: { width: PANEL_WIDTH } }),
  };
  private readonly states = { left: new FighterStates('left'), right: new FighterStates('right') };
  private readonly labTime = make(BitmapLabel, {
    name: 'labTime',
    glyphs: PLATE_NUMBER_FONT,
    color: textColor.ink.title,
    text: '00:00',
  });
  private readonly lbCount = make(Label, { name: 'lbCount', look: 'bar', color: textColor.ink.gold, visible: false });
  private readonly verdict = make(Label, { name: 'verdict', look: 'triumph', color: textColor.ink.title });
  private readonly btnSkip = make(Button, { name: 'btnSkip', text: 'Skip', style: { width: 280 } });
  /** Everything above the ring, as one render group: it is rebuilt only when an element is added or removed. */
  private readonly overlay = (
    <Box name="board" style={fillParent}>
      <Row skin="ringAbove" style={{ position: 'absolute', left: 0, right: 0, top: RING_TOP_OFFSET, height: 220 }} />
      <Row skin="ringBelow" style={{ position: 'absolute', left: 0, right: 0, bottom: 0, height: 330 }} />
      <SafeAreaAdapterComp margin={16} style={{ position: 'absolute', left: 12, right: 12 }}>
        <Row justify="space-between" align="flex-start">
          {this.teams.left}
          <Column name="timeComp" align="center" gap={2}>
            <Icon icon="arena" size={60} />
            <Row skin="pill" justify="center" style={{ width: 82, height: 36 }}>
              {this.labTime}
            </Row>
            {this.lbCount}
          </Column>
          {this.teams.right}
        </Row>
      </SafeAreaAdapterComp>
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: '34%' }}>
        {this.verdict}
      </Row>
      <Row justify="space-between" align="flex-end" style={{ position: 'absolute', left: 20, right: 20, bottom: 146 }}>
        {[this.states.left, this.states.right]}
      </Row>
      <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, bottom: 34 }}>
        {this.btnSkip}
        <Row
          name="btnClose"
          skin="roundButton"
          justify="center"
          style={{ position: 'absolute', right: 26, top: 10, width: 60, height: 60 }}
          onTap={() => this.onClickCloseBtn()}
        >
          <SkinPicture skin="cross" />
        </Row>
      </Row>
    </Box>
  );
  private panels: readonly PKPlayerItem[] = [];
  /** Seconds for which the fight has waited to begin, and for which it has been over. */
  private waitedSeconds = 0;
  private overSeconds = 0;
  private hasBegun = false;

  override view = () => [
    <Column style={ringStyle}>
      <Veil strength={1} />
    </Column>,
    this.mainUIScene,
    this.overlay,
  ];

  override onLoad(): void {
    super.onLoad();
    openView = this;
    // Taps don't reach anything behind the view.
    this.node.blocksTouch = true;
    this.overlay.node.isRenderGroup = true;
    this.btnSkip.onTap = () => this.manager.requestResult(this.btnSkip);
    LayerManager.instance!.UIScene = this.scene;
    if (MainUI.instance) MainUI.instance.isCovered = true;
  }

  override onDestroy(): void {
    super.onDestroy();
    if (openView === this) {
      openView = undefined;
      // The countdown doesn't have to wait for the ring any more.
      this.manager.isPreparing = false;
    }
    const { instance: layers } = LayerManager;
    if (layers?.UIScene === this.scene) layers.UIScene = null;
    const { instance: screen } = MainUI;
    if (screen) screen.isCovered = screen.isBehindPage;
  }

  override refresh(): void {
    const { sides, rounds } = this.manager;
    if (!sides) return;
    if (this.scene.isOpen) this.clearRing();
    this.showRound();
    const hasTeams = sides.some(({ fighters }) => fighters.length > 1);
    this.scene.camera.zoom = hasTeams ? CAMERA_ZOOM.three : CAMERA_ZOOM.one;
    this.scene.camera.lift = hasTeams ? TEAM_CAMERA_LIFT : 0;
    this.panels = bothSides.flatMap((side, i) => {
      const entrant = sides[i]!;
      const isTeam = !!rounds || entrant.fighters.length > 1;
      const panels = entrant.fighters.map((fighter) => {
        const panel = new PKPlayerItem(side, isTeam);
        panel.init(fighter, entrant, totalPowerOf(entrant));
        return panel;
      });
      this.teams[side].replaceChildren([panels, isTeam && <TeamLine side={side} entrant={entrant} />]);
      this.states[side].fighters = entrant.fighters;
      return panels;
    });
  }

  override update(seconds: number): void {
    if (this.manager.isOver) return;
    const seen = GlobalConfig.isInBackground ? 0 : Math.min(seconds, MAX_FRAME_SECONDS);
    if (seen < seconds) {
      this.scene.extendBuffs(seconds - seen);
      for (const side of bothSides) this.states[side].updateBuffTiles();
    }
    if (!seen) return;
    if (this.hasBegun) this.continueFight(seen);
    else this.prepareFight(seen);
  }

  /** Closes a replay at once. In other fights the player first sees the result. */
  override onClickCloseBtn(): void {
    const { manager } = this;
    if (!manager.lookRiZhi && !manager.isOver) {
      manager.requestResult();
      return;
    }
    manager.closeFight();
    this.close();
  }

  get state() {
    const { time, home } = this.scene;
    const healthOf = ({ data }: PKPlayerItem) => home.getThing(data!.id)?.getData().getNumber(NET_ATT.net_currHp);
    return { time, health: Object.fromEntries(this.panels.map((panel) => [panel.data!.id, healthOf(panel)])) };
  }

  /** Replaces the ring by an empty one for the next round. */
  private clearRing(): void {
    this.scene = new RingScene();
    this.mainUIScene.replaceChildren(this.scene);
    LayerManager.instance!.UIScene = this.scene;
    this.waitedSeconds = this.overSeconds = 0;
    this.hasBegun = false;
  }

  private showRound(): void {
    const { rounds } = this.manager;
    this.lbCount.visible = !!rounds;
    this.lbCount.text = rounds ? `Round ${rounds.number()}` : '';
    this.verdict.text = '';
  }

  private prepareFight(seconds: number): void {
    const { manager, scene } = this;
    this.waitedSeconds += seconds;
    if (!scene.isOpen) {
      if (manager.log) this.placeFighters(manager.log);
      else if (this.waitedSeconds > MAX_WAIT_SECONDS.log) {
        manager.isPreparing = false;
        manager.requestResult();
      }
      return;
    }
    if (scene.isReady || this.waitedSeconds > MAX_WAIT_SECONDS.ring) manager.isPreparing = false;
    this.hasBegun = !manager.isCountdownOpen && !manager.isPreparing;
  }

  /** Places all fighters in the ring. */
  private placeFighters(log: NonNullable<ArenaPkManager['log']>): void {
    this.waitedSeconds = 0;
    this.scene.open(log);
    for (const panel of this.panels) {
      const thing = this.scene.home.getThing(panel.data!.id);
      if (thing) panel.initNetData(thing.getData());
    }
    for (const side of bothSides) this.states[side].bindBuffsToFighters();
  }

  /** Shows how the round has ended. */
  private showVerdict(verdict: string): void {
    this.verdict.text = verdict;
    swell(this.verdict.node, this);
  }

  private continueFight(seconds: number): void {
    const { scene, manager } = this;
    if (!scene.isOver) {
      scene.advance(seconds);
      this.labTime.text = MyUtils.formatTime(scene.time / 1000);
      return;
    }
    const { rounds } = manager;
    if (rounds && !this.overSeconds) this.showVerdict(rounds.verdict());
    this.overSeconds += seconds;
    if (this.overSeconds > (rounds ? ROUND_DELAY_SECONDS : RESULT_DELAY_SECONDS) && !manager.startNextRound())
      manager.requestResult();
  }
}

let openView: ArenaBattleView | undefined;
gameState.set('playback', () => openView?.state);
