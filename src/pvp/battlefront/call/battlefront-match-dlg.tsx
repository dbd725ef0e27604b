/*
 * Asks the called players to confirm before a time limit and shows who has done so. `refresh`
 * builds both camps from the match and starts the clock. Each later ready message carries a list
 * of ids that passes from the dialog through the camps to the portraits. `drawTime` is shared by
 * the clock and the ready handler, so bar, seconds and hint stay in step. The dialog closes when
 * time runs out or the call is withdrawn.
 */
import { GlobalData } from '../../../core/record/global-data';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { sendRequest } from '../../../net/send-request';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { swell } from '../../../ui/kit/animations';
import { ProgressBar } from '../../../ui/kit/bar';
import { Box, Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { Scene } from '../../../ui/kit/scene';
import { textColor } from '../../../ui/kit/theme';
import { personOf } from '../../../ui/model/person-of';
import { paintCamps } from '../art/camps';
import { BattlefrontManager } from '../battlefront-manager';
import { bothSides, type Side, sides } from '../sides';
import { battlefrontConstant } from '../tables';

const DIALOG_WIDTH = 706;
const FIELD_HEIGHT = 640;
const PORTRAIT_SIZE = 78;
const SECOND_MS = 1000;
const { ink } = textColor;

type CalledPlayer = Body<'ViewPlayer'>;

/** Portrait of a called player, bright once he is ready. */
class PlayerPortrait extends Column {
  private readonly head = make(Head, { size: PORTRAIT_SIZE, away: true });
  private readonly mark = make(Icon, {
    icon: 'done',
    size: 34,
    visible: false,
    style: { position: 'absolute', right: -8, bottom: -4 },
  });
  private readonly txtName = make(Label, { name: 'name', look: 'bar', fit: true, color: ink.muted });

  constructor(readonly who: CalledPlayer) {
    super();
    this.style = { width: 100, height: 106, alignItems: 'center' };
    this.gap = 1;
    this.append([<Box>{[this.head, this.mark]}</Box>, this.txtName]);
    const { playerMsg } = who;
    // Without player data the portrait keeps an empty head and name, but still counts towards the
    // size of its camp.
    if (!playerMsg) return;
    const person = personOf(playerMsg);
    this.head.show(person);
    this.txtName.text = person.name;
  }

  set isReady(isReady: boolean) {
    // Must run before `mark.visible` changes: the lists repeat players who were ready earlier, and
    // only the newly ready ones should swell.
    if (isReady && !this.mark.visible) swell(this.node, this);
    this.head.away = !isReady;
    this.mark.visible = isReady;
    const isOwn = this.who.playerMsg?.id === GlobalData.selfId;
    // The player's own name stays gold whether he is ready or not.
    this.txtName.color = isOwn ? ink.gold : isReady ? ink.text : ink.muted;
  }
}

/** Camp of one side: its players, and how many of them are ready. */
class Camp extends Column {
  private readonly count = make(Label, { look: 'step', color: ink.title });
  private readonly faces: readonly PlayerPortrait[];

  constructor(side: Side, people: readonly CalledPlayer[]) {
    super();
    this.faces = people.map((who) => new PlayerPortrait(who));
    // `at` supplies the name of the edge to which the camp is pinned, so the two camps face each
    // other. A width of 312 has room for at most three portraits of 100 in a line.
    this.style = { position: 'absolute', top: 12, width: 312, [sides[side].at]: 6, alignItems: 'center' };
    this.gap = 6;
    this.append([
      <Row gap={6} style={{ height: 62 }}>
        <Icon icon={sides[side].flag} size={54} />
        {this.count}
        <Label look="motto" color={ink.text} text="ready" />
      </Row>,
      <Row justify="center" style={{ flexWrap: 'wrap' }}>
        {this.faces}
      </Row>,
    ]);
  }

  /**
   * Takes the complete list, not just additions: a portrait whose id is absent goes back to
   * waiting. With three of five players listed the count reads "3/5".
   */
  set ready(ids: readonly string[]) {
    for (const face of this.faces) face.isReady = ids.includes(face.who.playerMsg?.id ?? '');
    const there = this.faces.filter(({ who }) => ids.includes(who.playerMsg?.id ?? ''));
    this.count.text = `${there.length}/${this.faces.length}`;
  }
}

/** Dialog in which the players of both sides confirm that they are ready, before the battle begins. */
export class BattlefrontMatchDlg extends BaseDialog<Body<'BattlefrontMatch'>> {
  override kind = 'popup' as const;
  private roomId = '';
  private camps: readonly Camp[] = [];
  private readonly field = make(Box, { style: { alignSelf: 'stretch', height: FIELD_HEIGHT } });
  private readonly timePro = make(ProgressBar, { name: 'timePro', kind: 'energy', style: { alignSelf: 'stretch' } });
  private readonly btnReady = make(Button, {
    name: 'btnReady',
    text: 'Ready',
    look: 'primary',
    grow: 1,
    onTap: (button: Button) => this.confirmReady(button),
  });
  private readonly hint = make(Label, { look: 'caption', color: textColor.vellum.muted });
  /**
   * Both functions do nothing until `countDown` replaces them, so it can stop a clock that never
   * ran, and a ready message before the first match can redraw without harm.
   */
  private stopClock = () => {};
  private drawTime = () => {};

  view = () => (
    <Popup
      title="Zeriva Valley"
      style={{ width: DIALOG_WIDTH }}
      onClose={this.onClickCloseBtn}
      pageStyle={{ padding: 24, gap: 18 }}
    >
      {this.field}
      {this.timePro}
      {this.hint}
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>{this.btnReady}</Row>
    </Popup>
  );

  override onLoad(): void {
    super.onLoad();
    this.on.handleMessage(MsgId.S2C_1151, (body) => this.handleReady(body.strs));
    this.on.addEvent(MsgId.S2C_1158, () => this.close());
  }

  /**
   * Called without a match, it leaves the camps, the button and the running clock as they are.
   */
  override refresh(match?: Body<'BattlefrontMatch'>): void {
    if (!match) return;
    BattlefrontManager.isNormalEnter = true;
    this.roomId = match.roomId;
    this.camps = bothSides.map((side) => new Camp(side, side === 1 ? match.redlist : match.bluelist));
    this.field.replaceChildren([<Scene makeDrawing={paintCamps} />, ...this.camps]);
    for (const camp of this.camps) camp.ready = match.readyPlayers;
    // Has to come before `countDown`, which draws at once and picks the hint by the state of the
    // button.
    this.btnReady.active = true;
    this.countDown(match.closeTime);
  }

  private countDown(closeTime: number): void {
    // Full length of the bar in milliseconds. A missing, unreadable or zero setting falls back to
    // 20 seconds.
    const whole = Number(battlefrontConstant('zhanchangReadyTime')[0]?.[0]) || 20 * SECOND_MS;
    // May be less than `whole` when the dialog is reopened during a call: 5000 of 20000 starts the
    // bar at a quarter.
    let left = closeTime;
    this.drawTime = () => {
      this.timePro.part = left / whole;
      // Rounds up, so 4200 ms reads as 5 seconds, and never shows a negative number.
      const seconds = Math.max(0, Math.ceil(left / SECOND_MS));
      this.timePro.text = `Enter BG ${seconds}`;
      this.hint.text = this.btnReady.active
        ? `Tap Ready within ${seconds} s to enter the battleground (BG).`
        : `You're ready. The battle starts within ${seconds} s.`;
    };
    this.drawTime();
    // Ends the clock of an earlier `refresh`; otherwise the old one would keep redrawing and could
    // close the dialog too soon.
    this.stopClock();
    this.stopClock = this.schedule(() => {
      // Steps by whole seconds: from 2500 it goes to 1500, 500 and -500, and closes on the third
      // tick.
      left -= SECOND_MS;
      this.drawTime();
      if (left <= 0) this.close();
    }, 1);
  }

  private handleReady(ids: readonly string[]): void {
    for (const camp of this.camps) camp.ready = ids;
    // Turned off before the redraw below, so that the hint switches to "You're ready" immediately.
    if (ids.includes(GlobalData.selfId)) this.btnReady.active = false;
    this.drawTime();
  }

  /**
   * Doesn't mark the player as ready itself: his portrait and the hint change when a ready message
   * lists his id.
   */
  private confirmReady(button: Button): void {
    const { curMapId: mapId } = GlobalData.playerData;
    sendRequest(button, MsgId.C2S_1151, { mapId, roomId: this.roomId, type: 0 });
  }
}
