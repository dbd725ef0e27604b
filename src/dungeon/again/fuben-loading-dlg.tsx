import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { animate } from '../../engine/motion';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { type Drawing, rect, verticalGradient } from '../../ui/kit/art/drawing';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, fillParent, Row } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { color, textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import { zoneTable } from '../../world/maps/map-tables';
import { PAINTING_HEIGHT, PAINTING_WIDTH } from '../places/painting';
import { paintingRenderer } from '../places/painting-renderer';
import { teamLooks } from '../run/results/party';
import { fubenBossTable, fubenTable } from '../tables';
import { NextRunStatus } from './next-run';

/** Seconds in which the progress bar nearly reaches `MAX_WAITING_PROGRESS`, where it waits for the dungeon. */
const PROGRESS_SECONDS = 5;
const MAX_WAITING_PROGRESS = 0.92;
const CLOSE_DELAY_SECONDS = 0.25;
/** Distance of the team's feet from the lower edge, and how far behind the team the boss stands. */
const GROUND_HEIGHT = 262;
const BOSS_DISTANCE = 120;
const BOSS_HEIGHT = 640;
const BOSS_COLOR = '#2B2450';
const FIGURE_SPACING = 124;
/**
 * Step of a walking figure: height, rotation, and seconds of half a step. Each figure starts a moment after the one
 * before, so that they don't march in time.
 */
const WALK_STEP_HEIGHT = 9;
const WALK_STEP_ROTATION = 0.05;
const HALF_WALK_STEP_SECONDS = 0.15;
const NEXT_FIGURE_DELAY_SECONDS = 0.11;
/** Height of the dark strip at the lower edge of the screen, behind the texts. */
const DARK_STRIP_HEIGHT = 150;

/** Makes a drawing for the whole screen that shows the middle of a dungeon's painting. */
const makeBackground =
  (mapId: string) =>
  (width: number, height: number): Drawing => {
    const ground = height - DARK_STRIP_HEIGHT;
    const scale = ground / PAINTING_HEIGHT;
    return [
      {
        x: (width - PAINTING_WIDTH * scale) / 2,
        y: 0,
        scale,
        parts: paintingRenderer(mapId)(PAINTING_WIDTH, PAINTING_HEIGHT),
      },
      { d: rect(0, ground - 260, width, 420), fill: verticalGradient(ground - 260, ground, '#0F153000', '#0F1530') },
    ];
  };

/** Makes a figure hop and lean to either side, as if it walked. */
function animateWalk(figure: UserModelComp): void {
  const { node } = figure;
  const { y } = node;
  animate(node, figure)
    .to(HALF_WALK_STEP_SECONDS, { y: y - WALK_STEP_HEIGHT, rotation: WALK_STEP_ROTATION }, 'quadOut')
    .to(HALF_WALK_STEP_SECONDS, { y, rotation: 0 }, 'quadIn')
    .to(HALF_WALK_STEP_SECONDS, { y: y - WALK_STEP_HEIGHT, rotation: -WALK_STEP_ROTATION }, 'quadOut')
    .to(HALF_WALK_STEP_SECONDS, { y, rotation: 0 }, 'quadIn')
    .repeat()
    .start();
}

/**
 * Screen that is shown while the team goes back into the dungeon for another run. Closes when the dungeon is ready, or
 * when there is no other run.
 */
export class FubenLoadingDlg extends BaseDialog<readonly PlayerLook[]> {
  override level = 'Top' as const;
  private readonly picture = make(Painting, { style: fillParent });
  private readonly shadow = new UISpineComp();
  private readonly figures = make(Box, {
    style: { position: 'absolute', left: '50%', bottom: GROUND_HEIGHT, width: 0, height: 0 },
  });
  private readonly title = make(Label, { look: 'triumph', color: color.gold3 });
  private readonly tip = make(Label, { look: 'popup', color: textColor.ink.text, wrap: true, align: 'center' });
  private readonly bar = make(ProgressBar, { name: 'progBar', kind: 'energy' });
  private waited = 0;
  private isReady = false;

  view = () => [
    this.picture,
    this.shadow,
    this.figures,
    <Row justify="center" style={{ position: 'absolute', left: 0, right: 0, top: 96 }}>
      {this.title}
    </Row>,
    <Column gap={22} style={{ position: 'absolute', left: 56, right: 56, bottom: 64, height: 150 }}>
      {this.tip}
      {this.bar}
    </Column>,
  ];

  override onLoad(): void {
    super.onLoad();
    // Covers the top of the screen as well, where mini-game hosts have a button of their own.
    this.style = { top: 0 };
    this.node.blocksTouch = true;
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.completeProgress());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.close());
    this.on.handleMessage(MsgId.S2C_349, (result) => {
      if (result.retryStatus === NextRunStatus.READY) this.completeProgress();
      else if (result.retryStatus === NextRunStatus.NONE) this.close();
    });
  }

  /** Does nothing: the player can't close this screen. */
  override onClickCloseBtn(): void {}

  override refresh(party: readonly PlayerLook[] = teamLooks()): void {
    const { curMapId } = GlobalData.playerData;
    const boss = fubenBossTable.get(fubenTable.get(curMapId)?.boss.at(-1) ?? '');
    this.picture.makeDrawing = makeBackground(curMapId);
    this.title.text = zoneTable.get(curMapId)?.name ?? '';
    this.tip.text = boss?.tip ?? '';
    if (boss) this.shadow.play(`monster/${boss.model}`, 'idle', () => this.showBossShadow());
    this.figures.replaceChildren(party.map((look, i) => this.makeFigure(look, i, party.length)));
  }

  override onResize(width: number, height: number): void {
    this.shadow.node.position.set(width / 2, height - GROUND_HEIGHT - BOSS_DISTANCE);
  }

  override update(seconds: number): void {
    if (this.isReady) return;
    this.waited += seconds;
    this.bar.part = MAX_WAITING_PROGRESS * (1 - Math.exp((-this.waited * 3) / PROGRESS_SECONDS));
  }

  private showBossShadow(): void {
    this.shadow.setColor(BOSS_COLOR);
    this.shadow.node.scale.set(BOSS_HEIGHT / this.shadow.getModelHeight());
  }

  private makeFigure(look: PlayerLook, i: number, count: number): UserModelComp {
    const figure = new UserModelComp();
    const isBehind = i % 2 === 1;
    figure.node.position.set((i - (count - 1) / 2) * FIGURE_SPACING, isBehind ? -30 : 0);
    figure.node.scale.set(isBehind ? 1.34 : 1.5);
    figure.showPlayer(look);
    if (!motion.isReduced) figure.scheduleOnce(() => animateWalk(figure), i * NEXT_FIGURE_DELAY_SECONDS);
    return figure;
  }

  private completeProgress(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.bar.runTo(1);
    this.scheduleOnce(() => this.close(), CLOSE_DELAY_SECONDS);
  }
}
