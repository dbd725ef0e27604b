import { EventType } from '../../core/events/event-type';
import { NET_ATT } from '../../core/record/net-att';
import { topInset } from '../../core/safe-area';
import { MyComponent } from '../../core/start/my-component';
import type { Style } from '../../engine/flex';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { appear, motion, vanish } from '../../ui/kit/appear';
import { Box, Column } from '../../ui/kit/box';
import { Label } from '../../ui/kit/label';
import { color, design, textColor, type } from '../../ui/kit/theme';
import { levelUpArea } from '../../ui/main-screen/areas';
import { UISpineComp } from '../../ui/model/ui-spine-comp';
import { moments } from '../../ui/turns/moments';
import { QuestionRow } from '../../ui/turns/question-row';
import { takeTurn } from '../../ui/turns/turns';

const absoluteStyle = (style: Style): Style => ({ position: 'absolute', width: 0, height: 0, ...style });

/**
 * Golden effects that run in from the edges of the screen. Those above and below grow with the width, the others with
 * the height.
 */
const edgeEffects = [
  { model: 'other/jueseshengji_up_1', isLevel: true, style: absoluteStyle({ left: '50%', top: 0 }) },
  { model: 'other/jueseshengji_down_2', isLevel: true, style: absoluteStyle({ left: '50%', bottom: 0 }) },
  { model: 'other/jueseshengji_L_1', isLevel: false, style: absoluteStyle({ left: 0, top: '50%' }) },
  { model: 'other/jueseshengji_R_1', isLevel: false, style: absoluteStyle({ right: 0, top: '50%' }) },
] as const;
const WREATH_MODEL = 'other/jueseshengji_zi';

/** Layouts of the wreath: large over a player who isn't busy, or small and out of the way of a fight. */
const wreathLayouts = {
  large: { wreath: 0.84, number: 112, style: () => ({ left: 0, right: 0, top: '31%' }) as const },
  small: {
    wreath: 0.56,
    number: 76,
    style: () => ({ left: levelUpArea.left, right: levelUpArea.right, top: levelUpArea.top + 100 + topInset() }),
  },
};
/** Seconds from the start of the wreath until the number appears, and until it disappears. */
const NUMBER_DELAY_SECONDS = 0.12;
const NUMBER_END_SECONDS = 2.1;
/** Maximum seconds to wait for the model of the wreath. */
const MAX_WREATH_LOADING_SECONDS = 8;

/** Celebrates a new level with gold, a wreath and the number, over all dialogs. Blocks no touches. */
export class LevelUp extends MyComponent {
  static isOn = false;
  static isLarge = false;

  private readonly spGradeAnim = edgeEffects.map(({ style }) => make(UISpineComp, { style }));
  private readonly spGradeZiAnim = make(UISpineComp, { style: absoluteStyle({ left: '50%', top: 0 }) });
  private readonly level = make(Label, {
    outline: { color: color.ink9, width: 9 },
    color: textColor.ink.gold,
  });
  private readonly words = make(Column, {
    name: 'levelUp',
    align: 'center',
    visible: false,
    style: { position: 'absolute', left: 0, right: 0, top: 0, height: 0, justifyContent: 'center' },
    children: [make(Label, { look: 'nameTag', color: textColor.ink.text, text: 'Level' }), this.level],
  });

  private readonly wreath = make(Box, { children: [this.spGradeZiAnim, this.words] });
  private timers: (() => void)[] = [];

  override view = () => [this.spGradeAnim, this.wreath];

  override onLoad(): void {
    this.node.ignoresTouch = true;
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    // Hides the effect at its end: its last frame would stay over all dialogs.
    for (const edge of this.spGradeAnim) edge.pCallback = () => (edge.visible = false);
    this.on.addEvent(EventType.ATTR_CHANGE, (changes) => {
      const change = changes[NET_ATT.net_lv];
      if (change && Number(change.newValue) > Number(change.oldValue)) this.showLevelUp(Number(change.newValue));
    });
  }

  override onDestroy(): void {
    LevelUp.isOn = false;
  }

  private showLevelUp(level: number): void {
    if (!motion.isReduced) this.playEdgeEffects();
    this.queueWreath(level);
  }

  /** Queues the wreath. The small wreath has to wait while a boss's plate stands in its position. */
  private queueWreath(level: number): void {
    const open = () => this.showWreath(level);
    const patience = Number.POSITIVE_INFINITY;
    // Cards of features that the level unlocks wait as well, and come after the wreath.
    takeTurn('passing', { key: 'new level', waitsFor: ['boss'], worth: () => 1, patience, open });
  }

  override update(): void {
    if (!LevelUp.isOn || LevelUp.isLarge || !moments.boss()) return;
    this.hideWreath();
    this.queueWreath(Number(this.level.text));
  }

  private showWreath(level: number): void {
    this.hideWreath();
    this.wreath.visible = LevelUp.isOn = true;
    LevelUp.isLarge = !moments.fight() && !QuestionRow.instance?.isSeen;
    const { wreath, number, style } = wreathLayouts[LevelUp.isLarge ? 'large' : 'small'];
    this.wreath.style = { position: 'absolute', height: 0, ...style() };
    this.spGradeZiAnim.node.scale.set(wreath);
    this.level.font = { ...type.damage, size: number };
    this.level.text = `${level}`;
    this.timers.push(this.scheduleOnce(() => this.hideWreath(), MAX_WREATH_LOADING_SECONDS));
    this.spGradeZiAnim.play(WREATH_MODEL, 'animation', () => this.showLevelNumber(), 'default', false);
  }

  /** Shows the number of the level. Called when the wreath has loaded. */
  private showLevelNumber(): void {
    for (const cancel of this.timers) cancel();
    const come = () => {
      this.words.visible = true;
      appear(this.words.node, 'gain');
    };
    this.timers = [
      this.scheduleOnce(come, NUMBER_DELAY_SECONDS),
      this.scheduleOnce(() => vanish(this.words.node, 'gain', () => this.hideWreath()), NUMBER_END_SECONDS),
    ];
  }

  private hideWreath(): void {
    for (const end of this.timers.splice(0)) end();
    this.wreath.visible = this.words.visible = LevelUp.isOn = LevelUp.isLarge = false;
  }

  private playEdgeEffects(): void {
    const across = screen.width / design.width + 0.8;
    const down = screen.height / design.height + 0.8;
    for (const [i, { model, isLevel }] of edgeEffects.entries()) {
      const edge = this.spGradeAnim[i]!;
      edge.visible = true;
      edge.node.scale.set(isLevel ? across : 1, isLevel ? 1 : down);
      edge.play(model, 'animation', undefined, 'default', false);
    }
  }
}
