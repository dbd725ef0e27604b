import { EventType } from '../../core/events/event-type';
import { GlobalData } from '../../core/record/global-data';
import { make } from '../../engine/make';
import { move } from '../../engine/motion';
import { MsgId } from '../../net/message-proto';
import { BaseDialog } from '../../ui/dialogs/base-dialog';
import { motion } from '../../ui/kit/appear';
import { type Drawing, fade, rect } from '../../ui/kit/art/drawing';
import { ProgressBar } from '../../ui/kit/bar';
import { Box, Column, Row, whole } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { Painting } from '../../ui/kit/painting';
import { color, textColor } from '../../ui/kit/theme';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { type PlayerLook, UserModelComp } from '../../ui/model/user-model-comp';
import { zoneTable } from '../../world/maps/map-tables';
import { HEIGHT, WIDTH } from '../places/place';
import { paintingOf } from '../places/places';
import { heroesOf } from '../run/results/party';
import { fubenBossTable, fubenTable } from '../tables';
import { Retry } from './next-run';

/** Seconds in which the bar comes as far as it can without an answer, how far that is, and those of its last leap. */
const WAIT = 5;
const ALMOST = 0.92;
const LEAP = 0.25;
/** Where the party stands, above the lower edge, and whoever awaits it there. */
const GROUND = 262;
const BEHIND = 120;
const GIANT = 640;
const SHADOW = '#2B2450';
const STEP = 124;
/** Of a step: how high, how far aside, and half of its seconds. They don't march. */
const HOP = 9;
const LEAN = 0.05;
const PACE = 0.15;
const APART = 0.11;
/** Below it the place is dark: there stand the words. */
const DARK = 150;

/** The whole screen shows the middle of a place. */
const paint =
  (mapId: string) =>
  (width: number, height: number): Drawing => {
    const ground = height - DARK;
    const scale = ground / HEIGHT;
    return [
      { x: (width - WIDTH * scale) / 2, y: 0, scale, parts: paintingOf(mapId)(WIDTH, HEIGHT) },
      { d: rect(0, ground - 260, width, 420), fill: fade(ground - 260, ground, '#0F153000', '#0F1530') },
    ];
  };

/** Figures of paper have no other gait. */
function walk(figure: UserModelComp): void {
  const { node } = figure;
  const { y } = node;
  move(node, figure)
    .to(PACE, { y: y - HOP, rotation: LEAN }, 'quadOut')
    .to(PACE, { y, rotation: 0 }, 'quadIn')
    .to(PACE, { y: y - HOP, rotation: -LEAN }, 'quadOut')
    .to(PACE, { y, rotation: 0 }, 'quadIn')
    .repeat()
    .start();
}

/** The party on its way back in. It goes by itself, when the place is ready or nothing comes of it. */
export class FubenLoadingDlg extends BaseDialog<readonly PlayerLook[]> {
  override level = 'Top' as const;
  private readonly picture = make(Painting, { style: whole });
  private readonly shadow = new UISpineComp();
  private readonly figures = make(Box, {
    style: { position: 'absolute', left: '50%', bottom: GROUND, width: 0, height: 0 },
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
    // Also where mini-game hosts have a button of their own.
    this.style = { top: 0 };
    this.node.blocksTouch = true;
    this.on.addEvent(EventType.MAP_WILL_CHANGE, () => this.finish());
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.close());
    this.on.hear(MsgId.S2C_349, (result) => {
      if (result.retryStatus === Retry.READY) this.finish();
      else if (result.retryStatus === Retry.NONE) this.close();
    });
  }

  /** Nobody leaves it. */
  override onClickCloseBtn(): void {}

  override refresh(party: readonly PlayerLook[] = heroesOf()): void {
    const { curMapId } = GlobalData.playerData;
    const boss = fubenBossTable.get(fubenTable.get(curMapId)?.boss.at(-1) ?? '');
    this.picture.makeDrawing = paint(curMapId);
    this.title.text = zoneTable.get(curMapId)?.name ?? '';
    this.tip.text = boss?.tip ?? '';
    if (boss) this.shadow.play(`monster/${boss.model}`, 'idle', () => this.loom());
    this.figures.refill(party.map((look, i) => this.send(look, i, party.length)));
  }

  override onResize(width: number, height: number): void {
    this.shadow.node.position.set(width / 2, height - GROUND - BEHIND);
  }

  override update(seconds: number): void {
    if (this.isReady) return;
    this.waited += seconds;
    this.bar.part = ALMOST * (1 - Math.exp((-this.waited * 3) / WAIT));
  }

  private loom(): void {
    this.shadow.setColor(SHADOW);
    this.shadow.node.scale.set(GIANT / this.shadow.getModelHeight());
  }

  private send(look: PlayerLook, i: number, count: number): UserModelComp {
    const figure = new UserModelComp();
    const isBehind = i % 2 === 1;
    figure.node.position.set((i - (count - 1) / 2) * STEP, isBehind ? -30 : 0);
    figure.node.scale.set(isBehind ? 1.34 : 1.5);
    figure.showPlayer(look);
    if (!motion.isReduced) figure.scheduleOnce(() => walk(figure), i * APART);
    return figure;
  }

  private finish(): void {
    if (this.isReady) return;
    this.isReady = true;
    this.bar.runTo(1);
    this.scheduleOnce(() => this.close(), LEAP);
  }
}
