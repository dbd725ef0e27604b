import { SvrTimeUtils } from '../../core/time/svr-time-utils';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { swell } from '../../ui/kit/animations';
import { ProgressBar } from '../../ui/kit/bar';
import { Column, Row } from '../../ui/kit/box';
import { Icon } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { Portrait } from '../../ui/kit/portrait';
import { textColor } from '../../ui/kit/theme';
import type { CastProgress } from '../../world/things/cast';
import type { TargetInfo } from '../../world/things/target-info';
import type { BossHealthBar } from './guild-boss';
import { LayerBar } from './layer-bar';
import './skins';

const PORTRAIT_SIZE = 108;
const PLATE_HEIGHT = 98;
/** Additional height while the boss casts a skill. */
const CAST_HEIGHT = 34;

/** Plate of a boss, as wide as possible, since all who fight the boss look at it. */
export class LordPlate extends Column {
  private readonly portrait = make(Portrait, {
    size: PORTRAIT_SIZE,
    color: 'Violet',
    ring: 'hardestRing',
    style: { position: 'absolute', left: -8, top: -7 },
  });
  private readonly txtName = make(Label, { name: 'txtName', look: 'heading', color: textColor.ink.title, fit: true });
  private readonly lbHpCount = make(Label, { name: 'lbHpCount', look: 'title', color: textColor.ink.title });
  private readonly guildBossBox = make(Label, { name: 'guildBossBox', look: 'plate', color: textColor.ink.gold });
  private readonly boxes = make(Row, {
    gap: 4,
    visible: false,
    children: [<Icon icon="chestClosed" size={30} />, this.guildBossBox],
  });
  readonly health = make(LayerBar, { name: 'barHp' });
  private readonly songName = make(Label, { name: 'songName', look: 'heavy', color: textColor.ink.gold, fit: true });
  private readonly songBar = make(ProgressBar, { name: 'songBar', kind: 'rage', grow: 1 });
  private readonly songLine = make(Row, {
    gap: 12,
    visible: false,
    style: { height: CAST_HEIGHT - 6 },
    children: [this.songName, this.songBar],
  });
  private number = -1;

  constructor(node?: Node) {
    super(node);
    this.skin = 'lordPlate';
    this.style = { gap: 6, justifyContent: 'center', height: PLATE_HEIGHT, maxWidth: 620 };
    this.style = { paddingLeft: PORTRAIT_SIZE + 4, paddingRight: 14, paddingBottom: 4 };
  }

  view = () => [
    <Row gap={12} style={{ height: 34 }}>
      <Row grow={1}>{this.txtName}</Row>
      {this.boxes}
      {this.lbHpCount}
    </Row>,
    this.health,
    this.songLine,
    this.portrait,
  ];

  set look({ name, level, picture }: TargetInfo) {
    this.txtName.text = name;
    Object.assign(this.portrait, { level, src: picture });
    this.number = -1;
    this.lbHpCount.visible = this.boxes.visible = false;
    this.health.setSingleLayer();
  }

  /** Shows one of the many health bars of a guild boss, and how many are gone. */
  showBar({ number, part, hasNext }: BossHealthBar): void {
    const isKnown = this.number >= 0;
    this.boxes.visible = this.guildBossBox.text !== '';
    if (number !== this.number) {
      // A lower number means that somebody has healed the boss.
      const isBroken = isKnown && number > this.number;
      this.number = number;
      this.health.setLayer(number, hasNext);
      this.lbHpCount.text = `×${number}`;
      this.lbHpCount.visible = number > 0;
      if (isBroken) {
        this.health.breakLayer();
        swell(this.lbHpCount.node);
      }
    }
    if (isKnown) this.health.runTo(part);
    else this.health.part = part;
  }

  /**
   * Shows what the boss casts: the bar fills together with the marked area on the ground. Returns whether the boss
   * casts something.
   */
  showCast(song?: CastProgress): boolean {
    const part = song ? (SvrTimeUtils.getSvrTime() - song.begunAt) / song.length : 1;
    const isSinging = song !== undefined && part < 1;
    if (isSinging !== this.songLine.visible) {
      this.songLine.visible = isSinging;
      this.style = { height: PLATE_HEIGHT + (isSinging ? CAST_HEIGHT : 0) };
    }
    if (isSinging) {
      this.songName.text = song.name;
      this.songBar.part = song.isChannel ? 1 - part : part;
    }
    return isSinging;
  }

  /** Number of boxes that the guild can still win. */
  set boxesLeft(count: number) {
    this.boxes.visible = this.number >= 0;
    this.guildBossBox.text = `×${count}`;
  }
}
