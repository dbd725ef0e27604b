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
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { Veil } from '../../ui/kit/float';
import { swell } from '../../ui/kit/gestures';
import { Icon, SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { PLATE_NUMBERS } from '../../ui/kit/number';
import { textColor } from '../../ui/kit/theme';
import { ArenaPkManager } from './arena-pk-manager';
import { powerOf } from './entrants';
import { FighterStates } from './fighter-states';
import { PKPlayerItem, WIDE } from './pk-player-item';
import { RingScene } from './ring-scene';
import { bothSides } from './sides';
import { TeamLine } from './team-line';
import './skins';

/** In seconds. Of a frame that took longer the rest was seen by nobody. */
const LONGEST_FRAME = 0.25;
/** So long the fight waits for its log, and then for the ring and all who fight there. */
const PATIENCE = { log: 10, ring: 5 };
/** From the last blow to the result, and to the next round. */
const ECHO = 1;
const VERDICT = 1.5;
/** How near the ring is with one or with three on each side. */
const NEARNESS = { one: 1.35, three: 1.15 };

/** Some hosts need room at the upper edge for a button of theirs: the ring is seen behind it all the same. */
const ABOVE = -20;
const ground = { ...whole, top: ABOVE };

/** A fight in the ring, as everybody on the benches sees it. */
export class ArenaBattleView extends BaseDialog {
  private readonly manager = ArenaPkManager.getInstance();
  scene = new RingScene();
  private readonly mainUIScene = make(Box, { name: 'mainUIScene', style: ground, children: this.scene });
  private readonly teams = {
    left: make(Column, { name: 'bluePlayer', gap: 8, style: { width: WIDE } }),
    right: make(Column, { name: 'redPlayer', gap: 8, style: { width: WIDE } }),
  };
  private readonly states = { left: new FighterStates('left'), right: new FighterStates('right') };
  private readonly labTime = make(BitmapLabel, {
    name: 'labTime',
    glyphs: PLATE_NUMBERS,
    color: textColor.ink.title,
    text: '00:00',
  });
  private readonly lbCount = make(Label, { name: 'lbCount', look: 'bar', color: textColor.ink.gold, visible: false });
  private readonly verdict = make(Label, { name: 'verdict', look: 'triumph', color: textColor.ink.title });
  private readonly btnSkip = make(Button, { name: 'btnSkip', text: 'Skip', style: { width: 280 } });
  /** All that lies over the ring is drawn at once, and gathered for that only when something of it comes or goes. */
  private readonly board = (
    <Box name="board" style={whole}>
      <Row skin="ringAbove" style={{ position: 'absolute', left: 0, right: 0, top: ABOVE, height: 220 }} />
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
  /** Seconds for which the fight has waited, and for which it has been over. */
  private waited = 0;
  private rested = 0;
  private hasBegun = false;

  override view = () => [
    <Column style={ground}>
      <Veil strength={1} />
    </Column>,
    this.mainUIScene,
    this.board,
  ];

  override onLoad(): void {
    super.onLoad();
    shown = this;
    // Nobody behind it is touched.
    this.node.blocksTouch = true;
    this.board.node.isRenderGroup = true;
    this.btnSkip.onTap = () => this.manager.askResult(this.btnSkip);
    LayerManager.instance!.UIScene = this.scene;
    if (MainUI.instance) MainUI.instance.isCovered = true;
  }

  override onDestroy(): void {
    super.onDestroy();
    if (shown === this) {
      shown = undefined;
      // Nobody counts for a ring that has gone.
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
    if (this.scene.isOpen) this.clear();
    this.showRound();
    this.scene.camera.zoom =
      Math.max(...sides.map(({ fighters }) => fighters.length)) > 1 ? NEARNESS.three : NEARNESS.one;
    this.panels = bothSides.flatMap((side, i) => {
      const entrant = sides[i]!;
      const isTeam = !!rounds || entrant.fighters.length > 1;
      const panels = entrant.fighters.map((fighter) => {
        const panel = new PKPlayerItem(side, isTeam);
        panel.init(fighter, entrant, powerOf(entrant));
        return panel;
      });
      this.teams[side].refill([panels, isTeam && <TeamLine side={side} entrant={entrant} />]);
      this.states[side].fighters = entrant.fighters;
      return panels;
    });
  }

  override update(seconds: number): void {
    if (this.manager.isOver) return;
    const seen = GlobalConfig.isInBackground ? 0 : Math.min(seconds, LONGEST_FRAME);
    if (seen < seconds) {
      this.scene.rest(seconds - seen);
      for (const side of bothSides) this.states[side].renew();
    }
    if (!seen) return;
    if (this.hasBegun) this.goOn(seen);
    else this.prepare(seen);
  }

  /** A replay can be left without a word. Any other fight has an end that he wants to know. */
  override onClickCloseBtn(): void {
    const { manager } = this;
    if (!manager.lookRiZhi && !manager.isOver) {
      manager.askResult();
      return;
    }
    manager.close();
    this.close();
  }

  get state() {
    const { time, home } = this.scene;
    const healthOf = ({ data }: PKPlayerItem) => home.getThing(data!.id)?.getData().getNumber(NET_ATT.net_currHp);
    return { time, health: Object.fromEntries(this.panels.map((panel) => [panel.data!.id, healthOf(panel)])) };
  }

  /** The ring is free for the next round. */
  private clear(): void {
    this.scene = new RingScene();
    this.mainUIScene.refill(this.scene);
    LayerManager.instance!.UIScene = this.scene;
    this.waited = this.rested = 0;
    this.hasBegun = false;
  }

  private showRound(): void {
    const { rounds } = this.manager;
    this.lbCount.visible = !!rounds;
    this.lbCount.text = rounds ? `Round ${rounds.number()}` : '';
    this.verdict.text = '';
  }

  private prepare(seconds: number): void {
    const { manager, scene } = this;
    this.waited += seconds;
    if (!scene.isOpen) {
      if (manager.log) this.fill(manager.log);
      else if (this.waited > PATIENCE.log) {
        manager.isPreparing = false;
        manager.askResult();
      }
      return;
    }
    if (scene.isReady || this.waited > PATIENCE.ring) manager.isPreparing = false;
    this.hasBegun = !manager.isCounting && !manager.isPreparing;
  }

  /** All who fight come into the ring. */
  private fill(log: NonNullable<ArenaPkManager['log']>): void {
    this.waited = 0;
    this.scene.open(log);
    for (const panel of this.panels) {
      const thing = this.scene.home.getThing(panel.data!.id);
      if (thing) panel.initNetData(thing.getData());
    }
    for (const side of bothSides) this.states[side].begin();
  }

  /** How the round has ended. */
  private tell(verdict: string): void {
    this.verdict.text = verdict;
    swell(this.verdict.node, this);
  }

  private goOn(seconds: number): void {
    const { scene, manager } = this;
    if (!scene.isOver) {
      scene.goOn(seconds);
      this.labTime.text = MyUtils.formatTime(scene.time / 1000);
      return;
    }
    const { rounds } = manager;
    if (rounds && !this.rested) this.tell(rounds.verdict());
    this.rested += seconds;
    if (this.rested > (rounds ? VERDICT : ECHO) && !manager.goOn()) manager.askResult();
  }
}

let shown: ArenaBattleView | undefined;
gameState.set('playback', () => shown?.state);
