import { MsgType } from '../../core/constants/const';
import { GameUtils } from '../../core/game-utils';
import { SafeAreaAdapterComp } from '../../core/safe-area';
import { services } from '../../core/services';
import { MyComponent } from '../../core/start/my-component';
import type { Style } from '../../engine/flex';
import { stage } from '../../engine/game';
import { make } from '../../engine/make';
import { screen } from '../../engine/screen';
import { Beside } from '../kit/beside';
import { Column, Row } from '../kit/box';
import type { IconName } from '../kit/icon-names';
import { Toast } from '../kit/overlays';
import { PassingLines } from '../kit/passing-lines';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';
import { uiServices } from '../services';
import { msgPanels } from './msg-panels';
import { MsgTopComp } from './msg-top-comp';

/** Maximum number of toasts at a time. In a fight there is only one. */
const MAX_TOASTS = 3;

/**
 * Top of the toasts: below the plates of players, or below that of a boss, so that they cover neither its health nor
 * its next attack.
 */
const TOASTS_TOP = 204;
const TOASTS_TOP_BELOW_BOSS = 330;
/**
 * Top of the announcements: below the player's plate, or below that of a boss, which stands so high only in dungeons.
 */
const STRIP_TOP = 132;
const STRIP_TOP_BELOW_BOSS = 276;
/** Top of the announcements over a dialog: they cover the dialog's title, but not the tabs below it. */
const STRIP_TOP_OVER_DIALOG = 2;
/**
 * Bottom of the gains over a dialog or a page: on the lower edge, where there are neither rows nor buttons. Below a
 * page are the tabs.
 */
const [GAINS_BOTTOM_OVER_DIALOG, GAINS_BOTTOM_OVER_PAGE] = [2, 139];
/** Seconds that a gain has to be visible until the player has read it. */
const MIN_GAIN_SECONDS = 0.8;
/** Number of letters that are read at a glance, and additional seconds for each further letter. */
const [SHORT_TEXT_LENGTH, SECONDS_PER_LETTER] = [30, 0.03];

const fullWidthStyle = (style: Style): Style => ({
  position: 'absolute',
  left: 0,
  right: 0,
  alignItems: 'center',
  ...style,
});

/** Shows all short messages to the player. Lies over the dialogs, and touches pass through it. */
export class MsgBoard extends MyComponent {
  static instance?: MsgBoard;
  readonly top = new MsgTopComp();
  /** Announcements, between the player's own plates and the quests, beside the map. */
  private readonly strip = make(SafeAreaAdapterComp, {
    margin: STRIP_TOP,
    style: { position: 'absolute', left: 12, right: 154, flexDirection: 'column' },
    children: this.top,
  });
  /**
   * Messages about what others did to the player, such as a new rank in the guild. They stay long enough for a player
   * who looks elsewhere, and no toast replaces them.
   */
  private readonly fate = make(PassingLines, { name: 'fate', stay: 6, style: { alignItems: 'center' } });
  private readonly toasts = make(PassingLines, { name: 'toasts', style: { alignItems: 'center' } });
  private readonly upper = make(Column, {
    style: fullWidthStyle({ top: TOASTS_TOP }),
    children: [this.fate, this.toasts],
  });
  /** Gains of the player, one message at a time. */
  private readonly log = make(PassingLines, {
    name: 'gains',
    most: 1,
    stay: 3,
    hurry: MIN_GAIN_SECONDS,
    spacing: 0,
    style: { position: 'absolute', left: 20, bottom: GAINS_BOTTOM_OVER_DIALOG },
  });
  private readonly finger = make(PassingLines, { name: 'MsgFollowMouse', most: 1, spacing: 0 });
  private readonly atFinger = this.finger.node.addComponent(Beside);

  private readonly unreadGains = new Set<{ text: string }>();
  /** Whether a dialog covers the main screen. */
  isOverDialog = false;
  /**
   * Pixels between the gains and the lower edge of the screen. 0: nothing covers the main screen, which shows gains
   * itself.
   */
  private gainsBottom = 0;
  private isBossThere = false;

  override view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.node.ignoresTouch = true;
    return [this.log, this.strip, this.upper, this.finger];
  };

  override onLoad(): void {
    MsgBoard.instance = this;
  }

  /** Keeps the messages in their place while the game slides up for the keyboard. */
  override update(): void {
    if (stage.y !== -this.node.y) this.node.y = -stage.y;
    this.top.isBehind = this.isOverDialog || !uiServices.isWorldSeen();
    const most = uiServices.isFighting() ? 1 : MAX_TOASTS;
    if (most !== this.toasts.most) this.toasts.most = most;
    if (uiServices.isBossThere() !== this.isBossThere) {
      this.isBossThere = !this.isBossThere;
      this.upper.style = { top: this.isBossThere ? TOASTS_TOP_BELOW_BOSS : TOASTS_TOP };
    }
    this.positionAnnouncements();
    this.positionGains();
  }

  private positionAnnouncements(): void {
    const isBelowBoss = this.isBossThere && GameUtils.isInstanceMap();
    const margin = this.top.isBehind ? STRIP_TOP_OVER_DIALOG : isBelowBoss ? STRIP_TOP_BELOW_BOSS : STRIP_TOP;
    if (margin === this.strip.margin) return;
    this.strip.margin = margin;
    this.strip.setSafeArea(services.platform.orientation);
  }

  override onDestroy(): void {
    MsgBoard.instance = undefined;
  }

  /** Whether a dialog or a page covers the messages of the main screen. */
  get isOverWorld(): boolean {
    return this.isOverDialog || uiServices.isPageOpen();
  }

  /**
   * Moves the gains to the lower edge of what covers the main screen. When nothing covers it any more, the main screen
   * shows the gains that weren't read yet.
   */
  private positionGains(): void {
    const overPage = GAINS_BOTTOM_OVER_PAGE + screen.safeArea.bottom;
    const bottom = this.isOverDialog ? GAINS_BOTTOM_OVER_DIALOG : this.isOverWorld ? overPage : 0;
    if (bottom === this.gainsBottom) return;
    this.gainsBottom = bottom;
    if (bottom) {
      this.log.style = { bottom };
      return;
    }
    const untold = [...this.unreadGains];
    this.clearGains();
    for (const { text } of untold) msgPanels.get(MsgType.RIGHT_BOTTOM)?.(text);
  }

  showToast(icon: IconName, text: string, color?: string): void {
    const letters = text.replace(/<[^>]*>/g, '').length;
    const longer = Math.max(0, letters - SHORT_TEXT_LENGTH) * SECONDS_PER_LETTER;
    this.toasts.show(() => <Toast icon={icon} text={text} color={color} />, text, longer);
  }

  /** Shows a message about what others did to the player, such as a new rank in the guild. */
  showNewsAboutPlayer(text: string): void {
    this.fate.show(() => <Toast icon="info" text={text} />, text);
  }

  logGain(text: string): void {
    const gain = { text };
    this.unreadGains.add(gain);
    this.log.show(() => {
      this.scheduleOnce(() => this.unreadGains.delete(gain), MIN_GAIN_SECONDS);
      return (
        <Row skin="plate" style={{ height: 30, paddingHorizontal: 14 }}>
          <RichText ground="ink" look="small" text={text} />
        </Row>
      );
    });
  }

  clearGains(): void {
    this.unreadGains.clear();
    this.log.clear();
  }

  showAtFinger(text: string, color: string = textColor.ink.text): void {
    this.atFinger.target = undefined;
    this.finger.show(() => (
      <Row skin="tooltip" style={{ paddingHorizontal: 22, paddingVertical: 12 }}>
        <RichText ground="ink" text={text} color={color} maxWidth={420} />
      </Row>
    ));
  }
}
