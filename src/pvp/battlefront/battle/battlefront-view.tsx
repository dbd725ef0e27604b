/*
 * Shows the state of the battle over the map and lets the player send the character to a flag.
 * Server messages drive it: owners, notices and scores arrive separately and update the fields
 * from which the widgets are fed. Whether the character may go for flags depends on the owners as
 * well as the time left, so both kinds of update end in updateFlagOwners. Between two scores a
 * local clock counts on. The view that is open also makes its state available to the game state.
 */
import { EventType } from '../../../core/events/event-type';
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { StringUtils } from '../../../core/string-utils';
import { LanguageConst } from '../../../core/texts/language-const';
import { AutoSwitch } from '../../../dungeon/run/auto-switch';
import { closeExitQuestion, confirmExit } from '../../../dungeon/run/leave-run';
import { RunButtons } from '../../../dungeon/run/run-buttons';
import { gameState } from '../../../engine/game-state';
import { make } from '../../../engine/make';
import type { Body } from '../../../net/bodies';
import { MsgId } from '../../../net/message-proto';
import { NetClient } from '../../../net/net-client';
import { BaseView } from '../../../ui/dialogs/base-view';
import { DialogName } from '../../../ui/dialogs/dialog-name';
import { LayerManager } from '../../../ui/dialogs/layer-manager';
import { appear } from '../../../ui/kit/appear';
import { Column, fillParent, Row } from '../../../ui/kit/box';
import { EdgeButton } from '../../../ui/kit/edge-button';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { RichText } from '../../../ui/kit/rich-text';
import { textColor } from '../../../ui/kit/theme';
import { gatherableTable } from '../../../world/things/tables';
import {
  FLAG_CAPTURED,
  isBattleground,
  type StrongholdOwners,
  strongholdOf,
} from '../../../world/travel/zone-map/strongholds';
import { BattlefrontManager } from '../battlefront-manager';
import { bothSides, type Side, sides } from '../sides';
import { battlefrontConstant } from '../tables';
import { FrontLine } from './front-line';
import { Resources } from './resources';
import { WayToFlag } from './way-to-flag';

/** Position of the score in pixels: below the player's plate, and left of the buttons at the right edge. */
const SCORE_AREA = { left: 12, top: 188, right: 104, widest: 634 } as const;
/**
 * A new notice starts this time afresh.
 */
const NOTICE_SECONDS = 3;
/** Types of notices besides that for a captured flag. */
const [BEGINS, APPEARS, NEARLY_WON] = [1, 2, 4];
/** Minutes for which a player who has left the battle can't come back. */
const BAN_MINUTES = 10;
/**
 * Sides are numbered 1 and 2, so 0 marks a flag that neither holds.
 */
const noOwners: StrongholdOwners = { blueFarm: 0, redFarm: 0, logging: 0, smithy: 0, mine: 0 } as StrongholdOwners;

/** Score of the battleground, over the map. A tap on a flag sends the player's character there. */
export class BattlefrontView extends BaseView {
  /**
   * Replaced as a whole and never changed in place, because it may be the shared noOwners.
   */
  private owners: StrongholdOwners = noOwners;
  /** Seconds left in the battle (below 0: until it begins), and the resources of red and blue. */
  private score = { left: 0, resources: [0, 0] };
  /**
   * Sits on the view's own node. It learns from its owners field whether there are flags to go
   * for.
   */
  private readonly flagWalker = this.node.addComponent(WayToFlag);
  /**
   * Does nothing at first, so that showScore can stop the previous clock without asking whether
   * there is one. The same holds for hideNotice and showNotice.
   */
  private stopClock = () => {};
  private hideNotice = () => {};
  /** Buttons of the five flags. */
  private readonly juDianList = make(FrontLine, { name: 'juDianList', style: { marginTop: 6 } });
  /**
   * The keys are the numbers of the sides, 1 for red and 2 for blue.
   */
  private readonly resources = { 1: new Resources(1), 2: new Resources(2) };
  private readonly timerComp = make(Label, { name: 'timerComp', look: 'heavy', color: textColor.ink.title });
  private readonly lbNotice = make(RichText, { name: 'lbNotice', look: 'heavy', ground: 'ink' });
  private readonly noticeFlag = make(Icon, { icon: 'whiteFlag', size: 36 });
  private readonly notice = make(Row, {
    skin: 'toast',
    visible: false,
    justify: 'center',
    gap: 8,
    style: { height: 56, paddingHorizontal: 22, alignSelf: 'center', marginTop: 12 },
    children: [this.noticeFlag, this.lbNotice],
  });

  view = () => {
    this.style = fillParent;
    // A tap on a flag only hands its place to the walker, which takes care of the way.
    this.juDianList.onGo = (place) => this.flagWalker.captureFlag(place);
    const { left, top, right, widest } = SCORE_AREA;
    return [
      <Column style={{ position: 'absolute', left, top, right, maxWidth: widest }}>
        <Column skin="plateGold" style={{ paddingHorizontal: 12, paddingTop: 8, paddingBottom: 4 }}>
          <Row gap={12}>
            {this.resources[1]}
            <Row skin="pill" justify="center" style={{ width: 84, height: 38 }}>
              {this.timerComp}
            </Row>
            {this.resources[2]}
          </Row>
          {this.juDianList}
        </Column>
        {this.notice}
      </Column>,
      <AutoSwitch />,
      <RunButtons>
        <EdgeButton name="shujuBtn" icon="ranking" text="Data" onTap={() => this.toggleStatistics()} />
        <EdgeButton name="tuichuBtn" icon="leave" text="Leave" onTap={() => this.leaveBattle()} />
      </RunButtons>,
    ];
  };

  override onLoad(): void {
    openView = this;
    this.on.handleMessage(MsgId.S2C_1156, (owners) => this.showOwners(owners));
    this.on.handleMessage(MsgId.S2C_1144, (notice) => this.handleNotice(notice));
    this.on.handleMessage(MsgId.S2C_1162, (score) => this.showScore(score));
    this.on.handleMessage(MsgId.S2C_1157, closeExitQuestion);
    // Messages sent during an interruption may be lost, so the view asks for the state anew.
    this.on.addEvent(EventType.SOCKET_RECONNECT_SUCCEED, () => this.refresh());
  }

  override onDestroy(): void {
    super.onDestroy();
    // If another view has loaded in the meantime, its entry must stay.
    if (openView === this) openView = undefined;
  }

  /**
   * A snapshot of the battle for the game state. The time left is that of the last score, as the
   * clock doesn't write it back, and the bearer is empty unless a flag is being opened.
   */
  get state() {
    const { owners, score } = this;
    return { ...score, owners, bearer: BattlefrontManager.isOpenFlag ? BattlefrontManager.openFlagPlayerId : '' };
  }

  /**
   * Clears the owners first, so that outdated ones don't stay on screen while the server is asked.
   * The requests take no callbacks; news comes in through the message handlers.
   */
  override refresh(): void {
    this.showOwners(noOwners);
    NetClient.sendMsg(MsgId.C2S_1156);
    NetClient.sendMsg(MsgId.C2S_1146);
  }

  private showOwners(owners: StrongholdOwners): void {
    // Has to be stored before updateFlagOwners, which reads the field.
    this.owners = owners;
    this.juDianList.owners = owners;
    this.updateFlagOwners();
  }

  /** Lets the character go for flags only on the battleground, and while the battle runs. */
  private updateFlagOwners(): void {
    const isThere = isBattleground(GlobalData.playerData.curMapId);
    // Undefined withholds the flags from the walker, which is the case before the start too, when
    // the time is below 0.
    this.flagWalker.owners = isThere && this.score.left > 0 ? this.owners : undefined;
  }

  /**
   * Takes the seconds from intValue and both resources from strValue. For example, "120,80" gives
   * red 120 and blue 80, and a missing number counts as 0.
   */
  private showScore({ intValue, strValue }: Body<'IntStrMsg'>): void {
    // Falls back to 1 if the constant is missing, zero or not a number, so the maximum is never 0.
    const most = Number(battlefrontConstant('resourceMax')[0]?.[0]) || 1;
    const resources = strValue.split(',').map(Number);
    this.score = { left: intValue, resources };
    // Follows the new score, because the time left decides whether flags can be captured.
    this.updateFlagOwners();
    for (const side of bothSides) this.resources[side].show(resources[side - 1] ?? 0, most);
    let seconds = intValue;
    const draw = () => {
      // Before the start the bare seconds are shown, so -10 reads "10". From 0 on the time is
      // formatted.
      this.timerComp.text = seconds < 0 ? `${-seconds}` : MyUtils.formatTime(seconds);
    };
    draw();
    if (seconds < 0) this.showNotice(`Fights are coming in: ${-seconds}`);
    // Without this, the clock of the previous score would go on beside the new one, and both would
    // write to the label.
    this.stopClock();
    // Counts the seconds until the next score arrives.
    this.stopClock = this.schedule(() => {
      seconds += seconds < 0 ? 1 : -1;
      draw();
    }, 1);
  }

  private handleNotice({ type, tempId, team }: Body<'BattlefrontNotice'>): void {
    // The cast admits that a notice may name no known side. The branches that need a side check
    // for it.
    const side = sides[team as Side] as (typeof sides)[Side] | undefined;
    const place = strongholdOf(tempId);
    if (type === FLAG_CAPTURED && place && side) {
      // Changes one flag in a copy of the owners, which keeps the other four and leaves noOwners
      // untouched.
      this.showOwners({ ...this.owners, [place.field]: team });
      this.showNotice(StringUtils.formatStr(LanguageConst.mxzc_hint3, place.label, side.onInk, side.name), side.flag);
    } else if (type === APPEARS) {
      // In this notice tempId refers to something that can be gathered. An unknown id leaves the
      // name empty.
      this.showNotice(StringUtils.formatStr(LanguageConst.mxzc_hint4, gatherableTable.get(tempId)?.name ?? ''));
    } else if (type === NEARLY_WON && side) {
      this.showNotice(`<color=${side.onInk}>${side.name}</color> is about to win!`, side.flag);
    } else if (type === BEGINS) this.showNotice('To the flags!');
  }

  /**
   * Shows a text for a few seconds, with a flag if one is given. There is no queue: a new notice
   * replaces the one on display.
   */
  private showNotice(text: string, flag?: IconName): void {
    this.lbNotice.text = text;
    this.noticeFlag.visible = !!flag;
    if (flag) this.noticeFlag.icon = flag;
    // Cancels the timer of the earlier notice, which would hide this one too soon. A notice 2
    // seconds after another stays until second 5, not 3.
    this.hideNotice();
    // The entrance is played only if no notice is visible, so a replacement just swaps the text.
    if (!this.notice.visible) {
      this.notice.visible = true;
      appear(this.notice.node, 'gain');
    }
    this.hideNotice = this.scheduleOnce(() => {
      this.notice.visible = false;
    }, NOTICE_SECONDS);
  }

  private toggleStatistics(): void {
    LayerManager.instance?.showOrHideDlg(DialogName.BattlefrontRiZhiInfoDlg, { type: 'zhanChangShuJu' });
  }

  private leaveBattle(): void {
    // The request to leave goes out only after the player confirms. The minutes merely fill in the
    // question and aren't sent.
    confirmExit(StringUtils.formatStr(LanguageConst.zhanchangExit, BAN_MINUTES), () =>
      NetClient.sendMsg(MsgId.C2S_214, { str: GlobalData.playerData.curMapId }),
    );
  }
}

/**
 * Declared after the class that uses it, which works because the methods run only once the module
 * has loaded.
 */
let openView: BattlefrontView | undefined;
// Registers a function and not a value, so each reading gets the current state, or undefined if no
// battle view is open.
gameState.set('battle', () => openView?.state);
