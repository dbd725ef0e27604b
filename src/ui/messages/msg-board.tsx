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
import { Toast } from '../kit/float';
import type { IconName } from '../kit/icon-names';
import { PassingLines } from '../kit/passing-lines';
import { RichText } from '../kit/rich-text';
import { textColor } from '../kit/theme';
import { uiServices } from '../services';
import { msgPanels } from './msg-panels';
import { MsgTopComp } from './msg-top-comp';

/** So many at a time. In a fight one has to do. */
const TOASTS = 3;

/** Below the plates of players; of a boss they cover neither health nor what he is about to do. */
const TOP = 204;
const BELOW_BOSS = 330;
/** The same for announcements, below the player's plate. Only in dungeons that of a boss stands so high. */
const STRIP = 132;
const STRIP_BELOW_BOSS = 276;
/** Above the title of a dialog, whose tabs begin further down. */
const STRIP_OVER_DIALOG = 2;
/** On the lower edge of a dialog or a page, where neither rows nor buttons are. Below a page lie the tabs. */
const [OVER_DIALOG, OVER_PAGE] = [2, 139];
/** Seconds in which a gain is read. */
const READ = 0.8;
/** So many letters are read at a glance; each one more takes so many seconds. */
const [SHORT, LETTER] = [30, 0.03];

const across = (style: Style): Style => ({ position: 'absolute', left: 0, right: 0, alignItems: 'center', ...style });

/** All that is said to the player in passing. It lies over the dialogs, and touches go through it. */
export class MsgBoard extends MyComponent {
  static instance?: MsgBoard;
  readonly top = new MsgTopComp();
  /** Between the player's own plates and the quests, beside the map. */
  private readonly strip = make(SafeAreaAdapterComp, {
    margin: STRIP,
    style: { position: 'absolute', left: 12, right: 154, flexDirection: 'column' },
    children: this.top,
  });
  /** Stays until somebody who looks elsewhere has read it, and no toast pushes it out. */
  private readonly fate = make(PassingLines, { name: 'fate', stay: 6, style: { alignItems: 'center' } });
  private readonly toasts = make(PassingLines, { name: 'toasts', style: { alignItems: 'center' } });
  private readonly upper = make(Column, { style: across({ top: TOP }), children: [this.fate, this.toasts] });
  /** Gains come one by one. */
  private readonly log = make(PassingLines, {
    name: 'gains',
    most: 1,
    stay: 3,
    hurry: READ,
    spacing: 0,
    style: { position: 'absolute', left: 20, bottom: OVER_DIALOG },
  });
  private readonly finger = make(PassingLines, { name: 'MsgFollowMouse', most: 1, spacing: 0 });
  private readonly atFinger = this.finger.node.addComponent(Beside);

  private readonly untold = new Set<{ text: string }>();
  /** A dialog is open. */
  isOverDialog = false;
  /** So high above the lower edge of the screen; 0 while nothing covers the main screen. */
  private gainsAt = 0;
  private isBossThere = false;

  override view = () => {
    this.style = { position: 'absolute', left: 0, right: 0, top: 0, bottom: 0 };
    this.node.ignoresTouch = true;
    return [this.log, this.strip, this.upper, this.finger];
  };

  override onLoad(): void {
    MsgBoard.instance = this;
  }

  /** It stays where it is while the game slides up for the keyboard. */
  override update(): void {
    if (stage.y !== -this.node.y) this.node.y = -stage.y;
    this.top.isBehind = this.isOverDialog || !uiServices.isWorldSeen();
    const most = uiServices.isFighting() ? 1 : TOASTS;
    if (most !== this.toasts.most) this.toasts.most = most;
    if (uiServices.isBossThere() !== this.isBossThere) {
      this.isBossThere = !this.isBossThere;
      this.upper.style = { top: this.isBossThere ? BELOW_BOSS : TOP };
    }
    this.placeStrip();
    this.placeGains();
  }

  private placeStrip(): void {
    const isBelowBoss = this.isBossThere && GameUtils.isInstanceMap();
    const margin = this.top.isBehind ? STRIP_OVER_DIALOG : isBelowBoss ? STRIP_BELOW_BOSS : STRIP;
    if (margin === this.strip.margin) return;
    this.strip.margin = margin;
    this.strip.setSafeArea(services.platform.orientation);
  }

  override onDestroy(): void {
    MsgBoard.instance = undefined;
  }

  /** A dialog or a page covers what the main screen tells. */
  get isOverWorld(): boolean {
    return this.isOverDialog || uiServices.isPageOpen();
  }

  /** Below the last one that closes lie the buttons of the main screen: what wasn't told yet is told there. */
  private placeGains(): void {
    const overPage = OVER_PAGE + screen.safeArea.bottom;
    const bottom = this.isOverDialog ? OVER_DIALOG : this.isOverWorld ? overPage : 0;
    if (bottom === this.gainsAt) return;
    this.gainsAt = bottom;
    if (bottom) {
      this.log.style = { bottom };
      return;
    }
    const untold = [...this.untold];
    this.forgetGains();
    for (const { text } of untold) msgPanels.get(MsgType.RIGHT_BOTTOM)?.(text);
  }

  toast(icon: IconName, text: string, color?: string): void {
    const letters = text.replace(/<[^>]*>/g, '').length;
    const longer = Math.max(0, letters - SHORT) * LETTER;
    this.toasts.show(() => <Toast icon={icon} text={text} color={color} />, text, longer);
  }

  /** Something has befallen the player that he hasn't asked for. */
  sayFate(text: string): void {
    this.fate.show(() => <Toast icon="info" text={text} />, text);
  }

  logGain(text: string): void {
    const gain = { text };
    this.untold.add(gain);
    this.log.show(() => {
      this.scheduleOnce(() => this.untold.delete(gain), READ);
      return (
        <Row skin="plate" style={{ height: 30, paddingHorizontal: 14 }}>
          <RichText ground="ink" look="small" text={text} />
        </Row>
      );
    });
  }

  forgetGains(): void {
    this.untold.clear();
    this.log.clear();
  }

  sayAtFinger(text: string, color: string = textColor.ink.text): void {
    this.atFinger.target = undefined;
    this.finger.show(() => (
      <Row skin="tooltip" style={{ paddingHorizontal: 22, paddingVertical: 12 }}>
        <RichText ground="ink" text={text} color={color} maxWidth={420} />
      </Row>
    ));
  }
}
